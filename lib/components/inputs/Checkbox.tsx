import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { Pressable, StyleSheet } from 'react-native';
import type { CheckboxObject } from '../../types';
import type { ObjectProps } from '../ObjectProps';
import { useInput } from './useInput';

/** A box to tick; its value is true or false. */
export function Checkbox({ object, invalid }: ObjectProps<CheckboxObject>) {
  const { activeColor, inactiveColor, accessibilityLabel } = object.attributes;
  const { value, change } = useInput(object.id);
  const checked = Boolean(value);
  return (
    <Pressable
      role="checkbox"
      aria-label={accessibilityLabel}
      aria-checked={checked}
      aria-invalid={invalid}
      onPress={() => change(!checked)}
      style={({ pressed }) => [styles.box, pressed && styles.pressed]}
    >
      <MaterialIcons
        name={checked ? 'check-box' : 'check-box-outline-blank'}
        size={24}
        color={checked ? activeColor : inactiveColor}
      />
    </Pressable>
  );
}

// The touch area reaches 10 points beyond the box; browsers know no other way to say so.
const styles = StyleSheet.create({
  box: { alignSelf: 'flex-start', margin: -10, padding: 10 },
  pressed: { opacity: 0.4 },
});
