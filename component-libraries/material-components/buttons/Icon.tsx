/*
 * Passes an icon's settings on to IconButton under the names used there, with the spinner switched
 * on. An absent size becomes 24 there.
 */
import type { Action } from '../../props';
import { IconButton } from './IconButton';

interface IconProps {
  iconName?: string;
  iconSize?: number;
  iconColor?: string;
  onPress?: Action;
  accessibilityLabel?: string;
}

export const Icon = (props: IconProps) => (
  <IconButton
    name={props.iconName}
    size={props.iconSize}
    color={props.iconColor}
    action={props.onPress}
    label={props.accessibilityLabel}
    showsLoading
  />
);
