/*
 * Lets a shopper see the coupons they hold and put one on an order line. ownedCoupons needs no
 * line and lists unused and used coupons, while the two cards and applyCoupon declare orderItems
 * in needs, because their parts read the line from the route. In couponPicker a tap first runs
 * applyToLine and then goes back, so the coupon is applied while the card with its line is still
 * open. The same ordered note serves both cards and applyCoupon.
 */
import { back, go, type Tap } from '../../builder/actions';
import { isTrue } from '../../builder/conditions';
import { simpleList } from '../../builder/libraryLists';
import { listed } from '../../builder/lists';
import {
  around,
  at,
  column,
  expectIf,
  lower,
  showIf,
  stack,
  wide,
  type Box,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me, route, row, type Read } from '../../builder/values';
import { coupon, order, orderItems } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import { actionBar, backBar, homeIcon, tabBar } from '../shared/bars';
import { applyToLine, couponBox, isLineInCart, NO_COUPON, unusedCoupons } from '../shared/coupons';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { myLines } from '../shared/myLines';
import { card } from '../shared/overlays';
import { heading, note } from '../shared/texts';

/**
 * Draws coupons as simple rows and leaves the tap optional: ownedCoupons passes none, so its rows
 * are just for reading, while couponPicker passes its apply-and-return steps. The row reads take
 * their values from the coupon of the row being drawn.
 */
const couponRows = (name: string, box: Box, coupons: Read, emptyText: string, onPress?: Tap) =>
  simpleList(name, box, {
    records: listed(coupons, { paged: true }),
    firstLine: row(coupon.name),
    secondLine: row(coupon.percentOff),
    image: row(coupon.squareImage),
    emptyText,
    onPress,
  });

/**
 * Both lists sit inside the isSignedIn condition because the used one is read from the current
 * user's record.
 */
export const ownedCoupons = screen('ownedCoupons', {
  header: [backBar('My Coupons', homeIcon)],
  body: stack(88, 0, [
    guestCard('Log in to see your coupons.'),
    expectIf(
      isSignedIn,
      column('coupons', 4, [
        couponRows('unused', wide(72), unusedCoupons, NO_COUPON),
        lower(20, heading('usedTitle', 'Used Coupons')),
        couponRows('used', wide(72), me(users.usedCoupons), 'None used yet'),
      ]),
    ),
  ]),
  footer: [tabBar({ active: 'myPage', myPage: go('myProfile', 'none') })],
});

/**
 * Follows the line's order to its completed flag, so the note depends on the whole order and not
 * on the line itself.
 */
const ordered = showIf(
  isTrue(route(orderItems.order, order.completed)),
  note('ordered', 'This item has been ordered already.', at(16, 18, 326, 20)),
);

/**
 * Keeps the 72 height of the rows in ownedCoupons, at the card's width of 358.
 */
const inCard = at(0, 0, 358, 72);

/** One tap puts a coupon on the line that the card was opened with. */
export const couponPicker = card('couponPicker', {
  title: 'My Coupons',
  needs: [orderItems],
  parts: stack(8, 0, [
    around('content', [
      expectIf(
        isLineInCart,
        couponRows('coupons', inCard, unusedCoupons, NO_COUPON, [applyToLine, back()]),
      ),
      ordered,
    ]),
  ]),
});

/**
 * Shows the coupon box at 358 wide, where couponPicker lists the unused coupons.
 */
export const myCoupons = card('myCoupons', {
  title: 'My Coupons',
  needs: [orderItems],
  parts: stack(8, 0, [around('content', [couponBox(358), ordered])]),
});

/**
 * The line from the route matters to the footer, which holds the coupon box and the note.
 */
export const applyCoupon = screen('applyCoupon', {
  needs: [orderItems],
  header: [backBar('Apply Coupon')],
  body: myLines(go('couponCartItems', 'none')),
  footer: [actionBar([lower(12, couponBox()), lower(12, ordered)])],
});
