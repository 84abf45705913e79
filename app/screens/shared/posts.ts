import { go, pass, type Step, type Tap } from '../../builder/actions';
import { isFalse } from '../../builder/conditions';
import { imageList } from '../../builder/libraryLists';
import { among, descending, listed } from '../../builder/lists';
import { inset, type Part } from '../../builder/parts';
import { me, row, type Read, type Test } from '../../builder/values';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';

/** Opens a post's page for its author too: its options follow and report that person. */
export const openPost = (read = row): Step =>
  go('postPage', 'push', pass(users, read(post.author)));

/** Holds for the posts that the user has not hidden. */
export const isNotHidden: Test = isFalse(among(me(users.hiddenPosts), row(post)));

/** Posts from the newest on, page by page. */
export const newestFirst = (posts: Read): Read =>
  listed(posts, { sort: descending(post.createdAt), paged: true });

interface PostGridSettings {
  posts: Read;
  onPress: Tap;
  rounding?: number;
  emptyText?: string;
}

/** The pictures of posts, three in a row. */
export const postGrid = ({ posts, ...settings }: PostGridSettings): Part =>
  imageList('posts', inset(362, 14), {
    items: posts,
    image: row(post.image),
    columnCount: 3,
    ...settings,
  });
