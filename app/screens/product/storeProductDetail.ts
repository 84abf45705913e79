/*
 * Shows one product of the storefront tables, with picture, price, name and description from the
 * route. Under these, a signed-in user sees their own row, and a list of at most one open order
 * tells how many of its lines hold this product. The reads are nested: the order is the row of
 * that list, and its lines are counted inside the row.
 */
import { equals, isFalse } from '../../builder/conditions';
import { ascending, count, listed } from '../../builder/lists';
import {
  at,
  image,
  inset,
  keepShape,
  label,
  line,
  list,
  showIf,
  stack,
  wide,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors, fonts } from '../../builder/theme';
import { commas, currency, me, route, row, withPlaceholder } from '../../builder/values';
import { images } from '../../definition/images';
import { storeOrderItems, storeOrders, storeProducts } from '../../definition/tables/storefront';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { isSignedIn } from '../shared/guestCard';
import { personRow } from '../shared/people';

/**
 * Stands in for a product that has no picture.
 */
const picture = withPlaceholder(route(storeProducts.image), images.productPlaceholder);

/**
 * The oldest order that is not closed. The limit keeps the list to one row, and without an open
 * order there is none, so no count appears.
 */
const openOrder = listed(me(users.storeOrders), {
  where: isFalse(storeOrders.closed),
  sort: ascending(storeOrders.createdAt),
  limit: 1,
});

/**
 * Here `row` is the open order at first, then, within the condition, one of its lines. This works
 * only inside the `openOrder` list.
 */
const ownLines = listed(row(storeOrders.lines), {
  where: equals(row(storeOrderItems.product, storeProducts.id), route(storeProducts.id)),
});

/**
 * Counts lines, not pieces: one line for several pieces counts as 1. The wording is the same for
 * one and for many.
 */
const inCart = label('count', at(0, 0, 358, 21), commas(count(ownLines), 'in cart', 'in cart'), {
  ...fonts.strong,
  color: colors.success,
});

/** A product of the second shop, and how often it is in the user's cart there. */
export const storeProductDetail = screen('storeProductDetail', {
  needs: [storeProducts],
  header: [backBar(route(storeProducts.name))],
  body: stack(76, 12, [
    keepShape(image('picture', wide(440), picture)),
    label('price', inset(30), currency(route(storeProducts.price)), fonts.amount),
    label('name', inset(26), route(storeProducts.name), fonts.title),
    label('description', inset(42), route(storeProducts.description), fonts.body),
    line('divider', inset(1)),
    showIf(
      isSignedIn,
      personRow('user', inset(44), { picture: me(users.avatar), name: me(users.fullName) }),
    ),
    list('openOrder', inset(21), openOrder, [inCart]),
  ]),
});
