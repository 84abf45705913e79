/*
 * Builds the confirmation that the post report forms lead to under the key 'reportSubmitted'. Its
 * one button leads on to 'sns'.
 */
import { go } from '../../builder/actions';
import { button } from '../../builder/library';
import { inset } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { confirmation } from '../shared/confirmation';

export const reportSubmitted = screen('reportSubmitted', {
  body: confirmation(
    {
      title: 'Thank you',
      text: 'Your report has reached us. It helps to keep KORVE a good place for everybody.',
    },
    button('social', inset(48), 'BACK TO SOCIAL', go('sns', 'none')),
  ),
});
