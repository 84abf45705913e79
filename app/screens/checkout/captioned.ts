import { column, inset, label, type Part } from '../../builder/parts';

/** An input under its caption, as forms have it. */
export const captioned = (caption: string, ...parts: Part[]): Part =>
  column(caption, 6, [
    label('caption', inset(20), caption, { fontSize: 14, fontWeight: '500' }),
    ...parts,
  ]);
