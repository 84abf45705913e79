import type { Tap } from '../../builder/actions';
import { at, group, inset, label, type Box, type Part, type TextStyle } from '../../builder/parts';
import { fonts } from '../../builder/theme';
import type { Content } from '../../builder/values';

/** The title above a part of a page. */
export const heading = (name: string, text: Content, box: Box = inset(28)): Part =>
  label(name, box, text, fonts.heading);

export const note = (name: string, text: Content, box: Box = inset(20)): Part =>
  label(name, box, text, fonts.note);

/** One line of text to tap. It stands in the middle of its box, which is 44 points high or more. */
export function textLink(name: string, box: Box, text: Content, tap: Tap, style: TextStyle = {}) {
  const place = at(0, (box.height - 20) / 2, box.width, 20);
  return group(name, box, [label('text', place, text, { ...fonts.link, ...style })], tap);
}
