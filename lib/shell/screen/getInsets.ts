import type { ViewStyle } from 'react-native';
import type { LayoutGuides } from '../../data/context';

/** Screens are designed with a status bar of this height at their top. */
const DESIGNED_STATUS_BAR = 20;

/** What a device needs beyond the design; the top is negative where there is no status bar. */
export interface Insets {
  top: number;
  bottom: number;
}

export const getInsets = ({ top, bottom }: LayoutGuides): Insets => ({
  top: top - DESIGNED_STATUS_BAR,
  bottom,
});

export const getTopSpace = ({ top }: Insets): ViewStyle =>
  top < 0 ? { marginTop: top } : { paddingTop: top };
