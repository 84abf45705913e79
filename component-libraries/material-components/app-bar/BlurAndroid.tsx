/*
 * Fills a container with a blur view in a half transparent colour and draws the children after it,
 * so that they stay sharp on top. With a target the blur method is 'dimezisBlurView'; without one
 * it is 'none', and only the colouring sets the bar off from the content.
 */
import { BlurView } from 'expo-blur';
import type { ReactNode, RefObject } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { hexToRGBA } from '../../shared/colors';

interface BlurAndroidProps {
  translucentColor: string;
  containerStyles: StyleProp<ViewStyle>;
  /**
   * Stands last in the blur view's style list, so it can override both the fill and the background
   * colour.
   */
  blurViewStyle?: StyleProp<ViewStyle>;
  /** What lies behind the bar. Android blurs nothing without it. */
  target?: RefObject<View | null>;
  children?: ReactNode;
}

/** A bar through which the content below shows blurred. */
export function BlurAndroid(props: BlurAndroidProps) {
  const { translucentColor, containerStyles, blurViewStyle, target, children } = props;
  return (
    <View style={containerStyles}>
      <BlurView
        blurTarget={target}
        blurMethod={target ? 'dimezisBlurView' : 'none'}
        tint="light"
        intensity={40}
        style={[
          StyleSheet.absoluteFill,
          { backgroundColor: hexToRGBA(translucentColor, 0.5) },
          blurViewStyle,
        ]}
      />
      {children}
    </View>
  );
}
