/*
 * Shows the whole terms text as one label of height 4000, moved down by 88 under the header bar.
 */
import { inset, label, lower } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { fonts } from '../../builder/theme';
import { backBar } from '../shared/bars';
import { terms } from './terms';

export const termsOfUse = screen('termsOfUse', {
  header: [backBar('Korve | Terms of Use')],
  body: [lower(88, label('terms', inset(4000), terms, fonts.body))],
});
