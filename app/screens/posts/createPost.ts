/*
 * Builds the screen on which a user writes a social post and links products to it. The form
 * creates the post from the caption, the image and the hidden author. The product selects stand
 * outside the form, so their picks are linked in a second step, once the new record exists; `then`
 * must therefore update `created(post)` before it goes back.
 */
import { back, link, update } from '../../builder/actions';
import { field, form, hidden } from '../../builder/forms';
import { all, ascending } from '../../builder/lists';
import { column, inset, label, select, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, fonts } from '../../builder/theme';
import { created, me, picked } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { guestCard } from '../shared/guestCard';
import { textLink } from '../shared/texts';

/**
 * Pairs each relation with the name of its select, from 'Tag 1' for index 0 to 'Tag 4' for index
 * 3. The selects and the later links both run over this array, so a pick lands in the relation it
 * was made for.
 */
const tags = [
  post.linkedProducts1,
  post.linkedProducts2,
  post.linkedProducts3,
  post.linkedProducts4,
].map((relation, index) => ({ relation, name: `Tag ${index + 1}` }));

/**
 * One read, sorted by name, that the four selects share.
 */
const options = all(product, { sort: ascending(product.name) });

/** A picture with its caption, and up to four of the shop's products that are in it. */
export const createPost = screen('createPost', {
  header: [backBar('Create post')],
  body: stack(88, 16, [
    guestCard('Log in or create an account to post.'),
    column('products', 8, [
      label('title', inset(20), 'Link product', {
        ...fonts.note,
        fontWeight: '500',
        color: '@text',
      }),
      ...tags.map(({ name, relation }) =>
        select(name, inset(48), { label: relation.name, options, labels: product.name }),
      ),
    ]),
    form('form', inset(380), {
      does: 'new',
      table: post,
      fields: [
        field(post.caption, 'Caption', { placeholder: 'Enter caption...', required: true }),
        field(post.image, 'Image', { placeholder: 'Enter image...', required: true }),
      ],
      hiddenFields: [hidden(post.author, me(users))],
      submit: 'CREATE POST',
      then: [
        update(
          created(post),
          ...tags.map(({ name, relation }) => link(relation, picked(name, product))),
        ),
        back(),
      ],
    }),
    textLink('back', inset(44), 'Go back', back(), centred),
  ]),
});
