/*
 * Shows forum posts, either from the whole forum or from one category. A tap on a category chip
 * leads from forum to forumCategoryPosts, which reads the category from the route. Both screens
 * share the header, the way posts are listed and the footer with its button for writing, so a
 * change to one of these shows on both.
 */
import { go } from '../../builder/actions';
import { equals } from '../../builder/conditions';
import { actionButton } from '../../builder/library';
import { chipList } from '../../builder/libraryLists';
import { all, ascending, count, descending, listed } from '../../builder/lists';
import { at, showIf, stack, wide, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { route, row, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { forumCategories, forumPost } from '../../definition/tables/forum';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { forumPostCards } from '../shared/forum';
import { heading } from '../shared/texts';
import { socialTabs, type Tabs } from '../shared/socialTabs';

/**
 * Search opens without a transition; the account icon leads to the user's own profile.
 */
const header = [
  backBar(
    'Forum',
    { icon: 'search', action: go('forumPostSearch', 'none') },
    { icon: 'account-circle', action: go('myProfile'), accessibilityLabel: 'My profile' },
  ),
];

/**
 * Returns two parts, the cards and a notice that shows when the count is 0, which the callers
 * spread into their stacks. It takes unsorted records and puts the newest first by createdAt.
 */
const posts = (records: Read): Part[] => [
  forumPostCards('posts', listed(records, { sort: descending(forumPost.createdAt), paged: true })),
  showIf(equals(count(records), 0), emptyNotice(images.emptyPosts, 'No posts yet')),
];

/**
 * Floats the write button above the tab bar. Without an argument the tabs keep their own defaults,
 * as on forum.
 */
const footer = (tabs?: Tabs) =>
  stack(0, 16, [
    actionButton('write', at(318, 0, 56, 56), 'border-color', go('createForumPost')),
    socialTabs(tabs),
  ]);

/** The forum's categories, and all of its posts. */
export const forum = screen('forum', {
  header,
  body: stack(80, 12, [
    chipList('categories', wide(44), {
      records: all(forumCategories, { sort: ascending(forumCategories.id) }),
      title: row(forumCategories.name),
      onPress: go('forumCategoryPosts', 'none'),
    }),
    ...posts(all(forumPost)),
  ]),
  footer: footer(),
});

/**
 * The posts come through the category's own posts field, so no filter on the category is needed
 * here.
 */
export const forumCategoryPosts = screen('forumCategoryPosts', {
  needs: [forumCategories],
  header,
  body: stack(88, 16, [
    heading('category', route(forumCategories.name)),
    ...posts(route(forumCategories.posts)),
  ]),
  footer: footer({ cart: go('usersCartTab', 'none') }),
});
