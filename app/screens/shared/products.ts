import { go, link, update, type Step, type Tap, type TransitionName } from '../../builder/actions';
import { isFalse, lacks } from '../../builder/conditions';
import type { BarIcon } from '../../builder/library';
import { imageList } from '../../builder/libraryLists';
import { all, among } from '../../builder/lists';
import { inset, type Part } from '../../builder/parts';
import { fonts } from '../../builder/theme';
import { currency, me, row, type Read } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { signUpFirst } from './guestCard';

/** On while the signed-in user likes the product of the row; a tap links or unlinks the two. */
export const isLiked = (): Read => among(row(product.likedBy), me(users));

/**
 * Opens the product of the row, and then keeps it among those that the user has seen: its page neither
 * waits for that nor depends on it.
 */
export const visitProduct = (page: ScreenKey, transition?: TransitionName): Step[] => [
  go(page, transition),
  update(me(users), link(users.seenProducts, row(product))),
];

/** The heart that leads to what the user likes. */
export const likesIcon = (transition: TransitionName): BarIcon => ({
  icon: 'favorite-border',
  action: go('likedProducts', transition),
  accessibilityLabel: 'Liked products',
});

/** What the user has neither liked nor put into the cart. */
export const newToMe: Read = all(product, {
  where: [
    lacks(product.likedBy, me(users)),
    isFalse(product.alreadyBought),
    lacks(product.inCartOf, me(users)),
  ],
  paged: true,
});

/** Lets the user pick colour and size of the row's product. */
export const addToCartIcon: BarIcon = {
  icon: 'add-shopping-cart',
  accessibilityLabel: 'Add to cart',
  action: [signUpFirst(), go('pickOptions', 'modal')],
};

const price = currency(row(product.price));

/** The two lines under a product's picture. */
export const captions = {
  priceFirst: {
    text: price,
    subtitle: row(product.name),
    styles: { text: fonts.strong, subtitle: fonts.caption },
  },
  nameFirst: {
    text: row(product.name),
    subtitle: price,
    styles: { text: { ...fonts.caption, fontWeight: '400' }, subtitle: fonts.strong },
  },
} as const;

export type Caption = keyof typeof captions;

interface ProductGridSettings {
  products: Read;
  onPress: Tap;
  caption?: Caption;
  /** Stands in place of an empty grid. */
  emptyText?: string;
}

/** Products in two columns: picture, price, name, and a heart in the corner. */
export const productGrid = (
  name: string,
  { products, caption = 'priceFirst', ...settings }: ProductGridSettings,
): Part =>
  imageList(name, inset(640, 14), {
    items: products,
    image: row(product.image),
    title: captions[caption],
    iconButton: { input: isLiked() },
    ...settings,
  });
