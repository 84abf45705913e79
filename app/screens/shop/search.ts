/*
 * Binds one input to a list of matches and to a note for the case that there are none. Both read
 * the typed text directly, so they follow it without a button; the icon at the right leads on to
 * 'searchResults' instead. A tap on a match opens 'searchProductPage'.
 */
import { back, go } from '../../builder/actions';
import { equals, includes, isNotEmpty } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { chipList } from '../../builder/libraryLists';
import { all, count } from '../../builder/lists';
import {
  at,
  group,
  image,
  inset,
  input,
  label,
  list,
  section,
  showIf,
  stack,
  wide,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { row, typed } from '../../builder/values';
import { product, productTags } from '../../definition/tables/products';
import { tabBar } from '../shared/bars';
import { note } from '../shared/texts';

/**
 * The path has to match the name of the input 'text' below. If one is renamed without the other,
 * the list and the note lose what the user types.
 */
const text = typed('search/text');
/**
 * Each inner array is an alternative, so a product matches by its name or by its tagText. The list
 * and the count for the note share this object, which keeps them from disagreeing about what was
 * found.
 */
const matching = { where: [[includes(product.name, text)], [includes(product.tagText, text)]] };

/** Finds products by name and by tag while the user types. */
export const search = screen('search', {
  body: stack(32, 12, [
    group('search', wide(48), [
      icon('back', at(4, 0, 48, 48), 'chevron-left', back(), {
        iconSize: 39,
        iconColor: '#666666',
      }),
      input('text', at(56, 0, 278, 48), { placeholder: 'Search...' }),
      icon('results', at(338, 0, 48, 48), 'search', go('searchResults', 'none'), {
        iconSize: 30,
        iconColor: '#666666',
      }),
    ]),
    chipList('tags', wide(44), {
      records: all(productTags),
      title: row(productTags.tag),
      onPress: go('productTags'),
    }),
    showIf(
      isNotEmpty(text),
      list(
        'matches',
        inset(56),
        all(product, { ...matching, paged: true }),
        [
          section('box', at(0, 0, 358, 56), { backgroundColor: '#f4f2ef', borderRadius: 8 }, [
            image('image', at(8, 8, 40, 40), row(product.image), { borderRadius: 4 }),
            label('name', at(60, 17, 286, 22), row(product.name), {
              fontSize: 16,
              fontWeight: '500',
              maxLines: 1,
            }),
          ]),
        ],
        { rowMargin: 8 },
        go('searchProductPage'),
      ),
    ),
    showIf(
      equals(count(all(product, matching)), 0),
      note('nothing', ['Nothing found for "', text, '"'], { ...inset(24), y: 24 }),
    ),
  ]),
  footer: [tabBar({ active: 'category', myPage: go('myProfile', 'none') })],
});
