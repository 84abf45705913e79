import { useState } from 'react';
import type { Action, EditableValue } from '../props';
import { getIconLabel } from '../shared/getIconLabel';
import { IconButton } from './IconButton';

export interface IconToggleProps {
  /** Whether the toggle is on; without it the toggle remembers its own state. */
  input?: EditableValue<boolean>;
  activeIcon?: string;
  inactiveIcon?: string;
  activeColor?: string;
  inactiveColor?: string;
  toggleSize?: number;
  activeActions?: Action | null;
  inactiveActions?: Action | null;
  clickActions?: Action | null;
  /** What the toggle acts on, such as a product's name. */
  subject?: string;
  accessibilityLabel?: string;
  onPicture?: boolean;
}

/** An icon with an on and an off state. */
export function IconToggle(props: IconToggleProps) {
  const { activeIcon, inactiveIcon, activeColor, inactiveColor, subject, onPicture } = props;
  const { on, flip } = useToggle(props);
  const label = props.accessibilityLabel || getIconLabel(activeIcon);
  return (
    <IconButton
      name={on ? activeIcon : inactiveIcon}
      size={props.toggleSize}
      color={on ? activeColor : inactiveColor}
      action={flip}
      role="switch"
      checked={on}
      label={subject ? `${label} ${subject}` : label}
      onPicture={onPicture}
    />
  );
}

/** Shows a tap at once, and takes it back when it could not be saved. */
function useToggle({ input, activeActions, inactiveActions, clickActions }: IconToggleProps) {
  const stored = Boolean(input?.value);
  const [state, setState] = useState({ stored, on: stored });
  // What is stored wins as soon as it changes.
  if (state.stored !== stored) setState({ stored, on: stored });

  const flip: Action = async () => {
    const on = !state.on;
    const show = (next: boolean) => setState((last) => ({ ...last, on: next }));
    show(on);
    const steps = [() => input?.onChange(on), on ? activeActions : inactiveActions, clickActions];
    for (const step of steps) {
      const result = await step?.();
      if (!result?.failed) continue;
      show(!on);
      return result;
    }
  };
  const tappable = input || activeActions || inactiveActions || clickActions;
  return { on: state.on, flip: tappable ? flip : undefined };
}
