/*
 * Builds a shop landing page whose ways in are categories. The chips on top are records of their
 * own table, so a tap first looks up the category with the chip's title and hands its id to the
 * category page. Below them come banners, a row of category pictures and the blocks shared through
 * `homeParts`. The cart count feeds a badge in the footer, which appears from one item on and
 * opens the same cart as the tab bar.
 */
import { go, pass } from '../../builder/actions';
import { equals, isAtLeast } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { avatarList, chipList } from '../../builder/libraryLists';
import { all, first } from '../../builder/lists';
import { at, group, label, section, showIf, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred } from '../../builder/theme';
import { formatted, row } from '../../builder/values';
import { categories } from '../../definition/tables/products';
import { homeChips } from '../../definition/tables/storefront';
import { tabBar } from '../shared/bars';
import { cartCount } from '../shared/cart';
import { heading } from '../shared/texts';
import { banners, collection, logoBar, picks } from './homeParts';

/** A chip stands for the category of its name. */
const namesakes = all(categories, { where: equals(categories.name, row(homeChips.title)) });

/**
 * The page that opens needs a category, but the record tapped is a chip, so the id of the first
 * category of the same name is passed along. A chip titled "Shoes" leads to the category named
 * "Shoes"; renaming only one of the two breaks the tie, and of two categories with that name the
 * first is taken. The list ends at 16 + 322 = 338, just before the menu icon at 340.
 */
const chips = group('chips', wide(44), [
  chipList('list', at(16, 4, 322, 36), {
    records: all(homeChips),
    title: row(homeChips.title),
    onPress: go('shopCategoryPage', 'none', pass(categories, first(namesakes, categories.id))),
  }),
  icon('menu', at(340, 0, 44, 44), 'menu', go('category2', 'none')),
]);

/**
 * One action for both the cart tab and the badge, so that a tap on the number does the same as a
 * tap on the tab.
 */
const openCart = go('usersCartTab', 'none');

/**
 * A radius of 9 on a side of 18 makes a circle, and the 14 high label at 2 leaves 2 below it as
 * well. The badge is placed by fixed numbers, not tied to the cart tab, so it has to be moved by
 * hand if the tabs shift. The screen shows it only when the count is at least 1, which keeps a 0
 * from appearing.
 */
const badge = section(
  'badge',
  at(278, 3, 18, 18),
  { backgroundColor: '#c30c0c', borderRadius: 9 },
  [
    label('count', at(0, 2, 18, 14), formatted(cartCount, 'none'), {
      ...centred,
      fontSize: 10,
      fontWeight: '500',
      color: '@secondary',
    }),
  ],
  openCart,
);

/** A landing page that leads by categories, and counts what is in the cart. */
export const shopHome = screen('shopHome', {
  header: [logoBar],
  body: stack(80, 16, [
    chips,
    banners(),
    heading('title', 'Shop by Category'),
    avatarList('categories', wide(104), {
      records: all(categories),
      image: row(categories.image),
      title: row(categories.name),
      size: 69,
    }),
    collection,
    picks,
  ]),
  footer: [tabBar({ active: 'home', cart: openCart }), showIf(isAtLeast(cartCount, 1), badge)],
});
