import { BlurView } from 'expo-blur';
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { hexToRGBA } from '../../shared/colors';

interface BlurAndroidProps {
  translucentColor: string;
  containerStyles: StyleProp<ViewStyle>;
  blurViewStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A bar through which the content below shows blurred. */
export function BlurAndroid(props: BlurAndroidProps) {
  const { translucentColor, containerStyles, blurViewStyle, children } = props;
  return (
    <View style={containerStyles}>
      <BlurView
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
