/*
 * Makes two pages with the same content, one for each key, and exports them as an array. Each row
 * reads an order item, and a tap on it notes the product as seen before opening its page. The
 * delete icon inside the row has an action of its own, `removeLine`.
 */
import { go, link, pass, update } from '../../builder/actions';
import { icon } from '../../builder/library';
import { at, group, image, inset, label, line, list, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { fonts } from '../../builder/theme';
import { currency, me, row } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { cartLines, removeLine } from '../shared/cart';
import { cartGuestCard, continueBar, emptyCart, suggestions } from '../shared/cartParts';
import { reducedAmount } from '../shared/orderLine';

/**
 * The product is linked to the user's seen products first, and then the page opens with that same
 * product passed along.
 */
const openProduct = [
  update(me(users), link(users.seenProducts, row(orderItems.product))),
  go('linkedProductPage', 'push', pass(product, row(orderItems.product))),
];

/**
 * The heights 22, 22 and 20 add up to the 64 of the group that holds them. `reducedAmount` gets a
 * new box through a copy, so the shared part keeps its own.
 */
const texts = stack(0, 0, [
  label('name', at(0, 0, 230, 22), row(orderItems.name), { ...fonts.strong, maxLines: 1 }),
  label('price', at(0, 0, 230, 22), currency(row(orderItems.price)), fonts.body),
  { ...reducedAmount, box: at(0, 0, 230, 20) },
]);

/**
 * The divider at 88 plus its height of 1 gives the 89 of the list rows. The icon spans 22 to 66
 * and so shares its middle, 44, with the picture.
 */
const compactLine = [
  image('picture', at(0, 12, 64, 64), row(orderItems.image), { borderRadius: 6 }),
  group('texts', at(76, 12, 230, 64), texts),
  icon('remove', at(314, 22, 44, 44), 'delete', removeLine, { accessibilityLabel: 'Remove' }),
  line('divider', at(0, 88, 358, 1)),
];

/** The cart in short rows that open their product, above suggestions with their descriptions. */
export const compactCarts = (['cart4', 'cart3'] as const).map((key) =>
  screen(key, {
    header: [backBar('Cart')],
    body: stack(88, 0, [
      cartGuestCard,
      list('lines', inset(89), cartLines, compactLine, {}, openProduct),
      emptyCart,
      suggestions({ lines: [row(product.name), row(product.description)] }),
    ]),
    footer: [continueBar],
  }),
);
