/*
 * Builds two carts on one frame, `withSuggestions`, which puts a heading and the guest card above
 * the lines and product suggestions below them. Each page brings its own source of lines and its
 * own line template. The lines pass through `ifCartIsFilled`, and `emptyCart` follows them in the
 * stack.
 */
import { isAtLeast, isLess, isNotEmpty } from '../../builder/conditions';
import {
  around,
  at,
  image,
  inset,
  line,
  list,
  lower,
  showIf,
  stack,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { commas, me, route, row } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { newestCartLines } from '../shared/cart';
import {
  cartGuestCard,
  continueBar,
  emptyCart,
  ifCartIsFilled,
  suggestions,
} from '../shared/cartParts';
import {
  colorAndSize,
  detail,
  lineList,
  nameAndPrice,
  quantity,
  reducedAmount,
} from '../shared/orderLine';
import { heading, note } from '../shared/texts';

/** The lines under their heading, and more products below them. */
const withSuggestions = (lines: Part, ...more: Part[]) =>
  stack(88, 0, [
    heading('heading', 'Item(s)', inset(28)),
    lower(12, cartGuestCard),
    lower(12, ifCartIsFilled(lines)),
    emptyCart,
    ...more,
    suggestions(),
  ]);

/**
 * Opposite tests on the quantity choose between two texts: 2 shows the quantity, and 0 shows "No
 * quantity chosen". Both must keep the same limit of 1.
 */
const plainLine = stack(0, 0, [
  nameAndPrice(358),
  ...colorAndSize,
  showIf(isAtLeast(row(orderItems.quantity), 1), quantity()),
  showIf(isLess(row(orderItems.quantity), 1), detail('none', 'No quantity chosen')),
  line('divider', at(0, 12, 358, 1)),
]);

/**
 * Depends on a product handed over by the page before. If the route has no product picture, the
 * picture and its caption are hidden together. The caption's middle, 26 plus 10, matches half of
 * the picture's height of 72.
 */
const lastViewed = showIf(
  isNotEmpty(route(product.image)),
  around('lastViewed', [
    image('picture', at(16, 0, 48, 72), route(product.image), { borderRadius: 6 }),
    note('caption', 'Last viewed', at(76, 26, 298, 20)),
  ]),
);

/** Lists every line of the user without pictures, also those that are ordered. */
export const cart9 = screen('cart9', {
  header: [backBar('Cart')],
  body: withSuggestions(
    list('lines', inset(115), me(users.lines), plainLine, { rowMargin: 12 }),
    lower(16, lastViewed),
  ),
});

/**
 * Takes the newest lines first and passes no extra parts, so the suggestions directly follow
 * `emptyCart`. The quantity goes through `commas` before it is shown.
 */
export const cart8 = screen('cart8', {
  header: [backBar('Cart')],
  body: withSuggestions(
    lineList(newestCartLines, [
      ...colorAndSize,
      quantity(commas(row(orderItems.quantity))),
      reducedAmount,
    ]),
  ),
  footer: [continueBar],
});
