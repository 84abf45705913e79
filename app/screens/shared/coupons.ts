import { set, update, type Step, type Tap } from '../../builder/actions';
import { equals, isAtMost, isFalse, isMore, isTrue, lacks } from '../../builder/conditions';
import { simpleList } from '../../builder/libraryLists';
import { all, listed } from '../../builder/lists';
import { around, at, CANVAS_WIDTH, showIf, type Part } from '../../builder/parts';
import { me, route, row, times, type Read, type Test } from '../../builder/values';
import { coupon, order, orderItems } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import { fullPrice, removeCoupon, setLineAmount } from './cart';

/** A missing factor would erase a price, and a 15 would multiply it. */
const isUsable = [isMore(coupon.factor, 0), isAtMost(coupon.factor, 1)];

export const usableCoupons: Read = all(coupon, { where: isUsable });

/** The coupons that the user holds and can still use. */
export const unusedCoupons: Read = listed(me(users.coupons), {
  where: [...isUsable, lacks(coupon.usedBy, me(users))],
});

/** The line that the screen was opened with has not been ordered yet. */
export const isLineInCart: Test = isFalse(route(orderItems.order, order.completed));

const hasCoupon = route(orderItems.hasCoupon);

/** Reduces the route's line by the coupon of the row. Of several taps, the last one counts. */
export const applyToLine: Step = update(
  route(orderItems),
  set(orderItems.coupon, row(coupon)),
  set(orderItems.hasCoupon, true),
  ...setLineAmount(times(fullPrice(route), row(coupon.factor))),
);

export const NO_COUPON = 'You have no coupon...';

const firstUnused = listed(unusedCoupons, { limit: 1 });
const applied = all(coupon, { where: equals(coupon.id, route(orderItems.coupon, coupon.id)) });

/** One coupon with a box: a tick puts it on the route's line, a second tap takes it off. */
export function couponBox(width = CANVAS_WIDTH): Part {
  const box = (name: string, records: Read, icon: string, action: Tap) =>
    simpleList(name, at(0, 0, width, 56), {
      records,
      firstLine: row(coupon.name),
      dividerType: 'none',
      button: { icon, action, accessibilityLabel: name },
      emptyText: NO_COUPON,
    });
  const unticked = box('Use coupon', firstUnused, 'check-box-outline-blank', applyToLine);
  const ticked = box('Remove coupon', applied, 'check-box', removeCoupon(route));
  return showIf(
    isLineInCart,
    around('coupon', [showIf(isFalse(hasCoupon), unticked), showIf(isTrue(hasCoupon), ticked)]),
  );
}
