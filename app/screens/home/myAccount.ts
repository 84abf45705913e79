/*
 * Builds the signed-in user's page out of values that are set up once, when the module loads.
 * Reads on `me(users...)` come first, then the cards and lists that show them, and last the screen
 * that stacks those blocks. The conditions around the blocks decide what appears: the head, the
 * figures and the menu need a signed-in user, the two lists need at least one record, and the help
 * rows stand without a condition. The order count and the order list share one filter, so the
 * number and the rows speak of the same orders.
 */
import { go, type Tap } from '../../builder/actions';
import { isEmpty, isMore, isNotEmpty, isTrue } from '../../builder/conditions';
import { appBar } from '../../builder/library';
import { horizontalImageList, simpleList } from '../../builder/libraryLists';
import { count, descending, listed } from '../../builder/lists';
import {
  around,
  at,
  column,
  expectIf,
  group,
  image,
  inset,
  label,
  section,
  showIf,
  stack,
  wide,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, centred, flushRight, fonts } from '../../builder/theme';
import { commas, formatted, me, row, withPlaceholder, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { order } from '../../definition/tables/orders';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { tabBar } from '../shared/bars';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { menuRow } from '../shared/menuRow';
import { heading } from '../shared/texts';

/** An order that was placed; an abandoned checkout leaves one behind that was not. */
const placed = { where: [isTrue(order.completed)] };
/**
 * Counts with the same `placed` filter as the list below. One finished order and one abandoned
 * checkout give 1. It serves twice, as the "Orders" figure and as the condition that lets
 * `recentOrders` appear, so a change of the filter moves both.
 */
const orderCount = count(listed(me(users.orders), placed));
/**
 * Used both to decide whether the number beside "Contact support" appears and as that number
 * itself.
 */
const messageCount = count(me(users.supportMessages));

/**
 * Carries a stand-by image, so that the round picture in `head` has something to draw for a user
 * who has not set one.
 */
const picture = withPlaceholder(me(users.profilePicture), images.avatarPlaceholder);
/**
 * The pieces are joined into one text: 250 points read "250 points". The suffix is fixed, which is
 * why `head` shows the label only when the user's points are not empty; otherwise the word would
 * stand there without a number.
 */
const points = [formatted(me(users.points), 'none'), ' points'];

/**
 * Decides which of the two name labels in `head` is shown, and is also the text of the line under
 * the name.
 */
const username = me(users.username);
/**
 * Makes the same name label at either of two heights. At 2 it ends at 28, just where the username
 * line begins. At 23 it sits in the middle of the 72 high head, since (72 - 26) / 2 = 23. The
 * first argument names the label, which keeps the two apart within the group.
 */
const nameAt = (place: string, y: number) =>
  label(place, at(88, y, 270, 26), me(users.fullName), { ...fonts.title, maxLines: 1 });

/**
 * The two name labels have opposite conditions on `username`, so one of them shows and never both.
 * The picture's radius of 36 is half its side of 72, which makes it a circle; the texts start at
 * 88, 16 to the right of it. Change the picture's size and the radius, the text positions and the
 * inset have to follow.
 */
const head = group(
  'head',
  inset(72),
  [
    image('picture', at(0, 0, 72, 72), picture, { borderRadius: 36 }),
    showIf(isNotEmpty(username), nameAt('fullName', 2)),
    showIf(isEmpty(username), nameAt('fullNameAlone', 23)),
    label('username', at(88, 28, 270, 20), username, { ...fonts.note, maxLines: 1 }),
    showIf(isNotEmpty(me(users.points)), label('points', at(88, 48, 270, 20), points, fonts.note)),
  ],
  go('myProfile'),
  'My profile',
);

/**
 * One cell of the `figures` card, with the value above its caption. The caption is also the name
 * of the group, so captions in one card should differ. Without a `tap` the cell only shows its
 * number, as "Reviews" does.
 */
const figure = (caption: string, x: number, value: Read, tap?: Tap) =>
  group(
    caption,
    at(x, 0, 112, 68),
    [
      label('value', at(0, 10, 112, 28), value, { ...fonts.amount, ...centred }),
      label('caption', at(0, 38, 112, 18), caption, { ...fonts.caption, ...centred }),
    ],
    tap,
  );

/**
 * Three cells of 112 share a width of 358: they start at 0, 123 and 246, which leaves gaps of 11
 * and ends the last cell at 246 + 112 = 358. A fourth cell would need new positions and a narrower
 * width in `figure`.
 */
const figures = section('figures', inset(68), cardStyle, [
  figure('Orders', 0, formatted(orderCount, 'none'), go('myOrders')),
  figure('Coupons used', 123, formatted(count(me(users.usedCoupons)), 'none'), go('ownedCoupons')),
  figure('Reviews', 246, commas(count(me(users.reviews)))),
]);

/**
 * Spreading `placed` into the options adds its `where` to the sort and the paging, so abandoned
 * checkouts stay out here as they do in `orderCount`. The newest order comes first by `createdAt`,
 * while the second line prints `time`, a separate field. There is no text for an empty list,
 * because the screen leaves the whole column out when the count is 0.
 */
const recentOrders = column('recentOrders', 4, [
  heading('title', 'Recent orders'),
  simpleList('list', wide(216), {
    records: listed(me(users.orders), {
      ...placed,
      sort: descending(order.createdAt),
      paged: true,
    }),
    firstLine: ['Order ', row(order.number)],
    secondLine: formatted(row(order.time), 'absoluteDatetime'),
    onPress: go('orderReceipt'),
  }),
]);

/**
 * Takes the user's seen products as they are, with no filter or sort of its own. Each `row(...)`
 * reads from the product of the tile being drawn. Like the orders above, the column relies on the
 * screen's condition to keep its heading from standing over an empty list.
 */
const recentlySeen = column('recentlySeen', 12, [
  heading('title', 'Recently seen'),
  horizontalImageList('list', wide(200), {
    records: me(users.seenProducts),
    image: row(product.image),
    title: row(product.name),
    size: 120,
    shape: 1,
    onPress: go('productPage'),
  }),
]);

/**
 * Kept apart from `help` so that one condition on the screen can hide both rows from a guest.
 */
const menu = column('menu', 0, [
  menuRow('offers', 'Offers', go('allCoupons')),
  menuRow('settings', 'Settings', go('settings')),
]);

/**
 * Goes to the support row as its extra part. At 0 messages nothing is shown, at 3 the label reads
 * "3". The text is flush right in a box that ends at 264 + 64 = 328, so longer numbers grow to the
 * left and the right edge stays put.
 */
const messagesSent = showIf(
  isMore(messageCount, 0),
  label('sent', at(264, 16, 64, 20), commas(messageCount), { ...fonts.note, ...flushRight }),
);

/**
 * The screen places this column without a condition, so its rows must make sense to a guest too.
 * Anything that needs an account belongs in `menu`.
 */
const help = column('help', 0, [
  heading('title', 'Help'),
  menuRow('support', 'Contact support', go('support'), messagesSent),
  menuRow('delivery', 'Delivery', go('deliveryDetails')),
  menuRow('returns', 'Returns & refunds', go('returnDetails')),
  menuRow('security', 'Shopping security', go('safety')),
  menuRow('terms', 'Terms of use', go('termsOfUse')),
  menuRow('privacy', 'Privacy policy', go('privacyPolicy')),
]);

/** The signed-in user's hub: orders, coupons, settings and help. */
export const myAccount = screen('myAccount', {
  header: [appBar('appBar', { title: 'My Page' })],
  body: stack(88, 24, [
    around('top', [
      guestCard('Log in to see your orders, your coupons and what you liked.'),
      ...stack(0, 16, [expectIf(isSignedIn, head), expectIf(isSignedIn, figures)]),
    ]),
    expectIf(isMore(orderCount, 0), recentOrders),
    expectIf(isMore(count(me(users.seenProducts)), 0), recentlySeen),
    expectIf(isSignedIn, menu),
    help,
  ]),
  footer: [tabBar({ active: 'myPage' })],
});
