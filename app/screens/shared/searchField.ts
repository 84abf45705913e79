import { icon } from '../../builder/library';
import { at, input, section, type Box, type Part } from '../../builder/parts';
import { colors } from '../../builder/theme';

/** An input for a search that runs while the user types; `typed(name)` reads it. */
export const searchField = (name: string, box: Box, placeholder: string): Part =>
  section('searchField', box, { backgroundColor: colors.surface, borderRadius: box.height / 2 }, [
    icon('icon', at(12, (box.height - 24) / 2, 24, 24), 'search', undefined, {
      iconColor: colors.muted,
    }),
    input(name, at(36, 0, box.width - 36, box.height), {
      placeholder,
      placeholderColor: colors.muted,
      backgroundColor: 'transparent',
      borderWidth: 0,
      padding: 8,
    }),
  ]);
