/*
 * Builds gallery pages for single inputs and for forms that create, update, sign up and log in.
 * The forms are bound to the shop's tables, so a page can show the stored result: the newest
 * comment below its form, or the user on the account page. Profile, sign-up and login forms all
 * lead to that account page when they are done.
 */
import { go } from '../../app/builder/actions';
import { field, form, hidden } from '../../app/builder/forms';
import { all, ascending, descending } from '../../app/builder/lists';
import {
  at,
  checkbox,
  group,
  image,
  imageUpload,
  input,
  inset,
  label,
  list,
  select,
  type Box,
  type Part,
} from '../../app/builder/parts';
import { formatted, me, picked, row, typed } from '../../app/builder/values';
import { productColors } from '../../app/definition/tables/products';
import { comments, post } from '../../app/definition/tables/social';
import { users } from '../../app/definition/tables/users';
import { objectTypes } from '../../lib/platformConstants';
import { longText, page, withAttributes } from './page';

/** An input of another type, in the look of a text field. */
const as = (type: Part['type'], name: string, box: Box, attributes: object = {}): Part => ({
  ...withAttributes(input(name, box), attributes),
  type,
});

/**
 * The date pickers and the file upload are text inputs whose type is replaced, so they keep the
 * same look. One picker is limited to the date and the other is not, which shows both kinds. The
 * label at the end repeats the typed name and the name of the picked colour, so it can be seen
 * that other parts can read an input's value.
 */
const inputs = page('productSearch', 'Inputs', [
  input('name', inset(48), { placeholder: 'A text' }),
  input('filled', inset(48), { defaultValue: [longText, '.'] }),
  group('pair', inset(48), [
    input('number', at(0, 0, 171, 48), { inputType: 'number', placeholder: 'A number' }),
    input('email', at(187, 0, 171, 48), { inputType: 'email', placeholder: 'An email address' }),
  ]),
  group('otherPair', inset(48), [
    input('phone', at(0, 0, 171, 48), { inputType: 'phone', placeholder: 'A phone number' }),
    input('capitals', at(187, 0, 171, 48), {
      inputType: 'uppercase',
      placeholder: 'A name in capitals',
    }),
  ]),
  input('notes', inset(96), { multiline: true, placeholder: 'Several lines' }),
  select('color', inset(48), {
    label: 'Color',
    options: all(productColors),
    labels: productColors.name,
  }),
  as(objectTypes.DATE_PICKER, 'day', inset(48), {
    datePickerStyle: 'dateOnly',
    accessibilityLabel: 'A day',
  }),
  as(objectTypes.DATE_PICKER, 'moment', inset(48), { accessibilityLabel: 'A moment' }),
  group('uploads', inset(120), [
    imageUpload('picture', at(0, 0, 171, 120)),
    as(objectTypes.FILE_UPLOAD, 'file', at(187, 0, 171, 120)),
  ]),
  group('bar', inset(44), [
    imageUpload('attachment', at(0, 0, 44, 44)),
    input('message', at(52, 0, 306, 44), { placeholder: 'Message...' }),
  ]),
  group('agree', inset(44), [
    checkbox('box', at(0, 10, 24, 24), 'Agree'),
    label('text', at(36, 12, 320, 20), [
      'Typed: ',
      typed('name'),
      ', ',
      picked('color', productColors.name),
    ]),
  ]),
]);

/**
 * The author is not asked for but taken from the logged-in user through a hidden field. The list
 * below sorts comments by falling id and takes one, so a comment just sent replaces the one shown.
 * Its details follow the links to the author's name and the post's caption, which shows whether
 * the links were stored along with the text.
 */
const create = page('writeReview', 'Create', [
  form('comment', inset(700), {
    does: 'new',
    table: comments,
    fields: [
      field(comments.content, 'Comment', { multiline: true, required: true }),
      field(comments.post, 'Post', {
        options: all(post, { sort: descending(post.id) }),
        labels: post.caption,
      }),
      field(comments.newProperty, 'Day'),
      field(comments.time, 'Time'),
      field(comments.image, 'Picture'),
    ],
    hiddenFields: [hidden(comments.author, me(users))],
    submit: 'Send',
  }),
  list('sent', inset(112), all(comments, { sort: descending(comments.id), limit: 1 }), [
    label('content', at(0, 0, 358, 20), row(comments.content)),
    label('details', at(0, 24, 358, 20), [
      row(comments.author, users.fullName),
      ', ',
      formatted(row(comments.newProperty), 'absoluteDatetime'),
      ', ',
      row(comments.post, post.caption),
    ]),
    image('picture', at(0, 48, 64, 64), row(comments.image), {
      accessibilityLabel: 'Sent picture',
    }),
  ]),
]);

/**
 * Passing the user's own record instead of 'new' makes the form change that record. The document
 * field is built like the others, and its type is then set to 'file'; the type must come after the
 * spread, or the field's own type would win.
 */
const update = page('editProfile', 'Update', [
  form('profile', inset(700), {
    does: me(users),
    table: users,
    fields: [
      field(users.fullName, 'Name', { required: true }),
      field(users.points, 'Points'),
      field(users.password, 'New password'),
      field(users.subscribedToNewsletter, 'Send me the newsletter'),
      field(users.profilePicture, 'Picture'),
      { ...field(users.bannerPhoto, 'Document'), type: 'file' },
    ],
    submit: 'Save',
    then: go('myAccount'),
  }),
]);

// The post of the newest comment is not among those that are offered.
const correct = page('editReply', 'Update in a row', [
  list('newest', inset(500), all(comments, { sort: descending(comments.id), limit: 1 }), [
    form('comment', at(0, 0, 358, 460), {
      does: row(comments),
      table: comments,
      fields: [
        field(comments.content, 'Comment', { multiline: true, required: true }),
        field(comments.post, 'Post', {
          options: all(post, { sort: ascending(post.id), limit: 3 }),
          labels: post.caption,
        }),
        field(comments.newProperty, 'Day'),
        field(comments.time, 'Time'),
      ],
      submit: 'Save',
    }),
    label('saved', at(0, 476, 358, 20), [
      'Saved: ',
      row(comments.content),
      ', ',
      row(comments.post, post.caption),
    ]),
  ]),
]);

/**
 * Reads name and points from the logged-in user and not from the form, so it shows what was really
 * stored after an update and who is logged in after a login.
 */
const account = page('myAccount', 'My account', [
  label('name', inset(20), me(users.fullName)),
  label('points', inset(20), ['Points: ', me(users.points)]),
]);

/**
 * Here the form creates an account and not just a record in the users table. The full name is the
 * only field that may stay empty; without email, password or consent to the licence the form is
 * not complete.
 */
const signUp = page('signUp', 'Sign up', [
  form('form', inset(400), {
    does: 'signup',
    table: users,
    fields: [
      field(users.email, 'Email', { required: true }),
      field(users.password, 'Password', { required: true }),
      field(users.fullName, 'Full Name'),
      field(users.agreedToLicence, 'I agree to the licence', { required: true }),
    ],
    submit: 'Sign up',
    then: go('myAccount'),
  }),
]);

/**
 * The second button is added to the finished form as an extra attribute. It leads to the sign-up
 * page and has no part in submitting, so it can be used while both required fields are empty.
 */
const logIn = page('welcomeLogIn', 'Log in', [
  withAttributes(
    form('form', inset(300), {
      does: 'login',
      table: users,
      fields: [
        field(users.email, 'Email', { required: true }),
        field(users.password, 'Password', { required: true }),
      ],
      submit: 'Log in',
      then: go('myAccount'),
    }),
    {
      secondaryButton: {
        enabled: true,
        text: 'Sign up instead',
        action: go('signUp'),
        borderRadius: 6,
      },
    },
  ),
]);

/**
 * Follows the order of the contents page, where each of these pages gets a line that opens it.
 */
export const forms = [inputs, create, update, correct, account, signUp, logIn];
