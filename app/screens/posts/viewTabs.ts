import type { Tap } from '../../builder/actions';
import { at, group, label, line, section, wide, type Part } from '../../builder/parts';
import { centred, fonts } from '../../builder/theme';

export interface View {
  text: string;
  width: number;
  tap: Tap;
}

/** Words side by side that lead to other views of the same posts. The shown one is underlined. */
export function viewTabs(views: View[], shown: string): Part {
  let end = 0;
  const tabs = views.map(({ text, width, tap }) => {
    const box = at(end, 0, width, 44);
    end += width;
    const word = (color: string) =>
      label('text', at(0, 12, width, 20), text, {
        ...fonts.note,
        ...centred,
        fontWeight: '500',
        maxLines: 1,
        color,
      });
    if (text !== shown) return group(text, box, [word(fonts.note.color)], tap);
    const mark = section('mark', at(0, 42, width, 2), { backgroundColor: '@primary' });
    return group(text, box, [word('@primary'), mark]);
  });
  return section('views', { ...wide(44), y: 76 }, { backgroundColor: '@background' }, [
    line('divider', at(0, 43, 390, 1)),
    ...tabs,
  ]);
}

/** Where the body of a screen with these tabs begins. */
export const BELOW_VIEWS = 132;
