/*
 * Builds two gallery pages that show records in grids, as images with titles and as cards.
 * Well-filled products and people stand beside odd ones with long names, huge prices or no
 * picture, so that both cases can be compared on one page. Pressing an item leads to the home key,
 * while the buttons on it mostly run the save action.
 */
import { go } from '../../app/builder/actions';
import { libraryPart } from '../../app/builder/library';
import { cardList, imageList } from '../../app/builder/libraryLists';
import { all } from '../../app/builder/lists';
import { inset, wide } from '../../app/builder/parts';
import { currency, row } from '../../app/builder/values';
import { product } from '../../app/definition/tables/products';
import { users } from '../../app/definition/tables/users';
import { isLiked, productGrid } from '../../app/screens/shared/products';
import { caption, MATERIAL, oddPeople, oddProducts, page, save } from './page';

/**
 * A small limit keeps a sample short, so that the next one on the page is not pushed far down.
 */
const some = (limit: number) => all(product, { limit });
/**
 * Spread into a title, which adds its own text. The const assertion keeps values such as 'top' as
 * literal types; otherwise they would widen to string.
 */
const gradient = {
  textPosition: 'top',
  backgroundEffect: 'gradient',
  textColor: '#ffffff',
} as const;

/**
 * The icon on an image has an action apart from that of the image, so both need a try. The second
 * list binds its icon to the liked state instead of an action. The paged grid comes last because
 * it grows while one scrolls, and parts below it would keep moving away.
 */
const imageLists = page('category', 'Image lists', [
  caption('Landscape, texts on a gradient, an icon with its own action'),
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

/**
 * The first list goes through the cardList helper. The second gives its props to the library
 * directly, to set a border, two icons and a body text together on narrow cards.
 */
const cards = page('category2', 'Cards', [
  caption('Two columns; three with icons, long texts and no picture'),
  cardList('people', inset(320), {
    records: all(users, { limit: 2 }),
    image: row(users.profilePicture),
    title: row(users.fullName),
    subtitle: ['@', row(users.username)],
    button: { text: 'Follow', onPress: save },
    onPress: go('home'),
  }),
  libraryPart(MATERIAL, 'CardList', 'odd', inset(280), {
    variableHeight: true,
    items: oddPeople(3),
    columnCount: 3,
    cardStyles: { border: true, borderColor: '#e0e0e0', rounding: 8 },
    title: { enabled: true, text: row(users.fullName) },
    body: { enabled: true, text: row(users.bio) },
    button1: { enabled: true, text: 'Follow', border: true, rounding: 6, onPress: save },
    media: { enabled: 'true', image: row(users.profilePicture), shape: 'landscape' },
    icon1: { enabled: true, icon: 'favorite-border', iconColor: '#424242', onPress: save },
    icon2: { enabled: true, icon: 'ios-share', iconColor: '#424242', onPress: save },
  }),
]);

/**
 * The contents page shows the image lists before the cards, as they stand here.
 */
export const grids = [imageLists, cards];
