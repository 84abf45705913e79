import { icon } from '../../builder/library';
import { at, group, input, type Box, type Part } from '../../builder/parts';
import { colors } from '../../builder/theme';

/** An input for a search that runs while the user types; `typed(name)` reads it. */
export const searchField = (name: string, box: Box, placeholder: string): Part =>
  group('searchField', box, [
    input(name, at(0, 0, box.width, box.height), {
      placeholder,
      placeholderColor: colors.muted,
      backgroundColor: colors.surface,
      borderWidth: 0,
      borderRadius: box.height / 2,
      padding: 44,
    }),
    icon('icon', at(12, (box.height - 24) / 2, 24, 24), 'search', undefined, {
      iconColor: colors.muted,
    }),
  ]);
