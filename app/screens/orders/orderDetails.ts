/*
 * Shows the lines of one order as cards with picture, price and name. The corner of a card holds
 * either a link to write a review or a mark that one was posted, decided for each row by comparing
 * the reviewer's email with the user's own.
 */
import { go } from '../../builder/actions';
import { differs, equals } from '../../builder/conditions';
import { at, group, image, inset, label, list, lower, section, showIf } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, colors, flushRight, fonts } from '../../builder/theme';
import { currency, me, route, row } from '../../builder/values';
import { order, orderItems } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import { backBar, homeIcon } from '../shared/bars';
import { textLink } from '../shared/texts';

/**
 * Follows the line's `reviewedBy` to a user and takes the email from there.
 */
const reviewer = row(orderItems.reviewedBy, users.email);
/**
 * Ends at 202 + 140 = 342, the same right edge as price and name, 84 + 258. Its lower edge, 59 +
 * 44 = 103, just fits into the card's 104.
 */
const corner = at(202, 59, 140, 44);
/**
 * The colour comes last, so that it wins over one from the spread styles.
 */
const posted = { ...fonts.note, ...flushRight, color: colors.success };

const item = section('card', at(0, 0, 358, 104), cardStyle, [
  image('picture', at(12, 12, 60, 80), row(orderItems.image), { borderRadius: 6 }),
  label('price', at(84, 14, 258, 22), currency(row(orderItems.price)), fonts.strong),
  label('name', at(84, 37, 258, 22), row(orderItems.name), { ...fonts.body, maxLines: 1 }),
  showIf(
    differs(reviewer, me(users.email)),
    textLink('review', corner, 'Write a Review', go('writeReview'), flushRight),
  ),
  showIf(
    equals(reviewer, me(users.email)),
    group('reviewed', corner, [label('text', at(0, 12, 140, 20), 'Review Posted', posted)]),
  ),
]);

/** The items of an order; each can be reviewed once. */
export const orderDetails = screen('orderDetails', {
  needs: [order],
  header: [backBar('Order Details', homeIcon)],
  body: [lower(88, list('items', inset(104), route(order.lines), [item], { rowMargin: 8 }))],
});
