/*
 * Makes four views of order lines from two templates. `cartView` shows what is in the cart now,
 * and `itemsView` shows all of the user's lines with the details that its caller picks. Both begin
 * with the guest card and have a notice for an empty list.
 */
import { isAtLeast, isAtMost, isLess, isMore, isTrue } from '../../builder/conditions';
import { count, sum } from '../../builder/lists';
import { showIf, stack, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { formatted, me, row } from '../../builder/values';
import { images } from '../../definition/images';
import { orderItems } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { newestCartLines } from '../shared/cart';
import { cartGuestCard, continueBar, emptyCart, totalBar } from '../shared/cartParts';
import { emptyNotice } from '../shared/emptyNotice';
import { colorAndSize, detail, lineList, reducedAmount } from '../shared/orderLine';

/**
 * One read serves both the conditions and the wording below.
 */
const quantity = formatted(row(orderItems.quantity), 'none');
/**
 * The conditions split at 1, so a quantity of 1 reads "1 piece" and one of 3 reads "3 pieces".
 */
const piecesAndAmount = [
  showIf(isAtMost(quantity, 1), detail('piece', [quantity, ' piece'])),
  showIf(isMore(quantity, 1), detail('pieces', [quantity, ' pieces'])),
  reducedAmount,
];

/** The lines of the cart and their total, to look at. */
const cartView = (key: ScreenKey, title: string) =>
  screen(key, {
    header: [backBar(title)],
    body: stack(88, 0, [
      cartGuestCard,
      lineList(newestCartLines, [...colorAndSize, ...piecesAndAmount]),
      emptyCart,
    ]),
    footer: [continueBar],
  });

/**
 * Rows, count and total in `itemsView` all use this list, so they cover the same lines. With no
 * lines the notice shows and the total bar is gone; from one line on it is the other way round.
 */
const allLines = me(users.lines);

/** Every line of the user, ordered or not, and what they cost together. */
const itemsView = (key: ScreenKey, details: Part[]) =>
  screen(key, {
    header: [backBar('Your Items')],
    body: stack(88, 0, [
      cartGuestCard,
      lineList(allLines, details),
      showIf(isLess(count(allLines), 1), emptyNotice(images.emptyCart, 'No items yet')),
    ]),
    footer: [showIf(isAtLeast(count(allLines), 1), totalBar(sum(allLines, orderItems.itemAmount)))],
  });

/**
 * The two item views differ only in their details: the second puts colour and size before the
 * shared ones, and a flag after them for lines with `flag2` set.
 */
export const lineViews = [
  cartView('couponCartItems', 'Cart'),
  cartView('cartSummary', 'Cart Summary'),
  itemsView('cartItems', piecesAndAmount),
  itemsView('orderItemCart', [
    detail('color', ['Color: ', row(orderItems.colorName)]),
    detail('size', ['Size: ', row(orderItems.sizeName)]),
    ...piecesAndAmount,
    showIf(isTrue(row(orderItems.flag2)), detail('flag', 'Flagged')),
  ]),
];
