import { go } from '../../builder/actions';
import { avatarList, imageList } from '../../builder/libraryLists';
import { all, ascending } from '../../builder/lists';
import { inset, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { row } from '../../builder/values';
import { categories } from '../../definition/tables/products';
import { backBar, tabBar } from '../shared/bars';

const inOrder = { sort: ascending(categories.sortNumber) };

/** All categories: as a row of pictures, then as tiles. */
export const category = screen('category', {
  header: [backBar('Category')],
  body: stack(88, 16, [
    avatarList('avatars', wide(104), {
      records: all(categories, inOrder),
      image: row(categories.image),
      title: row(categories.name),
      onPress: go('categoryPage'),
    }),
    imageList('tiles', inset(640, 14), {
      items: all(categories, { ...inOrder, paged: true }),
      image: row(categories.image),
      title: { text: row(categories.name) },
      onPress: go('categoryPage', 'modal'),
    }),
  ]),
  footer: [tabBar({ active: 'category', cart: go('cartTab'), myPage: go('myProfile', 'none') })],
});
