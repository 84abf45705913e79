/*
 * Builds three variants of a room's screen and one screen that posts a picture into a room. The
 * room comes from the route, so each of them lists chatrooms among its needs. Both ways of sending
 * share the same fields and the same last step: the message is created with its sender, room and
 * time, and after that the room is updated, which raises it in lists sorted by their last change.
 */
import { create, set, update, when } from '../../builder/actions';
import { differs, equals, includes, isEmpty, isNotEmpty } from '../../builder/conditions';
import { first, listed } from '../../builder/lists';
import { imageUpload, inset, label, showIf, stack } from '../../builder/parts';
import { screen, type Screen } from '../../builder/screen';
import { centred, fonts } from '../../builder/theme';
import {
  created,
  formatted,
  me,
  now,
  route,
  row,
  typed,
  uploaded,
  type Test,
} from '../../builder/values';
import { chatroomMessages, chatrooms } from '../../definition/tables/messages';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { MESSAGE, messageBar, sendBar } from '../shared/messageBar';
import { nameOf } from '../shared/people';
import { note } from '../shared/texts';
import { inOrder, messageList, otherBubble, ownBubble } from './bubbles';

/**
 * Spread into the message by both the bar and the picture screen, so a field added here reaches
 * both. The time set here does not order the bubbles, which go by createdAt.
 */
const envelope = [
  set(chatroomMessages.sender, me(users)),
  set(chatroomMessages.chatroom, route(chatrooms)),
  set(chatroomMessages.time, now()),
];

/** A change without fields moves the room to the top of its lists. */
const moveUp = update(route(chatrooms));

/**
 * People are told apart by email in these rooms, not by id as in the other chats. Both bubbles
 * must compare the same field, or a message could appear twice or not at all.
 */
const senderEmail = row(chatroomMessages.sender, users.email);
const message = {
  text: row(chatroomMessages.text),
  picture: row(chatroomMessages.image),
  time: formatted(row(chatroomMessages.createdAt), 'relativeDate'),
};

/**
 * Without a condition the whole room is listed. A condition reaches the list and also the test for
 * an empty one, so in chatRoom3 "No messages" can mean that nothing contains the typed words,
 * though the room has messages.
 */
function chatRoom(key: ScreenKey, where?: Test): Screen {
  const messages = inOrder(
    listed(route(chatrooms.messages), { where, live: true }),
    chatroomMessages.createdAt,
  );
  // Only the room is required. A user in the route is optional, and the "With" label appears just
  // when one with a name has come along.
  return screen(key, {
    needs: [chatrooms],
    reverseScroll: true,
    avoidKeyboard: true,
    header: [backBar('Chat room')],
    body: stack(88, 8, [
      showIf(
        isNotEmpty(route(users.fullName)),
        label('with', inset(18), ['With ', route(users.fullName)], {
          ...fonts.caption,
          ...centred,
        }),
      ),
      showIf(
        isEmpty(first(messages, chatroomMessages.id)),
        label('none', inset(20), 'No messages', { ...fonts.note, ...centred }),
      ),
      messageList(
        messages,
        ownBubble(equals(senderEmail, me(users.email)), message),
        otherBubble(differs(senderEmail, me(users.email)), message, {
          name: nameOf(row(chatroomMessages.sender)),
          picture: row(chatroomMessages.sender, users.profilePicture),
        }),
      ),
    ]),
    footer: [
      messageBar({
        placeholder: 'Message...',
        table: chatroomMessages,
        text: chatroomMessages.text,
        writes: envelope,
        then: [moveUp],
      }),
    ],
  });
}

/** The messages of a room. The third shows only those that contain what is being typed. */
export const chatRooms = [
  chatRoom('chatRoom'),
  chatRoom('chatRoom2'),
  chatRoom('chatRoom3', includes(chatroomMessages.text, typed(MESSAGE))),
];

/**
 * The second step looks at what the first one made: without words no message is created, and the
 * room then keeps its place instead of rising for nothing.
 */
const postImage = [
  when(
    isNotEmpty(typed(MESSAGE)),
    create(
      chatroomMessages,
      set(chatroomMessages.text, typed(MESSAGE)),
      set(chatroomMessages.image, uploaded('picture')),
      ...envelope,
    ),
  ),
  when(isNotEmpty(created(chatroomMessages)), moveUp),
];

/** Sends a picture with a few words into a room, and is then ready for the next. */
export const chatImageMessage = screen('chatImageMessage', {
  needs: [chatrooms],
  header: [backBar('Post image')],
  body: stack(92, 12, [
    imageUpload('picture', inset(300)),
    sendBar('Message...', postImage),
    showIf(
      [isNotEmpty(uploaded('picture')), isEmpty(typed(MESSAGE))],
      note('hint', 'Add a few words to send your picture.'),
    ),
  ]),
});
