/*
 * Shows the user's open order in the simpler shop, with its lines and sums, or a notice when there
 * is nothing in it. `openOrders` feeds a list cut to one order, and `lines`, `sums` and
 * `lineCount` read their order from the row of that list, so they belong inside it.
 */
import { differs, equals, isFalse, isLess } from '../../builder/conditions';
import { simpleList } from '../../builder/libraryLists';
import { all, ascending, count, listed, sum } from '../../builder/lists';
import { around, at, inset, label, list, showIf, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { flushRight, fonts } from '../../builder/theme';
import { currency, me, row } from '../../builder/values';
import { images } from '../../definition/images';
import { storeOrderItems, storeOrders, storeProducts } from '../../definition/tables/storefront';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { cartGuestCard } from '../shared/cartParts';
import { emptyNotice } from '../shared/emptyNotice';
import { isSignedIn } from '../shared/guestCard';
import { personRow } from '../shared/people';

const openOrders = listed(me(users.storeOrders), { where: isFalse(storeOrders.closed) });
const lineCount = count(row(storeOrders.lines));
/**
 * Adds up the amounts on the order's lines; the product prices shown in the list don't enter into
 * it.
 */
const orderSum = currency(sum(row(storeOrders.lines), storeOrderItems.amount));

const sumRow = (caption: string, font: typeof fonts.body | typeof fonts.amount) =>
  around(caption, [
    label('caption', at(16, 0, 179, 28), caption, font),
    label('sum', at(195, 0, 179, 28), orderSum, { ...font, ...flushRight }),
  ]);

/**
 * `storeOrderItems.order` is read from the line and `storeOrders.id` from the order around it,
 * which ties the inner list to the outer one.
 */
const lines = simpleList('lines', wide(160), {
  records: all(storeOrderItems, {
    where: equals(row(storeOrderItems.order, storeOrders.id), row(storeOrders.id)),
    paged: true,
  }),
  image: row(storeOrderItems.product, storeProducts.image),
  firstLine: row(storeOrderItems.text),
  secondLine: currency(row(storeOrderItems.product, storeProducts.price)),
});

const sums = around(
  'sums',
  stack(16, 4, [sumRow('Subtotal', fonts.body), sumRow('Total', fonts.amount)]),
);

/**
 * Used twice without showing twice: an open order with 0 lines shows it from within the list, and
 * with 0 open orders the list has no row, so the one below the list shows instead.
 */
const nothing = emptyNotice(images.emptyCart, 'Your cart is empty');

/** The cart of the second, simpler shop: the oldest order that is still open. */
export const storeCart = screen('storeCart', {
  header: [backBar('Store Cart')],
  body: stack(88, 8, [
    cartGuestCard,
    showIf(
      isSignedIn,
      personRow('shopper', inset(56), { picture: me(users.avatar), name: me(users.fullName) }),
    ),
    list(
      'order',
      wide(500),
      listed(openOrders, { sort: ascending(storeOrders.createdAt), limit: 1 }),
      stack(0, 0, [
        lines,
        showIf(differs(lineCount, 0), sums),
        showIf(isLess(lineCount, 1), nothing),
      ]),
    ),
    showIf(isLess(count(openOrders), 1), nothing),
  ]),
});
