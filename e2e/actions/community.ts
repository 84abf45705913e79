/*
 * Builds a feed of a single post, a screen of options about its author, and a list of chat rooms.
 * Hide and Block write links on the user's own record, and the feed's query filters by those same
 * links, so either one brings up the next post. More hands the author on to the options screen,
 * which reads that person from the route.
 */
import {
  back,
  create,
  go,
  link,
  pass,
  remove,
  set,
  unlink,
  update,
  when,
} from '../../app/builder/actions';
import { differs, equals, isFalse, isNotEmpty } from '../../app/builder/conditions';
import { button } from '../../app/builder/library';
import { all, among, count, descending, first, listed } from '../../app/builder/lists';
import { at, inset, input, label, list, stack, wide } from '../../app/builder/parts';
import { screen } from '../../app/builder/screen';
import { commas, me, now, route, row, typed } from '../../app/builder/values';
import { chatroomMessages, chatrooms } from '../../app/definition/tables/messages';
import { block, post } from '../../app/definition/tables/social';
import { users } from '../../app/definition/tables/users';

/**
 * The conditions apply before the limit, so one post is left as long as any qualifies. If posts
 * 12, 11 and 10 are the newest and 12 is hidden, 11 is shown.
 */
const newestWanted = all(post, {
  where: [
    differs(post.author, me(users)),
    isFalse(among(me(users.blocked), row(post.author))),
    isFalse(among(me(users.hiddenPosts), row(post))),
  ],
  sort: descending(post.createdAt),
  limit: 1,
});

/** The newest post that the user has not hidden, by somebody else who is not blocked. */
export const feed = screen('sns', {
  body: stack(40, 12, [
    list('posts', wide(140), newestWanted, [
      label('post', at(16, 0, 358, 24), [
        'Post ',
        row(post.id),
        ' by ',
        row(post.author, users.username),
      ]),
      ...stack(28, 8, [
        button('hide', inset(44), 'Hide', update(me(users), link(users.hiddenPosts, row(post)))),
        button('more', inset(44), 'More', go('postOptions', 'none', pass(users, row(post.author)))),
      ]),
    ]),
  ]),
});

/**
 * Only the user's own blocks of the person in the route, so the count is about this person, and
 * Unblock removes a record that the user made.
 */
const blocks = listed(me(users.blocksMade), { where: [equals(block.blockedUser, route(users))] });

/**
 * A block is kept twice, as a record and as a link in `users.blocked`, and both buttons change the
 * two together. Block checks the link before it sets it: the other way round, the check would find
 * the person blocked already and no record would be created.
 */
export const options = screen('postOptions', {
  body: stack(40, 12, [
    label('about', inset(24), ['About: ', route(users.username), ', post ', route(post.id), '.']),
    label('blocks', inset(24), ['Blocks: ', commas(count(blocks))]),
    button('block', inset(48), 'Block', [
      when(
        isFalse(among(me(users.blocked), route(users))),
        create(block, set(block.blockedUser, route(users))),
      ),
      update(me(users), link(users.blocked, route(users))),
    ]),
    button('unblock', inset(48), 'Unblock', [
      remove(first(blocks, block.id)),
      update(me(users), unlink(users.blocked, route(users))),
    ]),
    button('person', inset(48), 'Person only', go('postOptions', 'none', pass(post, ''))),
    button('back', inset(48), 'Back', back()),
  ]),
});

const text = typed('text');

/**
 * Each step gets the same condition, so an empty input neither creates a message nor moves the
 * room. The update names no field: it is there to renew `updatedAt`, by which the rooms are
 * sorted.
 */
const send = [
  create(
    chatroomMessages,
    set(chatroomMessages.text, text),
    set(chatroomMessages.chatroom, row(chatrooms)),
    set(chatroomMessages.time, now()),
  ),
  update(row(chatrooms)),
].map((step) => when(isNotEmpty(text), step));

/** The room with the newest message stands first. */
export const rooms = screen('messages', {
  body: stack(40, 12, [
    list(
      'rooms',
      wide(80),
      listed(me(users.chatrooms), { sort: descending(chatrooms.updatedAt) }),
      [
        label('room', inset(24), [
          'Room ',
          row(chatrooms.id),
          ': ',
          commas(count(row(chatrooms.messages))),
        ]),
        input('text', at(16, 28, 250, 44), { placeholder: 'Text' }),
        button('send', at(274, 28, 100, 44), 'Send', send),
      ],
      {},
      go('sns', 'none'),
    ),
  ]),
});
