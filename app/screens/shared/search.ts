import { back, go, type Tap } from '../../builder/actions';
import { equals, type Rule } from '../../builder/conditions';
import { icon, type BarIcon } from '../../builder/library';
import { chipList } from '../../builder/libraryLists';
import { all, count } from '../../builder/lists';
import {
  at,
  group,
  input,
  label,
  section,
  showIf,
  wide,
  type Box,
  type Part,
} from '../../builder/parts';
import { colors, fonts } from '../../builder/theme';
import { row, typed, type Content } from '../../builder/values';
import { images } from '../../definition/images';
import { product, productTags } from '../../definition/tables/products';
import { emptyNotice } from './emptyNotice';

/** The name of a search row's input. */
export const SEARCH = 'text';
export const searchText = typed(SEARCH);

const pill = { backgroundColor: colors.surface, borderRadius: 22 };

/** The way back and an icon, with a field or a bar between them. */
const searchLine = (middle: (box: Box) => Part, right?: BarIcon): Part =>
  group('search', wide(48), [
    icon('back', at(4, 0, 48, 48), 'arrow-back', back()),
    middle(at(56, 2, right ? 278 : 318, 44)),
    ...(right
      ? [
          icon('more', at(338, 0, 48, 48), right.icon, right.action, {
            accessibilityLabel: right.accessibilityLabel,
          }),
        ]
      : []),
  ]);

/** The first row of a search for products; `searchText` is what stands in its field. */
export const searchRow = (right?: BarIcon, defaultValue?: Content): Part =>
  searchLine(
    (box) =>
      input(SEARCH, box, {
        ...pill,
        borderColor: colors.surface,
        placeholder: 'Search...',
        placeholderColor: colors.muted,
        defaultValue,
      }),
    right,
  );

/** Looks like a search field, and opens the search. */
export const searchBar = (box: Box): Part =>
  section(
    'bar',
    box,
    { ...pill, accessibilityLabel: 'Search' },
    [
      icon('icon', at(4, 0, 44, 44), 'search', undefined, { iconColor: colors.muted }),
      label('text', at(48, 11, 200, 22), 'Search...', { ...fonts.body, color: colors.muted }),
    ],
    go('search', 'none'),
  );

/** As `searchRow`, on a screen that leaves the searching to another. */
export const searchBarRow = (right: BarIcon): Part => searchLine(searchBar, right);

/** A chip for each tag. */
export const tagChips = (onPress: Tap): Part =>
  chipList('tags', wide(44), { records: all(productTags), title: row(productTags.tag), onPress });

/** Shows while no product passes the rule. */
export const nothingFound = (where: Rule): Part =>
  showIf(
    equals(count(all(product, { where })), 0),
    emptyNotice(images.emptySearch, ['Nothing found for "', searchText, '"']),
  );
