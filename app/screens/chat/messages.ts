/*
 * Lists the user's rooms by their last change, each with its other members. A tap on the room
 * opens chatRoom and the camera opens chatImageMessage; both need a room, which the row provides.
 * Sending from either updates the room, and so brings it to the top here.
 */
import { go } from '../../builder/actions';
import { differs, equals } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { count, descending, listed } from '../../builder/lists';
import { at, group, inset, label, line, list, showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors, fonts } from '../../builder/theme';
import { formatted, me, row } from '../../builder/values';
import { images } from '../../definition/images';
import { chatrooms } from '../../definition/tables/messages';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { guestCard } from '../shared/guestCard';
import { nameOf, personRow } from '../shared/people';
import { socialTabs } from '../shared/socialTabs';

/**
 * Leaves out the user. Two columns of 151 and a gap of 4 fill the 306, so a room of five people
 * shows four names in two lines.
 */
const otherMembers = list(
  'members',
  at(0, 0, 306, 36),
  listed(row(chatrooms.members), { where: differs(users.id, me(users.id)) }),
  [
    personRow('member', at(0, 0, 151, 36), {
      picture: row(users.profilePicture),
      name: nameOf(row(users)),
    }),
  ],
  { columnCount: 2, rowMargin: 4 },
);

/**
 * The parts add up to a row of 85: 12 above the texts, 60 for them, 12 below and the divider of 1.
 */
const room = [
  group('texts', at(0, 12, 306, 60), [
    otherMembers,
    label(
      'updated',
      at(0, 42, 306, 18),
      formatted(row(chatrooms.updatedAt), 'relativeDate'),
      fonts.caption,
    ),
  ]),
  icon('camera', at(314, 12, 44, 44), 'camera-alt', go('chatImageMessage', 'modal'), {
    iconColor: colors.muted,
    accessibilityLabel: 'Post image',
  }),
  line('divider', at(0, 84, 358, 1)),
];

const rooms = listed(me(users.chatrooms), { sort: descending(chatrooms.updatedAt), live: true });

/** The rooms that the user belongs to, the latest first. */
export const messages = screen('messages', {
  header: [backBar('Messages')],
  body: stack(84, 0, [
    guestCard('Log in to see your rooms.'),
    list('rooms', inset(255), rooms, room, {}, go('chatRoom', 'none')),
    showIf(
      equals(count(me(users.chatrooms)), 0),
      emptyNotice(images.emptyMessages, 'You are in no room yet'),
    ),
  ]),
  footer: [socialTabs({ myPageLabel: 'Profile' })],
});
