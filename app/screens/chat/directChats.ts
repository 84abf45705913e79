/*
 * Lists the user's conversations under links to channels and rooms. A conversation is drawn
 * through a second list, of its participants other than the user, so that a tap happens where both
 * the conversation and the person are known; directChat needs the two. Guests get a card in place
 * of the inbox.
 */
import { go, pass } from '../../builder/actions';
import { differs, equals, isMore } from '../../builder/conditions';
import { button } from '../../builder/library';
import { count, descending, listed } from '../../builder/lists';
import { at, column, inset, list, lower, showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { formatted, me, row } from '../../builder/values';
import { images } from '../../definition/images';
import { conversations } from '../../definition/tables/messages';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { guestCard, isSignedIn, signUpFirst } from '../shared/guestCard';
import { menuRow } from '../shared/menuRow';
import { personRow } from '../shared/people';
import { socialTabs, toHub } from '../shared/socialTabs';
import { heading } from '../shared/texts';

/**
 * The button in the header is there for guests as well, which is why signUpFirst() comes before
 * the step that opens newChat.
 */
const startChat = [signUpFirst(), go('newChat', 'modal')];

/** Without those that hold nobody else, as when the other has left, or was never added. */
const chats = listed(me(users.conversations), {
  where: isMore(count(row(conversations.participants)), 1),
});

/**
 * Gives a row to each other participant, so a conversation with two others shows two rows, and
 * each opens directChat with its own person. The name and picture come from the inner row, the
 * date from the conversation around it.
 */
const otherParticipants = list(
  'participants',
  at(0, 0, 358, 64),
  listed(row(conversations.participants), { where: differs(users.id, me(users.id)) }),
  [
    personRow('person', at(0, 0, 358, 64), {
      picture: row(users.avatar),
      name: row(users.fullName),
      detail: formatted(row(conversations.updatedAt), 'relativeDate'),
    }),
  ],
  {},
  go('directChat'),
);

/**
 * The notice counts the same filtered chats that the list shows. A user whose one conversation
 * holds nobody else has a count of 0 and is offered to start a chat, instead of seeing a blank
 * space.
 */
const inbox = column('inbox', 0, [
  personRow('me', inset(52), { picture: me(users.avatar), name: me(users.fullName) }),
  menuRow('channels', 'Channels', go('channelChat')),
  showIf(
    isMore(count(me(users.chatrooms)), 0),
    menuRow('rooms', 'Rooms', go('messages', 'push', pass(users, ''))),
  ),
  heading('heading', 'Conversations', { ...inset(28), y: 20 }),
  showIf(
    equals(count(chats), 0),
    emptyNotice(
      images.emptyMessages,
      'No conversations',
      button('start', inset(48, 80), 'Start a chat', startChat),
    ),
  ),
  lower(
    4,
    list(
      'conversations',
      inset(192),
      listed(chats, { sort: descending(conversations.updatedAt) }),
      [otherParticipants],
    ),
  ),
]);

/** The user's conversations, the latest first, and the ways to channels and rooms. */
export const directChats = screen('directChats', {
  header: [backBar('Chats', { icon: 'add', action: startChat, accessibilityLabel: 'New chat' })],
  body: stack(84, 0, [guestCard('Log in to write to other people.'), showIf(isSignedIn, inbox)]),
  footer: [socialTabs(toHub)],
});
