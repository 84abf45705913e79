import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface GradientProps {
  /** The edge at which texts stand. */
  darkEdge: 'top' | 'bottom';
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const downwards = ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.25)', 'rgba(0, 0, 0, 0.8)'] as const;
const upwards = ['rgba(0, 0, 0, 0.8)', 'rgba(0, 0, 0, 0.25)', 'rgba(0, 0, 0, 0)'] as const;

/** Darkens a picture towards one edge, so that light texts can be read on it. */
export function Gradient({ darkEdge, style, children }: GradientProps) {
  return (
    <LinearGradient
      colors={darkEdge === 'top' ? upwards : downwards}
      locations={darkEdge === 'top' ? [0, 0.35, 0.6] : [0.4, 0.65, 1]}
      style={style}
    >
      {children}
    </LinearGradient>
  );
}
