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
  return (
    <View style={{ width: size, height: size }} aria-hidden pointerEvents="none">
      {name && isIconName(name) && <MaterialIcons name={name} size={size} color={color} />}
    </View>
  );
}
