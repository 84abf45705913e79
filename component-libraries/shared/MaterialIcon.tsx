import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { ComponentProps } from 'react';
import { View } from 'react-native';

type IconName = ComponentProps<typeof MaterialIcons>['name'];

const isIconName = (name: string): name is IconName => name in MaterialIcons.glyphMap;

interface MaterialIconProps {
  name?: string | null;
  size: number;
  color?: string;
}

/** One picture of the icon font. It keeps its room while the font loads, or without a known name. */
export function MaterialIcon({ name, size, color }: MaterialIconProps) {
  // The font draws this one at the left of its square.
  const left = name === 'arrow-back-ios' ? size / 5 : 0;
  return (
    <View style={{ width: size, height: size, left }} aria-hidden pointerEvents="none">
      {name && isIconName(name) && <MaterialIcons name={name} size={size} color={color} />}
    </View>
  );
}
