/*
 * Builds three search screens around one shared search text. Each puts the shared search row on
 * top and filters products by that text, and they differ in the rule and in what they show before
 * typing. Two of them go through `matches`, which swaps a hint for the results once the text is
 * not empty. The third shows its list at once. In each case the list and its empty notice receive
 * the same rule, so that they agree on what counts as found.
 */
import { go } from '../../builder/actions';
import { includes, isEmpty, isNotEmpty, type Rule } from '../../builder/conditions';
import { chipList, simpleList } from '../../builder/libraryLists';
import { all } from '../../builder/lists';
import {
  around,
  at,
  image,
  inset,
  label,
  list,
  section,
  showIf,
  stack,
  wide,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, fonts } from '../../builder/theme';
import { row } from '../../builder/values';
import { images } from '../../definition/images';
import { categories, product } from '../../definition/tables/products';
import { tabBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { nothingFound, searchRow, searchText, tagChips } from '../shared/search';

/**
 * An array, although it holds one condition, because it is used in two ways: as the whole rule of
 * `search3`, and as one branch of the rule below.
 */
const byName = [includes(product.name, searchText)];
/**
 * Two branches, of which one is enough: a product matches by its name or by its tag text. With
 * "wool" typed, a scarf that has the word only in its tags is found here, but not by `byName`
 * alone.
 */
const byNameOrTag = [byName, [includes(product.tagText, searchText)]];

/**
 * The row that `matches` repeats for its products, and so the look of both `search` and `search3`;
 * `productSearch` has a list with lines of its own. The image's 40 with 8 above and below makes
 * the 56 that the list's inset also states. The name starts at 60, 12 after the image, and is cut
 * to one line to keep that height.
 */
const match = section('box', at(0, 0, 358, 56), cardStyle, [
  image('image', at(8, 8, 40, 40), row(product.image), { borderRadius: 6 }),
  label('name', at(60, 17, 286, 22), row(product.name), { ...fonts.row, maxLines: 1 }),
]);

/** A hint, until something is typed. */
const matches = (where: Rule) => [
  showIf(isEmpty(searchText), emptyNotice(images.emptySearch, 'What are you looking for?')),
  showIf(
    isNotEmpty(searchText),
    around('results', [
      list(
        'matches',
        inset(56),
        all(product, { where, paged: true }),
        [match],
        { rowMargin: 8 },
        go('searchProductPage'),
      ),
      nothingFound(where),
    ]),
  ),
];

/** Finds products by name and by tag while the user types. */
export const search = screen('search', {
  body: stack(24, 12, [
    searchRow({ icon: 'search', action: go('searchResults', 'none') }),
    tagChips(go('productTags')),
    ...matches(byNameOrTag),
  ]),
  footer: [tabBar({ active: 'category', myPage: go('myProfile', 'none') })],
});

/** Finds products by name alone, under the categories. */
export const search3 = screen('search3', {
  body: stack(24, 12, [
    searchRow(),
    chipList('categories', wide(44), {
      records: all(categories),
      title: row(categories.name),
      onPress: go('categoryPage'),
    }),
    ...matches(byName),
  ]),
  footer: [tabBar({ active: 'category' })],
});

/** The search of the listings: it begins with all products, and typing narrows them. */
export const productSearch = screen('productSearch', {
  body: stack(24, 12, [
    searchRow(),
    tagChips(go('productTags')),
    around('results', [
      simpleList('matches', wide(640), {
        records: all(product, { where: byNameOrTag, paged: true }),
        firstLine: row(product.name),
        secondLine: row(product.description),
        image: row(product.image),
        button: null,
        onImagePress: go('productOverview', 'none'),
        onPress: go('productOverview'),
      }),
      nothingFound(byNameOrTag),
    ]),
  ]),
  footer: [tabBar({ active: 'category' })],
});
