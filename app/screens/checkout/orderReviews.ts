/*
 * Builds two screens on which the user looks over an order before going on. Both come from one
 * function, which takes the address part, the lines to show and an optional footer. The same lines
 * feed the list, the total and the check for an empty list, so these three cannot disagree about
 * what is being ordered.
 */
import { isAtLeast, isLess, isNotEmpty } from '../../builder/conditions';
import { count, sum } from '../../builder/lists';
import { lower, showIf, stack, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { currency, me, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { orderItems } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { myAddress } from '../shared/address';
import { backBar } from '../shared/bars';
import { bill, billRow, freeShipping } from '../shared/bill';
import { cartLines } from '../shared/cart';
import { cartGuestCard, continueBar } from '../shared/cartParts';
import { emptyNotice } from '../shared/emptyNotice';
import { lineList } from '../shared/orderLine';
import { checkedQuantity, lineDetails } from './lineDetails';

/** The user's address, some of their lines, and what these cost. */
function review(key: ScreenKey, address: Part, lines: Read, footer: Part[] = []) {
  // One sum serves as subtotal and as total, since shipping adds nothing: lines of 20 and 30 give
  // 50 in both places.
  const total = sum(lines, orderItems.itemAmount);
  const costs = bill('Order Summary', [billRow('Subtotal:', currency(total)), freeShipping], total);
  return screen(key, {
    header: [backBar('Order Review')],
    body: stack(88, 0, [
      cartGuestCard,
      showIf(isNotEmpty(me(users.addressLine1)), address),
      lower(24, lineList(lines, lineDetails(checkedQuantity))),
      showIf(isLess(count(lines), 1), emptyNotice(images.emptyCart, 'No items yet')),
      lower(20, showIf(isAtLeast(count(lines), 1), costs)),
    ]),
    footer,
  });
}

/**
 * The first shows the cart with the contact email and a bar to continue; the second shows all the
 * user's lines and has no footer.
 */
export const orderReviews = [
  review('orderReview', myAddress(me(users.contactEmail)), cartLines, [continueBar]),
  review('orderReview2', myAddress(), me(users.lines)),
];
