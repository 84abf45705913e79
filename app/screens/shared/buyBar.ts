import { go } from '../../builder/actions';
import { isEmpty, isFalse, isNotEmpty, isTrue } from '../../builder/conditions';
import { button } from '../../builder/library';
import { among } from '../../builder/lists';
import { at, group, label, showIf, wide, type Part } from '../../builder/parts';
import { centred, colors, fonts } from '../../builder/theme';
import { currency, me, route } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { actionBar } from './bars';
import { signUpFirst } from './guestCard';

const isInCart = among(me(users.cartProducts), route(product));
const place = at(16, 16, 148, 48);
const caption = at(0, 0, 148, 20);
const price = label('price', at(0, 20, 148, 28), currency(route(product.price)), fonts.amount);
const inCart = label('caption', caption, 'In your cart', { ...fonts.link, color: colors.success });

const notForSale = label(
  'text',
  at(16, 29, 358, 22),
  'This has no price yet, so it cannot be ordered.',
  { ...fonts.note, ...centred },
);

/** A bar for buying the product that the screen shows. What has no price yet cannot be bought. */
export const saleBar = (parts: Part[]): Part =>
  actionBar([
    showIf(isNotEmpty(route(product.price)), group('sale', wide(80), parts)),
    showIf(isEmpty(route(product.price)), group('notForSale', wide(80), [notForSale])),
  ]);

/** Price and "ADD TO CART" at the foot of a product's page. What is in the cart leads there. */
export const buyBar = (): Part =>
  saleBar([
    showIf(
      isFalse(isInCart),
      group('offer', place, [label('caption', caption, 'Price', fonts.note), price]),
    ),
    showIf(
      isTrue(isInCart),
      group('inCart', place, [inCart, price], go('cartTab', 'none'), 'In your cart'),
    ),
    button('add', at(172, 16, 202, 48), 'ADD TO CART', [signUpFirst(), go('pickOptions', 'modal')]),
  ]);
