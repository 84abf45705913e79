/*
 * Builds the area where a coupon is found by its name and applied to the order in the route. The
 * typed text narrows the usable coupons, and a press on a found card writes the coupon and the
 * reduced total to that order. The order's `couponApplied` then swaps the search for the applied
 * card, so the state lives in the record and not in the screen.
 */
import { set, update, when } from '../../builder/actions';
import {
  holds,
  isAtLeast,
  isFalse,
  isLess,
  isNotEmpty,
  isTrue,
  lacks,
  matches,
} from '../../builder/conditions';
import { button } from '../../builder/library';
import { count, listed, sum } from '../../builder/lists';
import {
  around,
  at,
  column,
  expectIf,
  input,
  inset,
  label,
  list,
  section,
  showIf,
  type Part,
} from '../../builder/parts';
import { cardStyle, colors, flushRight, fonts } from '../../builder/theme';
import { cents, me, route, row, times, typed, type Read } from '../../builder/values';
import { coupon, order, orderItems } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import { usableCoupons } from '../shared/coupons';
import { heading, note } from '../shared/texts';

/**
 * The name must stay the same as that of the input in `search`, or the list would follow another
 * field.
 */
const text = typed('couponName');
const named = listed(usableCoupons, { where: matches(coupon.name, text) });
/**
 * The amounts of these lines, times the coupon's factor, make the new total: 20 and 30 with a
 * factor of 0.9 give 45.
 */
const lines = route(order.lines);
const reducedLines = count(listed(lines, { where: isTrue(orderItems.hasCoupon) }));

/** The coupon counts as used only once the order is placed. */
const apply = when(
  matches(text, row(coupon.name)),
  update(
    route(order),
    set(order.couponApplied, true),
    set(order.coupon, row(coupon)),
    set(order.total, cents(times(row(coupon.factor), sum(lines, orderItems.amount)))),
  ),
);

/**
 * Centred in the height of the card, 12 + 44 + 12 = 68, and 12 from its right edge, 358 - 226 -
 * 120. Both buttons use it, so "APPLIED" appears where "APPLY" was.
 */
const buttonPlace = at(226, 12, 120, 44);

/**
 * `x` is 0 for a row of the list and 16 for the card that stands alone.
 */
const couponCard = (x: number, name: Read, percentOff: Read, parts: Part[]) =>
  section('card', at(x, 0, 358, 68), cardStyle, [
    label('name', at(16, 13, 200, 22), name, { ...fonts.strong, maxLines: 1 }),
    note('percentOff', percentOff, at(16, 35, 200, 20)),
    ...parts,
  ]);

/**
 * The two conditions are opposites over the same list of used coupons, so the button and the text
 * can share the right side.
 */
const offer = couponCard(0, row(coupon.name), row(coupon.percentOff), [
  showIf(lacks(me(users.usedCoupons), row(coupon)), button('apply', buttonPlace, 'APPLY', apply)),
  showIf(
    holds(me(users.usedCoupons), row(coupon)),
    label('used', at(226, 24, 116, 20), 'Already used', { ...fonts.note, ...flushRight }),
  ),
]);

const search = column('search', 8, [
  input('couponName', inset(48), {
    placeholder: 'Enter coupon name...',
    accessibilityLabel: 'Coupon name',
    // As the shop writes the names.
    inputType: 'uppercase',
  }),
  // An empty input would drop the list's condition, and show every coupon.
  showIf(
    isNotEmpty(text),
    around('results', [
      list('coupons', inset(68), named, [offer], { rowMargin: 8 }),
      showIf(isLess(count(named), 1), note('unknown', 'No coupon has this name.')),
    ]),
  ),
]);

/**
 * Reads the coupon through the order, as there is no list row here. Its button is given no action.
 */
const applied = couponCard(
  16,
  route(order.coupon, coupon.name),
  route(order.coupon, coupon.percentOff),
  [
    button('applied', buttonPlace, 'APPLIED', undefined, {
      type: 'outlined',
      primaryColor: colors.muted,
    }),
  ],
);

const couponApplied = route(order.couponApplied);

/** An order takes one coupon, by its name, and only while none of its lines has one. */
export const couponArea: Part = column('couponArea', 8, [
  heading('title', 'Coupon'),
  around('state', [
    expectIf([isLess(reducedLines, 1), isFalse(couponApplied)], search),
    showIf(isTrue(couponApplied), applied),
    showIf(
      isAtLeast(reducedLines, 1),
      note('onItem', 'An item has a coupon already. Coupons cannot be combined.'),
    ),
  ]),
]);
