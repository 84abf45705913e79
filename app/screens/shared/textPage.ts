import { back } from '../../builder/actions';
import { appBar } from '../../builder/library';
import { inset, label, lower } from '../../builder/parts';
import { screen, type Screen } from '../../builder/screen';
import { fonts } from '../../builder/theme';
import type { ScreenKey } from '../ids';

/** A page with one long text. */
export const textPage = (key: ScreenKey, title: string, text: string): Screen =>
  screen(key, {
    header: [appBar('appBar', { title, left: { icon: 'arrow-back-ios', action: back() } })],
    body: [lower(88, label('text', inset(1000), text, fonts.body))],
  });
