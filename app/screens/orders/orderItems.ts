/*
 * Puts the shared `myLines` body on a screen and hands it the step to `checkoutSummary2`.
 */
import { go } from '../../builder/actions';
import { screen } from '../../builder/screen';
import { backBar } from '../shared/bars';
import { myLines } from '../shared/myLines';

export const orderItems = screen('orderItems', {
  header: [backBar('Order Items')],
  body: myLines(go('checkoutSummary2', 'none')),
});
