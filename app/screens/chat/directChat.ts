/*
 * Shows the conversation in the route between the user and the person who is also in the route.
 * Messages are drawn whatever the blocks between the two; these decide the footer alone, which is
 * either the message bar or a line that says why there is none. Sending writes the message and
 * then updates the conversation, so that it rises in the inbox.
 */
import { set, update } from '../../builder/actions';
import { equals, isEmpty, isFalse, isTrue } from '../../builder/conditions';
import { among, first, listed } from '../../builder/lists';
import { at, label, section, showIf, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, colors, fonts } from '../../builder/theme';
import { formatted, me, route, row, type Test } from '../../builder/values';
import { conversationMessages, conversations } from '../../definition/tables/messages';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { messageBar } from '../shared/messageBar';
import { personRow } from '../shared/people';
import { inOrder, messageList, otherBubble, ownBubble } from './bubbles';
import { greeting } from './greeting';

const messages = inOrder(
  listed(route(conversations.messages), { live: true }),
  conversationMessages.createdAt,
);
/**
 * The second bubble asks for the person in the route, not for anyone but the user, so a message
 * from a third sender is drawn in neither bubble.
 */
const senderId = row(conversationMessages.sender, users.id);
const message = {
  text: row(conversationMessages.text),
  picture: row(conversationMessages.image),
  time: formatted(row(conversationMessages.createdAt), 'relativeDate'),
};

/**
 * The two directions of a block, each read from the list of the one who blocks. If both hold, the
 * user is told of their own block only: the other notice also requires that blockedByMe is false.
 * The four combinations thus lead to one footer each.
 */
const blockedByMe = among(me(users.blocked), route(users));
const blocksMe = among(route(users.blocked), me(users));

/**
 * The sender is needed for display too: a message without one would match neither bubble.
 */
const bar = messageBar({
  placeholder: 'Message...',
  table: conversationMessages,
  text: conversationMessages.text,
  picture: conversationMessages.image,
  writes: [
    set(conversationMessages.sender, me(users)),
    set(conversationMessages.conversation, route(conversations)),
  ],
  // A change without fields moves the conversation to the top of its lists.
  then: [update(route(conversations))],
});

/**
 * The text is 20 high and starts at 22, which leaves 22 below it and so centres it in the 64.
 */
const closed = (name: string, conditions: Test[], text: string) =>
  showIf(
    conditions,
    section(name, wide(64), { backgroundColor: colors.surface }, [
      label('text', at(16, 22, 358, 20), text, { ...fonts.note, ...centred }),
    ]),
  );

/** A conversation of two. Across a block it can still be read. */
export const directChat = screen('directChat', {
  needs: [conversations, users],
  reverseScroll: true,
  avoidKeyboard: true,
  header: [
    backBar(''),
    personRow('other', at(56, 28, 318, 40), {
      picture: route(users.avatar),
      name: route(users.fullName),
    }),
  ],
  body: stack(88, 0, [
    showIf(
      isEmpty(first(messages, conversationMessages.id)),
      greeting(me(users.avatar), 'No messages yet', ['Say hello, ', me(users.fullName), '.']),
    ),
    messageList(
      messages,
      ownBubble(equals(senderId, me(users.id)), message),
      otherBubble(equals(senderId, route(users.id)), message),
    ),
  ]),
  footer: [
    showIf([isFalse(blockedByMe), isFalse(blocksMe)], bar),
    closed('blocked', [isTrue(blockedByMe)], 'You blocked this user.'),
    closed(
      'unreachable',
      [isFalse(blockedByMe), isTrue(blocksMe)],
      'You cannot reach this person.',
    ),
  ],
});
