/*
 * Lists the board's topics, filtered by what is typed in the search field and sorted by their last
 * update. A tap on a card leads to topicPosts2, while moderators also get edit and delete icons on
 * it. The empty notice counts the same filtered topics that the list draws.
 */
import { go } from '../../builder/actions';
import { equals, includes, isFalse } from '../../builder/conditions';
import { form, hidden } from '../../builder/forms';
import { all, count, descending, listed } from '../../builder/lists';
import {
  at,
  column,
  group,
  inset,
  label,
  list,
  lower,
  section,
  showIf,
  stack,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, fonts } from '../../builder/theme';
import { commas, me, row, typed } from '../../builder/values';
import { images } from '../../definition/images';
import { boardPosts, boardTopics } from '../../definition/tables/board';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { menuRow } from '../shared/menuRow';
import { searchField } from '../shared/searchField';
import { heading } from '../shared/texts';
import { control, isModerator } from './entries';
import { topicName } from './sheets';
import { yourself } from './yourself';

/**
 * This key ties the search field to typed, which reads its text; both must use the same one.
 */
const SEARCH = 'Search Topics 2';
/**
 * Sorting and paging are left to the list, so that the notice can count the plain result.
 */
const topics = all(boardTopics, { where: includes(boardTopics.name, typed(SEARCH)) });
/**
 * Hidden posts are left out to match what topicPosts2 shows: of 5 posts with 2 hidden, the card
 * counts 3.
 */
const posts = listed(row(boardTopics.posts), { where: isFalse(boardPosts.isHidden) });

/**
 * The controls stand after the tappable group, not inside it, so they keep taps of their own.
 * Position 1 starts at 310 - 44 = 266, just right of the labels, which end at 16 + 246 = 262.
 * Lowering the 44 high icons by 14 centres them in the card: 14 + 44 + 14 = 72.
 */
const topic = section('card', at(0, 0, 358, 72), cardStyle, [
  group(
    'open',
    at(0, 0, 358, 72),
    [
      label('name', at(16, 14, 246, 22), row(boardTopics.name), {
        ...fonts.strong,
        fontSize: 16,
        fontWeight: '500',
      }),
      label('posts', at(16, 40, 246, 18), commas(count(posts), 'Posts', 'Post'), fonts.caption),
    ],
    go('topicPosts2'),
  ),
  showIf(isModerator, lower(14, control(1, 'edit', 'Edit topic', go('editTopic', 'modal')))),
  showIf(
    isModerator,
    lower(14, control(0, 'delete-outline', 'Delete topic', go('deleteTopic', 'modal'))),
  ),
]);

/**
 * The form asks for the name alone and fills in the current user as creator through a hidden
 * field.
 */
const moderation = column('moderation', 0, [
  menuRow('hiddenPosts', 'Hidden posts', go('hiddenPosts')),
  menuRow('hiddenReplies', 'Hidden replies', go('hiddenReplies')),
  lower(20, heading('title', 'New topic')),
  lower(
    8,
    form('newTopic', inset(160), {
      does: 'new',
      table: boardTopics,
      fields: [topicName],
      hiddenFields: [hidden(boardTopics.creator, me(users))],
      submit: 'SAVE',
    }),
  ),
]);

/** The topics of the discussion board; under them, what its moderators can do. */
export const allTopics = screen('allTopics', {
  header: [backBar('All Topics')],
  body: stack(84, 12, [
    yourself('Your posts', go('topicPosts')),
    searchField(SEARCH, inset(44), 'Search topics...'),
    list(
      'topics',
      inset(72),
      listed(topics, { sort: descending(boardTopics.updatedAt), paged: true }),
      [topic],
      { rowMargin: 8 },
    ),
    showIf(equals(count(topics), 0), emptyNotice(images.emptySearch, 'No topics found')),
    showIf(isModerator, moderation),
  ]),
});
