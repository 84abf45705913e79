/*
 * Lays out the account page as one stack whose parts appear according to the user's state. The
 * head, the figures and the menu need a signed-in user; the recent orders and the products seen
 * need at least one record, so no heading stands over an empty list; the help rows have no
 * condition and are there for guests too. The filter `placed` serves both the count and the list
 * of orders, which keeps the number in line with what is shown. Rows are 52 high, so two make the
 * menu's 104 and six make the 312 of the help group.
 */
import { go, type Tap } from '../../builder/actions';
import { isMore, isNotEmpty, isTrue } from '../../builder/conditions';
import { appBar, icon } from '../../builder/library';
import { horizontalImageList, simpleList } from '../../builder/libraryLists';
import { count, descending, listed } from '../../builder/lists';
import {
  at,
  group,
  image,
  inset,
  label,
  line,
  section,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import {
  commas,
  formatted,
  me,
  row,
  withPlaceholder,
  type Content,
  type Read,
} from '../../builder/values';
import { images } from '../../definition/images';
import { order } from '../../definition/tables/orders';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { tabBar } from '../shared/bars';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { heading } from '../shared/texts';

/** An order that was placed; an abandoned checkout leaves one behind that was not. */
const placed = { where: [isTrue(order.completed)] };
/**
 * Describes a count to be read for whoever is signed in; it is not a number fixed at loading. With
 * three orders of which one is an abandoned checkout it gives 2, and with only the abandoned one
 * it gives 0, which hides the recent orders. Counting `users.orders` without the filter would show
 * that section over an empty list.
 */
const orderCount = count(listed(me(users.orders), placed));

/**
 * The widths add up to 358: the picture takes 72, a gap of 16 leads to the names at 88, these are
 * 170 wide and end at 258, and the points fill the last 100. One line each keeps a long name from
 * running into the username, which starts at 38, just where the name's box ends. The radius of 36
 * is half the picture's side and makes it a circle. A tap on the group opens the profile.
 */
const head = group(
  'head',
  inset(72),
  [
    image(
      'picture',
      at(0, 0, 72, 72),
      withPlaceholder(me(users.profilePicture), images.avatarPlaceholder),
      { borderRadius: 36 },
    ),
    label('fullName', at(88, 12, 170, 26), me(users.fullName), {
      fontSize: 18,
      fontWeight: '700',
      maxLines: 1,
    }),
    label('username', at(88, 38, 170, 22), me(users.username), { fontSize: 14, maxLines: 1 }),
    showIf(
      isNotEmpty(me(users.points)),
      label('points', at(258, 25, 100, 22), [formatted(me(users.points), 'none'), ' points'], {
        fontSize: 14,
        fontWeight: '500',
        textAlignment: 'right',
      }),
    ),
  ],
  go('myProfile'),
  'My profile',
);

/**
 * One number over its caption, in a box 112 wide; the caller chooses the left edge. `tap` may be
 * left out, as for the reviews, and the box then only shows its value. `value` arrives already
 * formatted, because the function does not format it.
 */
const figure = (name: string, x: number, caption: string, value: Read, tap?: Tap): Part =>
  group(
    name,
    at(x, 0, 112, 64),
    [
      label('value', at(0, 10, 112, 26), value, {
        fontSize: 20,
        fontWeight: '700',
        color: '@primary',
        textAlignment: 'center',
      }),
      label('caption', at(0, 36, 112, 20), caption, { fontSize: 13, textAlignment: 'center' }),
    ],
    tap,
  );

/**
 * Three boxes of 112 with gaps of 11 fill the row: they start at 0, 123 and 246, and the last ends
 * at 358. A fourth box would need new widths and offsets, since the positions are fixed.
 */
const figures = section('figures', inset(64), { backgroundColor: '#f4f2ef', borderRadius: 12 }, [
  figure('orders', 0, 'Orders', formatted(orderCount, 'none'), go('myOrders')),
  figure(
    'coupons',
    123,
    'Coupons',
    formatted(count(me(users.usedCoupons)), 'none'),
    go('ownedCoupons'),
  ),
  figure('reviews', 246, 'Reviews', commas(count(me(users.reviews)))),
]);

/** A row that leads on; a number may stand at its end. */
const menuRow = (name: string, text: string, tap: Tap, number?: Content): Part =>
  group(
    name,
    inset(52),
    [
      label('text', at(0, 14, 260, 24), text, { fontSize: 16 }),
      ...(number
        ? [label('number', at(264, 14, 60, 24), number, { fontSize: 15, textAlignment: 'right' })]
        : []),
      icon('arrow', at(334, 14, 24, 24), 'chevron-right', undefined, { iconColor: '#9e9e9e' }),
      line('divider', at(0, 51, 358, 1)),
    ],
    tap,
  );

/** The signed-in user's hub: orders, coupons, settings and help. */
export const myAccount = screen('myAccount', {
  header: [appBar('appBar', { title: 'My Page' })],
  body: stack(92, 20, [
    guestCard('Log in to see your orders, your coupons and what you liked.'),
    ...[head, figures].map((part) => showIf(isSignedIn, part)),
    showIf(
      isMore(orderCount, 0),
      group('recentOrders', wide(110), [
        heading('title', 'Recent orders'),
        simpleList('list', at(0, 36, 390, 72), {
          records: listed(me(users.orders), {
            ...placed,
            sort: descending(order.createdAt),
            paged: true,
          }),
          firstLine: ['Order ', row(order.number)],
          secondLine: formatted(row(order.time), 'absoluteDatetime'),
          onPress: go('orderReceipt'),
        }),
      ]),
    ),
    showIf(
      isMore(count(me(users.seenProducts)), 0),
      group('recentlySeen', wide(240), [
        heading('title', 'Recently seen'),
        horizontalImageList('list', at(0, 38, 390, 200), {
          records: me(users.seenProducts),
          image: row(product.image),
          title: row(product.name),
          size: 120,
          shape: 1,
          onPress: go('productPage'),
        }),
      ]),
    ),
    showIf(
      isSignedIn,
      group('menu', wide(104), [
        menuRow('offers', 'Offers', go('allCoupons')),
        { ...menuRow('settings', 'Settings', go('settings')), box: { ...inset(52), y: 52 } },
      ]),
    ),
    heading('helpTitle', 'Help'),
    group(
      'help',
      wide(312),
      stack(0, 0, [
        menuRow(
          'support',
          'Contact support',
          go('support'),
          commas(count(me(users.supportMessages))),
        ),
        menuRow('delivery', 'Delivery', go('deliveryDetails')),
        menuRow('returns', 'Returns & refunds', go('returnDetails')),
        menuRow('security', 'Shopping security', go('safety')),
        menuRow('terms', 'Terms of use', go('termsOfUse')),
        menuRow('privacy', 'Privacy policy', go('privacyPolicy')),
      ]),
    ),
  ]),
  footer: [tabBar({ active: 'myPage' })],
});
