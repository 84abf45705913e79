import { go, type Tap } from '../../builder/actions';
import { isAtLeast, isLess } from '../../builder/conditions';
import { button } from '../../builder/library';
import { imageList } from '../../builder/libraryLists';
import { at, column, inset, label, lower, showIf, type Part } from '../../builder/parts';
import { fonts } from '../../builder/theme';
import { currency, row, type Content, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { product } from '../../definition/tables/products';
import { actionBar } from './bars';
import { cartCount, cartTotal, checkOut } from './cart';
import { emptyNotice } from './emptyNotice';
import { guestCard } from './guestCard';
import { addToCartIcon, newToMe, visitProduct } from './products';
import { heading, note } from './texts';

/** A guest has no cart: it is neither filled nor empty. */
export const ifCartIsFilled = (part: Part): Part => showIf(isAtLeast(cartCount, 1), part);

export const emptyCart: Part = showIf(
  isLess(cartCount, 1),
  emptyNotice(
    images.emptyCart,
    'Your cart is empty',
    button('startShopping', at(75, 8, 240, 48), 'START SHOPPING', go('category', 'none')),
  ),
);

export const CART_INVITATION = 'Log in or create an account to fill your cart.';
export const cartGuestCard: Part = guestCard(CART_INVITATION);

/** The button at the right of a total. */
export const mainButton = (text: string, tap: Tap): Part =>
  button('main', at(172, 16, 202, 48), text, tap);

/** A total at the foot of a screen, with a `mainButton` where it leads on. */
export const totalBar = (total: Read, ...more: Part[]): Part =>
  actionBar([
    note('caption', 'Total', at(16, 16, 148, 20)),
    label('total', at(16, 36, 148, 28), currency(total), fonts.amount),
    ...more,
  ]);

/** The total of the cart and "CHECKOUT", while there is something to order. */
export const checkoutBar = (tap: Tap = checkOut()): Part =>
  ifCartIsFilled(totalBar(cartTotal, mainButton('CHECKOUT', tap)));

/** For the carts that only show their lines: the way to the one in which they are ordered. */
export const continueBar: Part = ifCartIsFilled(
  totalBar(cartTotal, mainButton('CONTINUE', go('cartTab', 'none'))),
);

interface SuggestionSettings {
  /** The two lines under a picture; price and name unless they are given. */
  lines?: [Content, Content];
  onPress?: Tap;
}

/** Products that the user has neither liked nor put into the cart, each with an icon that adds it. */
export function suggestions({
  lines: [text, subtitle] = [currency(row(product.price)), row(product.name)],
  onPress = visitProduct('cartProductPage', 'none'),
}: SuggestionSettings = {}): Part {
  const grid = imageList('products', inset(640, 14), {
    items: newToMe,
    image: row(product.image),
    title: { text, subtitle, styles: { text: fonts.strong, subtitle: fonts.caption } },
    iconButton: addToCartIcon,
    onPress,
  });
  return lower(28, column('suggestions', 8, [heading('heading', 'You may also like'), grid]));
}
