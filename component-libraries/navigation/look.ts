import type { LayoutGuides } from '../../lib/data/context';
import type { TextAttributes } from '../../lib/types';

/** The styles of a group's texts, by the name of the text. */
export type TextStyles<Name extends string> = Partial<Record<Name, TextAttributes>>;

/** The colours of whatever a screen has given none. */
export const plain = {
  ground: '#ffffff',
  ink: '#212121',
  faint: '#616161',
  line: '#e0e0e0',
  fill: '#eeeeee',
  hover: 'rgba(0, 0, 0, 0.04)',
};

export const NO_INSETS: LayoutGuides = { top: 0, bottom: 0 };

/** How far a bar's ground reaches above the status bar, wherever its screen has placed it. */
export const OVERHANG = 20;
