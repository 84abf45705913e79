/*
 * Shows the post of the route, its replies that are not hidden, and a bar to write another. The
 * creation date of the post decides between two states: thread and reply bar together, or a notice
 * alone. Post and replies go through the same card and control helpers and differ in where their
 * values are read from.
 */
import { back, go, set } from '../../builder/actions';
import { isEmpty, isNotEmpty } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { ascending, listed } from '../../builder/lists';
import {
  at,
  column,
  group,
  inset,
  label,
  list,
  lower,
  onlyOn,
  section,
  showIf,
  stack,
  wide,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, fonts } from '../../builder/theme';
import { me, route, row } from '../../builder/values';
import { images } from '../../definition/images';
import { boardPosts, boardReplies } from '../../definition/tables/board';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { messageBar } from '../shared/messageBar';
import { textLink } from '../shared/texts';
import {
  authorControls,
  countReplies,
  entryCard,
  footNote,
  hideControl,
  moderatorControls,
  notHidden,
  postOf,
  replyOf,
} from './entries';
import { yourself } from './yourself';

/**
 * The post is read from the route and each reply from its list row; both have the shape of an
 * Entry.
 */
const [post, reply] = [postOf(route), replyOf(row)];
/**
 * The list and the count under the post both use this, so the number agrees with the cards.
 */
const replies = notHidden(route(boardPosts.replies));
/**
 * The creation date serves as the test because the text or the image may be empty on a post that
 * exists.
 */
const isThere = isNotEmpty(route(boardPosts.createdAt));

/**
 * Wide screens only. The body holds an empty section of the same height, 44, for the same devices,
 * so that the thread starts below this row; change both together.
 */
const breadcrumbs = section('breadcrumbs', wide(44), { backgroundColor: '@background' }, [
  textLink('topics', at(16, 0, 72, 44), 'All Topics', go('allTopics', 'none')),
  icon('first', at(88, 10, 24, 24), 'chevron-right'),
  textLink('posts', at(116, 0, 84, 44), 'Topic Posts', back()),
  icon('second', at(200, 10, 24, 24), 'chevron-right'),
  section('here', at(228, 8, 96, 28), { backgroundColor: '#00a89826', borderRadius: 6 }, [
    label('text', at(0, 4, 96, 20), 'Post Detail', {
      ...fonts.note,
      ...centred,
      color: '@primary',
    }),
  ]),
]);

/**
 * Hiding the post also goes back, since the post is the subject of this page. The author and
 * moderator controls share one place, but their conditions on the e-mail address exclude each
 * other.
 */
const postCard = entryCard(post, {
  corner: hideControl(post, back()),
  foot: [footNote(countReplies(replies)), authorControls(post), moderatorControls(post)],
});

/**
 * Hiding a reply stays on the page; the reply then fails the filter in replies.
 */
const replyCard = entryCard(reply, {
  corner: hideControl(reply),
  foot: [authorControls(reply), moderatorControls(reply)],
});

const thread = column('thread', 12, [
  group('post', inset(postCard.box.height), [postCard]),
  list(
    'replies',
    inset(replyCard.box.height),
    listed(replies, { sort: ascending(boardReplies.createdAt) }),
    [replyCard],
    { rowMargin: 8 },
  ),
  yourself('Write a reply below'),
]);

/**
 * The author and the post are set here, so the writer supplies just text and picture.
 */
const replyBar = messageBar({
  placeholder: 'Enter reply text...',
  table: boardReplies,
  text: boardReplies.text,
  picture: boardReplies.image,
  writes: [set(boardReplies.author, me(users)), set(boardReplies.post, route(boardPosts))],
});

/** A post of the board with its replies, the oldest first. */
export const postDetail = screen('postDetail', {
  needs: [boardPosts],
  avoidKeyboard: true,
  header: [backBar('Post Detail'), onlyOn(['tablet', 'desktop'], lower(76, breadcrumbs))],
  body: stack(84, 0, [
    onlyOn(['tablet', 'desktop'], section('underBreadcrumbs', wide(44), {})),
    showIf(isThere, thread),
    showIf(
      isEmpty(route(boardPosts.createdAt)),
      emptyNotice(images.emptyPosts, 'This post is not available.'),
    ),
  ]),
  footer: [showIf(isThere, replyBar)],
});
