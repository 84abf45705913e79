import type { ViewStyle } from 'react-native';
import type { LibraryProps, Switch } from '../../props';
import { plain } from '../look';
import type { Sections } from './Side';
import type { Size } from './SideNavContext';

type HostProps = '_deviceType' | '_layoutGuides' | '_screenHeight' | '_screenWidth' | 'topScreen';

export interface SideNavProps extends Sections, Partial<Pick<LibraryProps, HostProps>> {
  onDesktop?: Size;
  onTablet?: Size;
  onMobile?: Size;
  backgroundColor?: string;
  /** A panel or a rail starts further down, such as below a bar. */
  enableOffset?: Switch;
  offset?: number;
  enableBorder?: Switch;
  borderColor?: string;
  borderWidth?: number;
  enableShadow?: Switch;
  menuIcon?: string;
  menuIconColor?: string;
  backIcon?: string;
  backIconColor?: string;
  /** "dark" dims the screen beside the drawer; anything else pales it. */
  openMenuBackgroundColor?: string;
}

/** The room above the first section of a panel or the drawer. */
export const PADDING_TOP = 26;

/** The ground, with border and shadow at the edge that faces the screen's content. */
export function getSurface(props: SideNavProps, edge: 'Right' | 'Bottom'): ViewStyle {
  const { backgroundColor = plain.ground, borderColor = plain.line, borderWidth = 1 } = props;
  const offset = edge === 'Right' ? '2px 0' : '0 2px';
  return {
    backgroundColor,
    ...(props.enableBorder && { [`border${edge}Width`]: borderWidth, borderColor }),
    ...(props.enableShadow && { boxShadow: `${offset} 11px rgba(0, 0, 0, 0.15)` }),
  };
}
