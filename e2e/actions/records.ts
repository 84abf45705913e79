/*
 * Builds a screen on which users create, rename, like, save and delete their own posts. One input
 * above the list feeds both Create and Rename, while the buttons in a row act on that row's post.
 * The labels count the same links that the buttons change, so the effect of a tap can be read from
 * the screen.
 */
import { create, link, remove, set, unlink, update, type Step } from '../../app/builder/actions';
import { isMore } from '../../app/builder/conditions';
import { button } from '../../app/builder/library';
import { count, descending, listed } from '../../app/builder/lists';
import { at, inset, input, label, list, showIf, stack, wide } from '../../app/builder/parts';
import { screen } from '../../app/builder/screen';
import { commas, me, row, typed } from '../../app/builder/values';
import { post } from '../../app/definition/tables/social';
import { users } from '../../app/definition/tables/users';
import { actionTypes } from '../../lib/platformConstants';

/**
 * The input stands outside the list, so each row's Rename reads this same text.
 */
const text = typed('text');
const mine = listed(me(users.posts), { sort: descending(post.createdAt) });

/**
 * Saves or forgets a post by linking two records directly, where Like and Unlike go through an
 * update. The field belongs to the users table, so the user has to be `object1` and the post
 * `object2`; the type admits just the two steps that take these options.
 */
const associate = (
  step: typeof actionTypes.CREATE_ASSOCIATION | typeof actionTypes.DELETE_ASSOCIATION,
): Step => ({
  step,
  options: { object1: me(users), object2: row(post), fieldId: users.savedPosts.fieldId },
});

/**
 * Create sets the author to the current user, which is what brings the new post into the list and
 * the count. Saving shows only as a label that appears above zero saved posts.
 */
export const records = screen('home', {
  body: stack(40, 12, [
    label('count', inset(24), ['Posts: ', commas(count(me(users.posts)))]),
    showIf(isMore(count(me(users.savedPosts)), 0), label('saved', inset(24), 'Something is saved')),
    input('text', inset(48), { placeholder: 'Text' }),
    button('create', inset(48), 'Create', [
      create(post, set(post.caption, text), set(post.author, me(users))),
    ]),
    list('posts', wide(300), mine, [
      label('caption', at(16, 0, 358, 24), row(post.caption)),
      label('likes', at(16, 28, 358, 24), ['Likes: ', commas(count(row(post.likedBy)))]),
      ...stack(60, 8, [
        button('rename', inset(44), 'Rename', update(row(post), set(post.caption, text))),
        button('like', inset(44), 'Like', update(row(post), link(post.likedBy, me(users)))),
        button('unlike', inset(44), 'Unlike', update(row(post), unlink(post.likedBy, me(users)))),
        button('save', inset(44), 'Save', associate(actionTypes.CREATE_ASSOCIATION)),
        button('forget', inset(44), 'Forget', associate(actionTypes.DELETE_ASSOCIATION)),
        button('delete', inset(44), 'Delete', remove(row(post))),
      ]),
    ]),
  ]),
});
