import { inset, label } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { backBar } from '../shared/bars';
import { terms } from './terms';

export const termsOfUse = screen('termsOfUse', {
  header: [backBar('Korve | Terms of Use')],
  body: [label('terms', { ...inset(4000), y: 92 }, terms, { fontSize: 15 })],
});
