import type { Tap } from '../../builder/actions';
import { icon } from '../../builder/library';
import { at, group, inset, label, line, wide, type Part } from '../../builder/parts';
import { colors, fonts } from '../../builder/theme';

/** A row that leads on. Further parts stand between its text and its arrow. */
export const menuRow = (name: string, text: string, tap: Tap, ...more: Part[]): Part =>
  group(
    name,
    inset(52),
    [
      label('text', at(0, 15, 260, 22), text, fonts.row),
      ...more,
      icon('arrow', at(334, 14, 24, 24), 'chevron-right', undefined, { iconColor: colors.muted }),
      line('divider', at(0, 51, 358, 1)),
    ],
    tap,
  );

/** One choice in a list of options, after its icon. */
export const optionRow = (iconName: string, text: string, tap: Tap, color = '@primary'): Part =>
  group(
    text,
    wide(52),
    [
      icon('icon', at(16, 14, 24, 24), iconName, undefined, { iconColor: color }),
      label('text', at(56, 15, 318, 22), text, { ...fonts.row, color }),
    ],
    tap,
  );
