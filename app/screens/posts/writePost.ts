/*
 * Provides the sheets for adding, changing and deleting a feed post. Both forms write to the same
 * table and share the text field, but adding starts a new record while editing works on the one in
 * the route. Adding leads on to the feed, whereas saving an edit or deleting returns to where the
 * user was.
 */
import { back, go, remove } from '../../builder/actions';
import { field, form, hidden } from '../../builder/forms';
import { button } from '../../builder/library';
import { inset, stack } from '../../builder/parts';
import { me, route } from '../../builder/values';
import { colors } from '../../builder/theme';
import { feedPosts } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import { guestCard } from '../shared/guestCard';
import { sheet } from '../shared/overlays';

const text = field(feedPosts.text, 'Text', { placeholder: 'Enter text...', required: true });
/**
 * Adding a post demands an image; an edit can be submitted with this field left empty.
 */
const picture = (required: boolean) =>
  field(feedPosts.image, 'Image', { placeholder: 'Enter image...', required });

/**
 * The author is not asked for but filled in from the signed-in user through a hidden field.
 */
export const newPost = sheet('newPost', {
  title: 'New Post',
  parts: stack(16, 16, [
    guestCard('Log in or create an account to post.'),
    form('form', inset(380), {
      does: 'new',
      table: feedPosts,
      fields: [text, picture(true)],
      hiddenFields: [hidden(feedPosts.author, me(users))],
      submit: 'POST',
      then: go('socialFeed', 'float_down'),
    }),
  ]),
});

/**
 * No author field is listed, so an edit does not set one. Deletion removes the record first and
 * then goes back, since the sheet has nothing left to show.
 */
export const editPost = sheet('editPost', {
  needs: [feedPosts],
  title: 'Edit Post',
  parts: stack(16, 8, [
    form('form', inset(380), {
      does: route(feedPosts),
      table: feedPosts,
      fields: [text, picture(false)],
      submit: 'UPDATE POST',
      then: back(),
    }),
    button('delete', inset(48), 'Delete post', [remove(route(feedPosts)), back()], {
      type: 'text',
      primaryColor: colors.error,
    }),
  ]),
});
