import { at, column, inset, label, type Part } from '../../builder/parts';
import { centred, fonts } from '../../builder/theme';
import type { Content, Read } from '../../builder/values';
import { portrait } from '../shared/people';

/** Stands in a chat without messages, and asks the user for the first. */
export const greeting = (picture: Read, title: Content, text: Content): Part =>
  column('greeting', 8, [
    portrait('picture', at(155, 72, 80, 80), picture),
    label('title', { ...inset(25), y: 8 }, title, { ...fonts.title, ...centred }),
    label('text', inset(20), text, { ...fonts.note, ...centred }),
  ]);
