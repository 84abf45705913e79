/*
 * Searches the forum while sharing one typed value between the field and the query. The search
 * field writes under the SEARCH key, the filter reads the same key, and the results follow from
 * it, newest first. When nothing matches, a notice takes the place of the results. A tap on a
 * result opens the post's page.
 */
import { back, go } from '../../builder/actions';
import { equals, includes, isNotEmpty } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { all, count, descending, listed } from '../../builder/lists';
import {
  wide,
  at,
  group,
  image,
  inset,
  label,
  line,
  list,
  showIf,
  stack,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors, flushRight, fonts } from '../../builder/theme';
import { commas, formatted, row, typed } from '../../builder/values';
import { images } from '../../definition/images';
import { forumPost } from '../../definition/tables/forum';
import { emptyNotice } from '../shared/emptyNotice';
import { searchField } from '../shared/searchField';
import { socialTabs, slidingTabs } from '../shared/socialTabs';

/**
 * Names the field's value. The search field and the read below must use this same constant, or the
 * filter would not see what is typed.
 */
const SEARCH = 'Forum Post Search Bar';
const text = typed(SEARCH);
/**
 * The inner lists are alternatives: with "linen" typed, a post that has the word in its content
 * but not in its name still matches by the second. Put into one inner list, the two tests would no
 * longer be alternatives.
 */
const matching = all(forumPost, {
  where: [[includes(forumPost.name, text)], [includes(forumPost.content, text)]],
});

/**
 * Read once, for the test whether there is a picture and for the picture itself.
 */
const picture = row(forumPost.image);
/**
 * The words end at 286 and the picture takes 302 to 358; without a picture the words keep their
 * width. The divider at 92 closes a row of 93, the height given to the list.
 */
const result = [
  group('texts', at(0, 4, 286, 46), [
    label('title', at(0, 0, 286, 22), row(forumPost.name), {
      ...fonts.strong,
      fontSize: 16,
      fontWeight: '500',
    }),
    label('text', at(0, 26, 286, 20), row(forumPost.content), { ...fonts.note, maxLines: 1 }),
  ]),
  showIf(isNotEmpty(picture), image('picture', at(302, 0, 56, 56), picture, { borderRadius: 8 })),
  icon('bubble', at(0, 63, 16, 16), 'chat-bubble-outline', undefined, {
    iconSize: 15,
    iconColor: colors.muted,
  }),
  label('comments', at(22, 62, 80, 18), commas(count(row(forumPost.comments))), fonts.caption),
  label('age', at(218, 62, 140, 18), formatted(row(forumPost.createdAt), 'relativeDate'), {
    ...fonts.caption,
    ...flushRight,
  }),
  line('divider', at(0, 92, 358, 1)),
];

/** Finds forum posts by a word in their title or their text. */
export const forumPostSearch = screen('forumPostSearch', {
  body: stack(28, 16, [
    group('search', wide(48), [
      icon('back', at(4, 0, 48, 48), 'arrow-back', back(), { iconColor: '@primary' }),
      searchField(SEARCH, at(56, 2, 318, 44), 'Search post....'),
    ]),
    list(
      'results',
      inset(93),
      listed(matching, { sort: descending(forumPost.createdAt), paged: true }),
      result,
      { rowMargin: 12 },
      go('forumPostPage', 'modal'),
    ),
    showIf(equals(count(matching), 0), emptyNotice(images.emptySearch, 'No posts found')),
  ]),
  footer: [socialTabs(slidingTabs)],
});
