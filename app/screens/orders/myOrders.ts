/*
 * Lists the user's placed orders with the newest first, and a press on one leads to its details.
 * The filtered list `placed` feeds both the rows and the count behind the empty notice, so an
 * unfinished checkout neither shows up nor keeps the notice away.
 */
import { go } from '../../builder/actions';
import { isLess, isTrue } from '../../builder/conditions';
import { simpleList } from '../../builder/libraryLists';
import { count, descending, listed } from '../../builder/lists';
import { showIf, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { formatted, me, row } from '../../builder/values';
import { images } from '../../definition/images';
import { order } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import { backBar, homeIcon } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { guestCard } from '../shared/guestCard';

/** An abandoned checkout leaves an order behind that was never placed. */
const placed = listed(me(users.orders), { where: isTrue(order.completed) });

/**
 * Sorting and paging are added for the rows alone. The count works on `placed` itself: with two
 * abandoned orders and none placed it is 0, and the notice shows.
 */
export const myOrders = screen('myOrders', {
  header: [backBar('My Orders', homeIcon)],
  body: stack(88, 0, [
    guestCard('Log in to see your orders.'),
    simpleList('orders', wide(288), {
      records: listed(placed, { sort: descending(order.createdAt), paged: true }),
      firstLine: ['Order ', row(order.number)],
      secondLine: formatted(row(order.time), 'absoluteDatetime'),
      onPress: go('orderDetails', 'none'),
    }),
    showIf(isLess(count(placed), 1), emptyNotice(images.emptyOrders, 'No orders yet')),
  ]),
});
