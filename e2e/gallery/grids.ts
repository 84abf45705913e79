import { go } from '../../app/builder/actions';
import { libraryPart } from '../../app/builder/library';
import { imageList } from '../../app/builder/libraryLists';
import { all } from '../../app/builder/lists';
import { inset, wide } from '../../app/builder/parts';
import { currency, row } from '../../app/builder/values';
import { product } from '../../app/definition/tables/products';
import { users } from '../../app/definition/tables/users';
import { isLiked, productGrid } from '../../app/screens/shared/products';
import { caption, MATERIAL, oddPeople, oddProducts, page, save } from './page';

const some = (limit: number) => all(product, { limit });
const gradient = { textPosition: 'top', backgroundEffect: 'gradient', textColor: '#ffffff' };

const imageLists = page('category', 'Image lists', [
  caption('Landscape, texts on a gradient, an icon at the bottom'),
  imageList('landscape', wide(200), {
    items: some(2),
    image: row(product.image),
    shape: 'landscape',
    title: { ...gradient, text: row(product.name) },
    iconButton: { icon: 'add-shopping-cart', action: save },
    onPress: go('home'),
  }),
  caption('Long names, huge prices, no pictures'),
  imageList('odd', wide(200), {
    items: oddProducts(),
    image: row(product.image),
    shape: 'square',
    columnCount: 3,
    title: { text: currency(row(product.price)), subtitle: row(product.name) },
    iconButton: { input: isLiked() },
    onPress: go('home'),
  }),
  caption('Portrait, page by page'),
  productGrid('products', { products: all(product, { paged: true }), onPress: go('home') }),
]);

const card = {
  cardStyles: { background: true, backgroundColor: '#ffffff', shadow: true, rounding: 8 },
  title: { enabled: true, text: row(users.fullName) },
  subtitle: { enabled: true, text: ['@', row(users.username)] },
  button1: {
    enabled: true,
    text: 'Follow',
    background: true,
    backgroundColor: '#040404',
    rounding: 6,
    onPress: save,
  },
  onPress: go('home'),
};

const cards = page('category2', 'Cards', [
  caption('Two columns; long texts, no picture'),
  libraryPart(MATERIAL, 'CardList', 'people', inset(500), {
    variableHeight: true,
    items: all(users, { limit: 2 }),
    columnCount: 2,
    ...card,
    media: { enabled: 'true', image: row(users.profilePicture), shape: 'square' },
    body: { enabled: true, text: row(users.bio) },
  }),
  libraryPart(MATERIAL, 'CardList', 'odd', inset(500), {
    variableHeight: true,
    items: oddPeople(3),
    columnCount: 3,
    ...card,
    media: { enabled: true, image: row(users.profilePicture), shape: 'landscape' },
    icon1: { enabled: true, icon: 'favorite-border', iconColor: '#424242', onPress: save },
    icon2: { enabled: true, icon: 'ios-share', iconColor: '#424242', onPress: save },
  }),
]);

export const grids = [imageLists, cards];
