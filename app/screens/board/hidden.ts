/*
 * Makes two moderator pages with one builder, hiddenList, which takes the title, the filters, the
 * records and the card of each. The builder shows either a notice or the list, depending on the
 * user's isAdmin. The search fields and the topic choice act on the records through their keys,
 * not through the builder. Showing an entry again sets isHidden to false, so it no longer meets
 * the filter of its page.
 */
import { go } from '../../builder/actions';
import { equals, includes, isFalse, isTrue } from '../../builder/conditions';
import { all, count, descending, listed } from '../../builder/lists';
import { column, inset, list, select, showIf, stack, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me, picked, row, typed, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { boardPosts, boardReplies, boardTopics } from '../../definition/tables/board';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { searchField } from '../shared/searchField';
import {
  control,
  countReplies,
  entryCard,
  footNote,
  isModerator,
  postOf,
  replyOf,
  showControl,
} from './entries';
import { yourself } from './yourself';

interface HiddenList {
  title: string;
  filters: Part[];
  /**
   * Pass these without paging: hiddenList counts them as they are for the empty notice and adds
   * paging only for the list.
   */
  records: Read;
  card: Part;
}

/** What moderators have hidden, for their eyes only. */
const hiddenList = (key: ScreenKey, { title, filters, records, card }: HiddenList) =>
  screen(key, {
    header: [backBar(title)],
    body: stack(84, 0, [
      showIf(
        isFalse(me(users.isAdmin)),
        emptyNotice(images.emptyPosts, 'Only moderators see this page'),
      ),
      showIf(
        isModerator,
        column('hidden', 12, [
          yourself('Moderator'),
          ...filters,
          list('entries', inset(card.box.height), listed(records, { paged: true }), [card], {
            rowMargin: 12,
          }),
          showIf(
            equals(count(records), 0),
            emptyNotice(images.emptySearch, 'Nothing hidden was found'),
          ),
        ]),
      ),
    ]),
  });

const POST_SEARCH = 'Search hidden Posts within Topic';
const post = postOf(row);
/**
 * Both conditions must hold. The key 'Topic' has to stay the same as the name of the select in the
 * filters, since picked reads the choice by it.
 */
const hiddenInTopic = all(boardPosts, {
  where: [isTrue(boardPosts.isHidden), equals(boardPosts.topic, picked('Topic', boardTopics))],
  sort: descending(boardPosts.createdAt),
});

/**
 * The search is a second step on top of hiddenInTopic. Its nested lists are alternatives, so a
 * post matches by its text or by its author's user name, while the hidden and topic conditions
 * hold for both. The card shows topic and user name in place of the date. Its reply count does not
 * go through notHidden: with 4 replies, 1 of them hidden, it says 4 where postDetail says 3.
 */
export const hiddenPosts = hiddenList('hiddenPosts', {
  title: 'Hidden posts',
  filters: [
    searchField(POST_SEARCH, inset(44), 'Search hidden posts...'),
    select('Topic', inset(48), {
      label: 'Topic',
      options: all(boardTopics),
      labels: boardTopics.name,
      placeholder: 'All topics',
    }),
  ],
  records: listed(hiddenInTopic, {
    where: [
      [includes(boardPosts.text, typed(POST_SEARCH))],
      [includes(post.author(users.username), typed(POST_SEARCH))],
    ],
  }),
  card: entryCard(post, {
    corner: showControl(post),
    // Not everybody has a user name.
    detail: [row(boardPosts.topic, boardTopics.name), '\u00a0 \u00a0', post.author(users.username)],
    foot: [footNote(countReplies(row(boardPosts.replies)), go('postDetail'))],
    open: go('postDetail'),
  }),
});

const REPLY_SEARCH = 'Search hidden Replies';
const reply = replyOf(row);

/**
 * Here the search looks at the author's full name, which is also what the card shows. No open is
 * passed, so the text and the picture carry no tap.
 */
export const hiddenReplies = hiddenList('hiddenReplies', {
  title: 'Hidden replies',
  filters: [searchField(REPLY_SEARCH, inset(44), 'Search hidden replies...')],
  records: listed(all(boardReplies, { where: isTrue(boardReplies.isHidden) }), {
    where: [
      [includes(boardReplies.text, typed(REPLY_SEARCH))],
      [includes(reply.author(users.fullName), typed(REPLY_SEARCH))],
    ],
    sort: descending(boardReplies.createdAt),
  }),
  card: entryCard(reply, {
    corner: showControl(reply),
    foot: [control(0, 'delete', 'Delete reply', go('deleteReply', 'modal'))],
  }),
});
