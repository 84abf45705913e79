import { field, form, hidden } from '../../builder/forms';
import { inset, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me } from '../../builder/values';
import { supportMessages } from '../../definition/tables/messages';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { heading } from '../shared/texts';

/** A message to the shop. Guests can send one too. */
export const support = screen('support', {
  header: [backBar('Support')],
  body: stack(92, 16, [
    heading('title', 'Contact Us'),
    form('form', inset(460), {
      does: 'new',
      table: supportMessages,
      fields: [
        field(supportMessages.name, 'Name*', { placeholder: 'Enter name...', required: true }),
        field(supportMessages.email, 'Email*', { placeholder: 'Enter email...', required: true }),
        field(supportMessages.subject, 'Subject*', {
          placeholder: 'Enter subject...',
          required: true,
        }),
        field(supportMessages.message, 'Message*', {
          placeholder: 'Enter message...',
          required: true,
          multiline: true,
        }),
      ],
      hiddenFields: [hidden(supportMessages.user, me(users))],
      submit: 'SUBMIT',
    }),
  ]),
});
