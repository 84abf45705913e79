import { inset, label, lower } from '../../builder/parts';
import { screen, type Screen } from '../../builder/screen';
import { fonts } from '../../builder/theme';
import type { ScreenKey } from '../ids';
import { backBar } from './bars';

/** A page with one long text. */
export const textPage = (key: ScreenKey, title: string, text: string): Screen =>
  screen(key, {
    header: [backBar(title)],
    body: [lower(88, label('text', inset(1000), text, fonts.body))],
  });
