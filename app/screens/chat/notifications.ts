/*
 * Shows the user's notifications as a list, and one of them in full on a screen of its own. A tap
 * first marks the notification as read and then opens the detail, which takes the record from the
 * route. Both screens share their bars and end with the same suggestions. These depend on no
 * condition, so a user without notifications still finds products below the notice.
 */
import { go, set, update } from '../../builder/actions';
import { equals } from '../../builder/conditions';
import { horizontalImageList, simpleList } from '../../builder/libraryLists';
import { all, count, descending, listed } from '../../builder/lists';
import { inset, label, lower, showIf, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors, flushRight, fonts } from '../../builder/theme';
import { formatted, me, route, row } from '../../builder/values';
import { images } from '../../definition/images';
import { notificationCards, userNotifications } from '../../definition/tables/messages';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { backBar, tabBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { guestCard } from '../shared/guestCard';
import { productGrid } from '../shared/products';
import { slidingTabs } from '../shared/socialTabs';
import { heading } from '../shared/texts';

/**
 * Spread into both screens, so they keep the same header and footer. The order inside the tab bar
 * matters: myPage comes after slidingTabs, so the action given here wins over one of that name in
 * there.
 */
const bars = {
  header: [backBar('Notifications', { icon: 'home', action: go('home', 'none') })],
  footer: [
    tabBar({
      active: 'home',
      ...slidingTabs,
      myPage: go('myProfile', 'none'),
    }),
  ],
};

/**
 * Two separate parts and not one, so they are spread into the stack of each screen. The grid draws
 * on all products, without a filter that ties them to the user or the notification, and loads them
 * in pages. It stands last in both stacks, so nothing has to be reached beneath a list that can
 * grow long.
 */
const suggestions = [
  lower(24, heading('suggestions', 'YOU MAY ALSO LIKE...')),
  lower(
    12,
    productGrid('products', {
      products: all(product, { paged: true }),
      onPress: go('suggestedProductPage', 'none'),
    }),
  ),
];

/** What the shop has to tell the user, the newest first. */
export const notificationList = screen('notificationList', {
  ...bars,
  body: stack(84, 0, [
    guestCard('Log in to hear of offers and of your orders.'),
    simpleList('notifications', wide(360), {
      records: listed(me(users.notifications), {
        sort: descending(userNotifications.createdAt),
        paged: true,
      }),
      firstLine: row(userNotifications.title),
      titleLines: 2,
      secondLine: formatted(row(userNotifications.createdAt), 'relativeShort'),
      dividerType: 'full',
      onPress: [
        update(row(userNotifications), set(userNotifications.read, true)),
        go('notificationDetail', 'none'),
      ],
    }),
    showIf(
      equals(count(me(users.notifications)), '0'),
      emptyNotice(images.emptyNotifications, 'You have no notifications'),
    ),
    ...suggestions,
  ]),
});

/** One notification in full, with its cards. */
export const notificationDetail = screen('notificationDetail', {
  ...bars,
  needs: [userNotifications],
  body: stack(88, 0, [
    label('date', inset(18), formatted(route(userNotifications.createdAt), 'relativeDate'), {
      ...fonts.caption,
      ...flushRight,
    }),
    label('title', inset(25), route(userNotifications.title), fonts.title),
    lower(
      8,
      label('content', inset(66), route(userNotifications.content), {
        ...fonts.row,
        color: colors.muted,
      }),
    ),
    lower(
      16,
      horizontalImageList('cards', wide(225), {
        records: route(userNotifications.cards),
        image: row(notificationCards.image),
        shape: 1,
      }),
    ),
    ...suggestions,
  ]),
});
