import type { DeviceType } from '../../../lib/types';

interface Sizes {
  /** With the overhang. */
  barHeight: number;
  paddingLeft: number;
  iconPadding: number;
  buttonPadding: number;
  /** How many times the rounding the text button takes. */
  buttonRounding: number;
  buttonFontSize: number;
}

const compact = { iconPadding: 4, buttonPadding: 10, buttonRounding: 1, buttonFontSize: 14 };

export const variants: Record<DeviceType, Sizes> = {
  desktop: { barHeight: 92, paddingLeft: 20, ...compact },
  tablet: {
    barHeight: 84,
    paddingLeft: 12,
    iconPadding: 16,
    buttonPadding: 28,
    buttonRounding: 2,
    buttonFontSize: 18,
  },
  mobile: { barHeight: 76, paddingLeft: 12, ...compact },
};

/** Lays a box over the whole bar, with what it holds in the middle. */
export const centerStyles = {
  position: 'absolute',
  inset: 0,
  alignItems: 'center',
  justifyContent: 'center',
  pointerEvents: 'box-none',
} as const;
