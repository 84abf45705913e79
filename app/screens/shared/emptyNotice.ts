import { at, column, image, inset, label, type Part } from '../../builder/parts';
import { centred, fonts } from '../../builder/theme';
import type { Content } from '../../builder/values';

/** Stands where a list has nothing to show: a picture, a line, and what can be done about it. */
export const emptyNotice = (picture: string, text: Content, ...more: Part[]): Part =>
  column('empty', 16, [
    image('picture', at(95, 32, 200, 200), picture, { imageResize: 'contain' }),
    label('text', inset(26), text, { ...fonts.title, ...centred }),
    ...more,
  ]);
