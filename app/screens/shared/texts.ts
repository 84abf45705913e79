import { inset, label, type Box, type Part, type TextStyle } from '../../builder/parts';
import type { Content } from '../../builder/values';

/** The title above a part of a page. */
export const heading = (
  name: string,
  text: Content,
  box: Box = inset(28),
  style: TextStyle = {},
): Part =>
  label(name, box, text, {
    fontFamily: '@heading',
    fontSize: 20,
    fontWeight: '500',
    color: '@primary',
    ...style,
  });

export const note = (name: string, text: Content, box: Box = inset(20)): Part =>
  label(name, box, text, { fontSize: 14, color: '#6b6762' });
