/*
 * Shows one channel at a time: the joined channels as a strip of chips, the messages of the open
 * one, and a bar to write into it. Which one is open is an id in the user's record, so a tap on a
 * chip writes that id, and the title, messages and bar follow from it. Parts that need the channel
 * itself are put in a list over openChannel, which holds one record at most and serves as their
 * row. Since an empty id drops the filter behind openChannel, hasOpenChannel has to guard what is
 * drawn from it.
 */
import { go, set } from '../../builder/actions';
import { differs, equals, isEmpty, isFalse, isNotEmpty } from '../../builder/conditions';
import { button } from '../../builder/library';
import { all, among, ascending, count, first, listed } from '../../builder/lists';
import {
  around,
  at,
  column,
  group,
  inset,
  label,
  line,
  list,
  section,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors, flushRight, fonts } from '../../builder/theme';
import { commas, formatted, me, row, type Read, type Test } from '../../builder/values';
import { images } from '../../definition/images';
import { channelMessages, channels } from '../../definition/tables/messages';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { messageBar } from '../shared/messageBar';
import { textLink } from '../shared/texts';
import { inOrder, messageList, otherBubble, ownBubbleToEdit } from './bubbles';
import { hasOpenChannel, openChannel, openChannelId, switchTo } from './channels';
import { greeting } from './greeting';

/**
 * Has to stand inside a list of channels, which supplies the row: a channel named news reads
 * #news.
 */
const channelName = ['#', row(channels.name)];
const pickChannel = go('channelPicker', 'modal');

/**
 * Both looks of a chip fill the same 160 by 44, so a change of channel does not shift the strip.
 * The radius of 17 is half the height of 34, which makes the ends round.
 */
const chip = (name: string, condition: Test, backgroundColor: string, color: string): Part =>
  showIf(
    condition,
    group(name, at(0, 0, 160, 44), [
      section('chip', at(0, 5, 160, 34), { backgroundColor, borderRadius: 17 }, [
        label('name', at(14, 7, 132, 20), channelName, {
          fontSize: 14,
          fontWeight: '500',
          color,
          maxLines: 1,
          maxLength: 24,
        }),
      ]),
    ]),
  );

/**
 * Serves both as the records of the strip and as the test for showing it, so the two cannot
 * disagree.
 */
const joined = listed(me(users.channels), { sort: ascending(channels.name) });

/** The messages alone show that something is still to come. */
const isThere = (found: Read): Test => isNotEmpty(first(found, channels.id));

/**
 * The two conditions are opposites, so a row shows one of its chips: with channel 7 open, row 7
 * takes the first and row 8 the second. The tap belongs to the row and not to the chip.
 */
const ownChannels = list(
  'ownChannels',
  at(16, 0, 256, 44),
  joined,
  stack(0, 0, [
    chip('open', equals(row(channels.id), openChannelId), '@primary', '@secondary'),
    chip('closed', differs(row(channels.id), openChannelId), colors.surface, '@text'),
  ]),
  { horizontal: true, rowMargin: 8 },
  switchTo(row(channels.id)),
);

/**
 * A list of one row, there to give the labels a channel to read from. The name ends at 250 and the
 * count runs from 258 to 358, the full width.
 */
const channelTitle = list('openChannel', at(16, 48, 358, 22), openChannel, [
  label('name', at(0, 0, 250, 22), channelName, { ...fonts.strong, maxLines: 1 }),
  label('members', at(258, 2, 100, 18), commas(count(row(channels.members)), 'members', 'member'), {
    ...fonts.caption,
    ...flushRight,
  }),
]);

/**
 * Runs from 76 to 156, where the screen draws its divider, and the body begins 12 below that. The
 * link to all channels has no condition of its own, so a user who has joined none can still reach
 * the picker.
 */
const head = section(
  'channels',
  at(0, 76, 390, 80),
  { backgroundColor: '@background', variableHeight: false },
  [
    showIf(isThere(joined), ownChannels),
    textLink('all', at(280, 0, 94, 44), 'All channels', pickChannel, flushRight),
    showIf([hasOpenChannel, isThere(openChannel)], channelTitle),
  ],
);

/**
 * Searches the whole message table by the id of the channel. With an empty id the filter would
 * fall away and messages of every channel would come through, so the body shows this list under
 * hasOpenChannel only.
 */
const messages = inOrder(
  all(channelMessages, { where: equals(row(channelMessages.channel, channels.id), openChannelId) }),
  channelMessages.createdAt,
);
const senderId = row(channelMessages.sender, users.id);
const message = {
  text: row(channelMessages.text),
  time: formatted(row(channelMessages.createdAt), 'absoluteDatetime'),
};

/**
 * Equal and different sender ids split the messages between the two bubbles, so one message is not
 * drawn twice. The user's own get the action that opens editMessage, a card that needs a channel
 * message to work on.
 */
const conversation = messageList(
  messages,
  ownBubbleToEdit(equals(senderId, me(users.id)), message, go('editMessage', 'modal')),
  otherBubble(differs(senderId, me(users.id)), message, {
    name: row(channelMessages.sender, users.fullName),
    picture: row(channelMessages.sender, users.avatar),
  }),
);

/**
 * Kept as a constant because noMessages also reads its height. For a user called Ana the text
 * becomes "Write the first one, Ana."
 */
const hello = greeting(me(users.avatar), 'No messages yet', [
  'Write the first one, ',
  me(users.fullName),
  '.',
]);
/**
 * The count is read from the channel's own record, so nothing is said about missing messages until
 * that record has arrived. The list around the greeting supplies the row for the count and takes
 * its height from the greeting.
 */
const noMessages = showIf(
  isThere(openChannel),
  list('noMessages', wide(hello.box.height), openChannel, [
    showIf(equals(count(row(channels.messages)), 0), hello),
  ]),
);

/**
 * Used for two cases that exclude each other: no id at all, or an id without a record. In the
 * second, an id of 7 that is among the user's channels shows nothing yet, as the record may still
 * be loading; if 7 is not among them either, the notice appears.
 */
const noChannel = (name: string, conditions: Test[]) =>
  showIf(
    conditions,
    around(name, [
      emptyNotice(
        images.emptyMessages,
        'No channel is open',
        button('pick', inset(48, 80), 'Find a channel', pickChannel),
      ),
    ]),
  );

/**
 * The channel written to is the row of the list that the footer puts around this bar, so the bar
 * cannot be moved out of it. The footer also tests hasOpenChannel: without an id, openChannel
 * would yield some other channel, and the message would land there.
 */
const bar = messageBar({
  placeholder: 'Message...',
  table: channelMessages,
  text: channelMessages.text,
  writes: [set(channelMessages.sender, me(users)), set(channelMessages.channel, row(channels))],
});

/** The messages of the channel that the user has open, under the channels that they have joined. */
export const channelChat = screen('channelChat', {
  reverseScroll: true,
  avoidKeyboard: true,
  header: [
    backBar(
      'Channels',
      { icon: 'search', action: go('messageSearch', 'modal') },
      { icon: 'edit', action: go('editChannel', 'modal'), accessibilityLabel: 'Edit channel' },
    ),
    showIf(isSignedIn, head),
    showIf(isSignedIn, line('divider', at(0, 156, 390, 1))),
  ],
  body: stack(168, 0, [
    guestCard('Log in to join a channel and talk with others.'),
    noChannel('nonePicked', [isSignedIn, isEmpty(openChannelId)]),
    // One that the user has just changed to is on its way.
    noChannel('deleted', [
      hasOpenChannel,
      isEmpty(first(openChannel, channels.id)),
      isFalse(among(me(users.channels), openChannelId)),
    ]),
    showIf(hasOpenChannel, column('channel', 0, [noMessages, conversation])),
  ]),
  footer: [
    showIf([hasOpenChannel, isThere(openChannel)], list('bar', wide(64), openChannel, [bar])),
  ],
});
