/*
 * Lets a user write a forum post and then opens the post's page. The visible fields come from the
 * user, and the hidden ones add the author, the time and the first like. The guest card stands
 * above the form.
 */
import { go } from '../../builder/actions';
import { field, form, hidden } from '../../builder/forms';
import { all } from '../../builder/lists';
import { inset, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me, now } from '../../builder/values';
import { forumCategories, forumPost } from '../../definition/tables/forum';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { guestCard } from '../shared/guestCard';
import { socialTabs, slidingTabs, toHub } from '../shared/socialTabs';

/**
 * Category, title and caption must be filled in; the picture may be left out. The author is stored
 * in likedBy as well, so a new post starts with one like and not with none. In the footer toHub is
 * spread last, so its entries win over those of slidingTabs with the same key.
 */
export const createForumPost = screen('createForumPost', {
  header: [backBar('Create forum post')],
  body: stack(88, 16, [
    guestCard('Log in or create an account to write in the forum.'),
    form('form', inset(640), {
      does: 'new',
      table: forumPost,
      fields: [
        field(forumPost.category, 'Category*', {
          options: all(forumCategories),
          labels: forumCategories.name,
          placeholder: 'Select forum category...',
          required: true,
        }),
        field(forumPost.name, 'Title*', { placeholder: 'Enter title...', required: true }),
        field(forumPost.content, 'Caption*', {
          placeholder: 'Enter caption...',
          required: true,
          multiline: true,
        }),
        field(forumPost.image, 'Post Image', { placeholder: 'Enter post image...' }),
      ],
      hiddenFields: [
        hidden(forumPost.likedBy, me(users)),
        hidden(forumPost.author, me(users)),
        hidden(forumPost.time, now()),
      ],
      submit: 'CREATE FORUM POST',
      then: go('forumPostPage', 'none'),
    }),
  ]),
  footer: [socialTabs({ ...slidingTabs, ...toHub })],
});
