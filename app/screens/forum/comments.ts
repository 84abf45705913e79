/*
 * Builds the comment list under a forum post and the bar that adds to it. Both take the post from
 * the route: the list reads its comments, and the bar stores that post on the new one. They also
 * meet in the MESSAGE field, which a tap on Reply fills with the author's name. A reply is
 * therefore an ordinary comment that begins with a name, with no link to the comment it answers.
 */
import { fillIn, set } from '../../builder/actions';
import { icon } from '../../builder/library';
import { count, descending, listed } from '../../builder/lists';
import {
  at,
  group,
  inset,
  label,
  line,
  list,
  section,
  showIf,
  type Part,
} from '../../builder/parts';
import { colors, fonts } from '../../builder/theme';
import { commas, formatted, me, now, route, row, typed } from '../../builder/values';
import { forumComments, forumPost } from '../../definition/tables/forum';
import { users } from '../../definition/tables/users';
import { isSignedIn } from '../shared/guestCard';
import { MESSAGE, messageBar } from '../shared/messageBar';
import { textLink } from '../shared/texts';

/**
 * Steps from the comment in the row to its author's full name; the name label and the reply text
 * share it.
 */
const commenter = row(forumComments.author, users.fullName);
const small = { iconSize: 15, iconColor: colors.muted };
/**
 * Starts 4 after the likes, which are 92 wide, and ends at 96 + 64 = 160, the width of the foot.
 * Both forms of Reply use it, so the rows look alike on either screen.
 */
const replyPlace = at(96, 0, 64, 44);

/**
 * Shows how many users are in likedBy. The heart has no action here.
 */
const likes = section('likes', at(0, 0, 92, 44), { variableHeight: false }, [
  icon('heart', at(0, 14, 16, 16), 'favorite-border', undefined, small),
  label(
    'count',
    at(22, 13, 70, 18),
    ['Likes (', commas(count(row(forumComments.likedBy))), ')'],
    fonts.caption,
  ),
]);

/**
 * The caller supplies the reply part, the one thing in which the two lists differ. The foot ends
 * at 50 + 44 = 94, within the row height of 95.
 */
const commentList = (reply: Part): Part =>
  list(
    'comments',
    inset(95),
    listed(route(forumPost.comments), { sort: descending(forumComments.time), paged: true }),
    [
      line('divider', at(0, 0, 358, 1)),
      label('name', at(0, 10, 190, 21), commenter, { ...fonts.strong, maxLines: 1 }),
      label(
        'date',
        at(194, 12, 140, 18),
        ['Date: ', formatted(row(forumComments.time), 'relativeDate')],
        {
          ...fonts.caption,
          textAlignment: 'right',
          maxLines: 1,
        },
      ),
      icon('more', at(342, 13, 16, 16), 'more-vert', undefined, small),
      label('text', at(0, 33, 358, 17), row(forumComments.content), fonts.body),
      group('foot', at(0, 50, 160, 44), [likes, reply]),
    ],
  );

const address = fillIn(MESSAGE, ['@', commenter, ' ', typed(MESSAGE)]);

/** The comments on the post, the newest first. "Reply" addresses one's author in `commentBar`. */
export const comments = commentList(
  showIf(isSignedIn, textLink('reply', replyPlace, 'Reply', address, { fontSize: 13 })),
);

/** The comments on a screen where nothing can be written. */
export const commentsToRead = commentList(
  group('reply', replyPlace, [label('text', at(0, 13, 64, 18), 'Reply', fonts.caption)]),
);

/**
 * The typed text goes into content, and these writes fill in the rest. Without the post the
 * comment would not belong to the page's list, and without the time it could not be sorted there.
 */
export const commentBar = messageBar({
  placeholder: 'Write Comment...',
  table: forumComments,
  text: forumComments.content,
  writes: [
    set(forumComments.post, route(forumPost)),
    set(forumComments.author, me(users)),
    set(forumComments.time, now()),
  ],
});
