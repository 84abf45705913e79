/*
 * Offers two pages for browsing the categories, both fed from the same table and closed by the
 * same tab bar. The first repeats the categories as avatars and as tiles. The second places a list
 * of categories beside a grid of subcategories; the two are independent, so tapping a category
 * opens `categoryProductList` and does not filter the grid.
 */
import { go } from '../../builder/actions';
import { avatarList, imageList, simpleList } from '../../builder/libraryLists';
import { all, ascending } from '../../builder/lists';
import { at, inset, section, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors } from '../../builder/theme';
import { row } from '../../builder/values';
import { categories, subcategories } from '../../definition/tables/products';
import { backBar, tabBar } from '../shared/bars';
import { likesIcon } from '../shared/products';
import { searchBarRow, tagChips } from '../shared/search';

/**
 * Every list of categories here uses this sort, so they agree on the order. The tiles and the side
 * list copy it and add `paged`.
 */
const inOrder = { sort: ascending(categories.sortNumber) };

/**
 * Without an argument `size` stays undefined and the choice is left to `avatarList`, as on the
 * first page; the second asks for 56. The row is 104 high in both cases.
 */
const avatars = (size?: number) =>
  avatarList('avatars', wide(104), {
    records: all(categories, inOrder),
    image: row(categories.image),
    title: row(categories.name),
    onPress: go('categoryPage'),
    size,
  });

/**
 * One part serves as the footer of both pages, so a change to its targets affects both.
 */
const tabs = tabBar({ active: 'category', cart: go('cartTab'), myPage: go('myProfile', 'none') });

/** All categories: as a row of pictures, then as tiles. */
export const category = screen('category', {
  header: [backBar('Category')],
  body: stack(88, 16, [
    avatars(),
    imageList('tiles', inset(640, 14), {
      items: all(categories, { ...inOrder, paged: true }),
      image: row(categories.image),
      title: { text: row(categories.name) },
      onPress: go('categoryPage', 'modal'),
    }),
  ]),
  footer: [tabs],
});

/** Every way into the range on one page: search, categories, tags and subcategories. */
export const category2 = screen('category2', {
  body: stack(24, 12, [
    searchBarRow(likesIcon('push')),
    avatars(56),
    tagChips(go('productTags')),
    section('range', wide(520), { backgroundColor: colors.surface }, [
      simpleList('categories', at(0, 0, 124, 520), {
        records: all(categories, { ...inOrder, paged: true }),
        firstLine: row(categories.name),
        titleLines: 2,
        onPress: go('categoryProductList'),
        dividerType: 'none',
        button: null,
        backgroundColor: colors.surface,
      }),
      imageList('subcategories', at(124, 0, 252, 520), {
        items: all(subcategories, { paged: true }),
        image: row(subcategories.image),
        title: {
          text: row(subcategories.name),
          titleLineNum: 2,
          backgroundEffect: 'gradient',
          styles: { text: { fontSize: 10, fontWeight: '500', color: '@secondary' } },
        },
        columnCount: 3,
        onPress: go('subcategoryPage'),
      }),
    ]),
  ]),
  footer: [tabs],
});
