import type { Tap } from '../../builder/actions';
import { button, icon } from '../../builder/library';
import { at, fitContent, group, inset, section, type Part } from '../../builder/parts';
import { cardStyle, colors } from '../../builder/theme';

interface ChoiceSettings {
  color?: string;
  /** What a tap beside the button does, if it is not the same. */
  onCard?: Tap;
}

/** An icon and a button on a card, all of which takes the tap. It is placed by what holds it. */
export const choice = (
  iconName: string,
  text: string,
  tap: Tap,
  { color = '@primary', onCard = tap }: ChoiceSettings = {},
): Part => {
  const look = { type: 'text', upperCase: false, primaryColor: color } as const;
  return section(
    text,
    at(0, 0, 358, 56),
    cardStyle,
    [
      icon('icon', at(16, 16, 24, 24), iconName, undefined, { iconColor: color }),
      fitContent('LEFT', button('button', at(48, 4, 294, 48), text, tap, look)),
    ],
    onCard,
  );
};

/** A choice that cannot be taken back, in a row of its own. */
export const graveChoice = (iconName: string, text: string, tap: Tap, onCard?: Tap): Part =>
  group('grave', inset(56), [choice(iconName, text, tap, { color: colors.error, onCard })]);
