/*
 * Defines two lists of posts that differ in their source: the user's own posts, or those of the
 * topic in the route. Both hand their records to searchable, which returns the search field, the
 * list and the empty notices to be spread into the page. Any filter on isHidden must therefore be
 * applied before that call, as topicPosts2 does.
 */
import { go, set } from '../../builder/actions';
import { equals, includes, isEmpty, isFalse, isNotEmpty } from '../../builder/conditions';
import { count, descending, listed } from '../../builder/lists';
import { column, inset, list, showIf, stack, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me, route, row, typed, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { boardPosts, boardTopics } from '../../definition/tables/board';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { guestCard } from '../shared/guestCard';
import { messageBar } from '../shared/messageBar';
import { searchField } from '../shared/searchField';
import {
  authorControls,
  countReplies,
  entryCard,
  footNote,
  hideControl,
  notHidden,
  postOf,
} from './entries';
import { yourself } from './yourself';

/**
 * Both screens use this one key for the search field and for reading what is typed.
 */
const SEARCH = 'Search Posts within Topic';
const post = postOf(row);
const open = go('postDetail');

/**
 * The same tap serves the reply count and the content of the card. Hidden replies are not counted,
 * in line with what postDetail lists. Hiding takes no further step, so the user stays on the list.
 */
const card = entryCard(post, {
  corner: hideControl(post),
  foot: [footNote(countReplies(notHidden(row(boardPosts.replies))), open), authorControls(post)],
  open,
});

/**
 * Filters the given records by the typed text and leaves everything else about them to the caller.
 */
function searchable(records: Read): Part[] {
  const posts = listed(records, { where: includes(boardPosts.text, typed(SEARCH)) });
  // Sorting and paging go into a separate value, so that the count below works on all matches.
  const newest = listed(posts, { sort: descending(boardPosts.createdAt), paged: true });
  // Which notice appears depends on the search field: no matches with nothing typed gives 'No
  // posts yet', while a topic with 5 posts and a word found in none gives 'No posts found'. The
  // two conditions cannot hold together.
  const isNone = equals(count(posts), 0);
  return [
    searchField(SEARCH, inset(44), 'Search posts...'),
    list('posts', inset(card.box.height), newest, [card], { rowMargin: 12 }),
    showIf(
      [isEmpty(typed(SEARCH)), isNone],
      column('none', 0, [emptyNotice(images.emptyPosts, 'No posts yet')]),
    ),
    showIf([isNotEmpty(typed(SEARCH)), isNone], emptyNotice(images.emptySearch, 'No posts found')),
  ];
}

/** What the user has posted in all topics, hidden or not. */
export const topicPosts = screen('topicPosts', {
  header: [backBar('Topic Posts')],
  body: stack(84, 12, [
    guestCard('Log in to see what you have posted.'),
    yourself('Your posts'),
    ...searchable(me(users.boardPosts)),
  ]),
});

/** The posts of one topic, and a bar to write one. */
export const topicPosts2 = screen('topicPosts2', {
  needs: [boardTopics],
  avoidKeyboard: true,
  header: [backBar(route(boardTopics.name))],
  body: stack(84, 12, [
    yourself('Your posts', go('topicPosts')),
    ...searchable(listed(route(boardTopics.posts), { where: isFalse(boardPosts.isHidden) })),
  ]),
  footer: [
    messageBar({
      placeholder: 'Enter post text...',
      table: boardPosts,
      text: boardPosts.text,
      picture: boardPosts.image,
      writes: [set(boardPosts.author, me(users)), set(boardPosts.topic, route(boardTopics))],
    }),
  ],
});
