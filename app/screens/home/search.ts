/*
 * Builds a search page that answers while the user types. The input in the search row feeds
 * `text`, and `text` feeds the filter that the list and the empty notice have in common. Both of
 * these sit in a block that appears only once something is typed; the row and the tag chips are
 * there from the start. The search icon leads on to the separate results screen.
 */
import { back, go } from '../../builder/actions';
import { equals, includes, isNotEmpty } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { chipList } from '../../builder/libraryLists';
import { all, count } from '../../builder/lists';
import {
  around,
  at,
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
import { cardStyle, colors, fonts } from '../../builder/theme';
import { row, typed } from '../../builder/values';
import { images } from '../../definition/images';
import { product, productTags } from '../../definition/tables/products';
import { tabBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';

/**
 * Reads what is typed into the input named 'text' in `searchRow`. The two names have to stay the
 * same, or the filter loses its source.
 */
const text = typed('text');
/**
 * Each inner array is one way to match, so a product gets in by its name or by its tag text:
 * "wool" finds a product tagged with it even if the name lacks the word. The list and the count
 * both use this object, which keeps them in agreement.
 */
const matching = { where: [[includes(product.name, text)], [includes(product.tagText, text)]] };
/**
 * The common look of the row's icons. An icon that differs spreads this first and then sets its
 * own value, as the back arrow does with size 36; in the other order the 30 would win.
 */
const grey = { iconSize: 30, iconColor: colors.muted };

/**
 * The parts lie side by side with gaps of 4: the arrow from 4 to 52, the input from 56 to 334, the
 * search icon from 338 to 386. Widening one means moving its neighbours.
 */
const searchRow = around('search', [
  icon('back', at(4, 0, 48, 48), 'chevron-left', back(), { ...grey, iconSize: 36 }),
  input('text', at(56, 0, 278, 48), { placeholder: 'Search...' }),
  icon('results', at(338, 0, 48, 48), 'search', go('searchResults', 'none'), grey),
]);

/**
 * Lists the tags without a filter, so the chips stay the same while the user types.
 */
const tags = chipList('tags', wide(44), {
  records: all(productTags),
  title: row(productTags.tag),
  onPress: go('productTags'),
});

/**
 * The template that `matches` repeats for its products; `row(...)` reads from the product being
 * drawn. Its height of 56 is the image's 40 with 8 above and below, and equals the height given to
 * the list, so the two should change together.
 */
const match = section('box', at(0, 0, 358, 56), cardStyle, [
  image('image', at(8, 8, 40, 40), row(product.image), { borderRadius: 6 }),
  label('name', at(60, 17, 286, 22), row(product.name), { ...fonts.row, maxLines: 1 }),
]);

/**
 * Adds paging to the shared filter. `nothingFound` counts with the filter alone, without the
 * paging.
 */
const matches = list(
  'matches',
  inset(56),
  all(product, { ...matching, paged: true }),
  [match],
  { rowMargin: 8 },
  go('searchProductPage'),
);

/**
 * Repeats the typed text, so a search for "zzz" that matches no product reads: Nothing found for
 * "zzz". It relies on the screen's `isNotEmpty(text)` around it; without that, the quotes could
 * stand empty.
 */
const nothingFound = showIf(
  equals(count(all(product, matching)), 0),
  emptyNotice(images.emptySearch, ['Nothing found for "', text, '"']),
);

/** Finds products by name and by tag while the user types. */
export const search = screen('search', {
  body: stack(32, 12, [
    searchRow,
    tags,
    showIf(isNotEmpty(text), around('results', [matches, nothingFound])),
  ]),
  footer: [tabBar({ active: 'category', myPage: go('myProfile', 'none') })],
});
