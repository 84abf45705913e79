import { useCallback, useState } from 'react';
import type { Action, EditableValue } from '../../props';
import { getIconLabel } from '../../shared/getIconLabel';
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
  return (
    <IconButton
      name={on ? activeIcon : inactiveIcon}
      size={props.toggleSize}
      color={on ? activeColor : inactiveColor}
      action={flip}
      role="switch"
      checked={on}
      label={props.accessibilityLabel || getIconLabel(activeIcon)}
      subject={subject}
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

  const flip: Action = useCallback(async () => {
    const on = !state.on;
    const show = (next: boolean) => setState((last) => ({ ...last, on: next }));
    show(on);
    const actions = on ? activeActions : inactiveActions;
    // Without a stored value, the actions are what saves the tap.
    const [save, ...rest] = input ? [() => input.onChange(on), actions] : [actions];
    // A write that waits for the network has failed for now, and yet its value is the stored one.
    if ((await save?.())?.failed)
      return setState((last) => ({ ...last, on: input ? last.stored : !on }));
    for (const action of [...rest, clickActions]) await action?.();
  }, [state.on, input, activeActions, inactiveActions, clickActions]);
  const tappable = input || activeActions || inactiveActions || clickActions;
  return { on: state.on, flip: tappable ? flip : undefined };
}
