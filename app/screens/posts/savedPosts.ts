/*
 * Shows the signed-in user's saved posts as a grid, with a card for guests above it and a notice
 * when there are none. Grid and notice read the same list, so they agree on whether it is empty.
 */
import { go } from '../../builder/actions';
import { equals } from '../../builder/conditions';
import { count, descending, listed } from '../../builder/lists';
import { showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me } from '../../builder/values';
import { images } from '../../definition/images';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { guestCard } from '../shared/guestCard';
import { postGrid } from '../shared/posts';

const saved = me(users.savedPosts);

/**
 * The order follows each post's updatedAt, not the moment it was saved, so a post that has just
 * been updated moves to the top.
 */
export const savedPosts = screen('savedPosts', {
  header: [backBar('Saved Posts')],
  body: stack(84, 0, [
    guestCard('Log in to see the posts that you have saved.'),
    postGrid({
      posts: listed(saved, { sort: descending(post.updatedAt), paged: true }),
      onPress: go('postModal', 'modal'),
    }),
    showIf(
      equals(count(saved), 0),
      emptyNotice(images.emptyPosts, 'Your saved post list is empty'),
    ),
  ]),
});
