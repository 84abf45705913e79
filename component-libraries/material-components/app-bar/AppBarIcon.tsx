/*
 * Draws one icon slot of an app bar, or nothing while the slot is switched off. A slot of type
 * 'toggle' hands all its settings to IconToggle, and any other type becomes an IconButton that
 * runs the slot's action. The bar's colour and spinner setting reach only the plain button, as a
 * toggle has two colours of its own.
 */
import { StyleSheet, View } from 'react-native';
import type { Action, Switch } from '../../props';
import { IconButton } from '../buttons/IconButton';
import { IconToggle, type IconToggleProps } from '../buttons/IconToggle';

/** One of the three icons of an app bar, as its screen sets it. */
export interface AppBarIconProps extends IconToggleProps {
  enabled?: Switch;
  icon?: string | null;
  iconType?: string;
  action?: Action | null;
}

interface BarLook {
  color: string;
  onPicture: boolean;
  showsLoading: boolean;
}

export function AppBarIcon({ look, ...slot }: AppBarIconProps & { look: BarLook }) {
  if (!slot.enabled) return null;
  return (
    <View style={styles.slot}>
      {slot.iconType === 'toggle' ? (
        <IconToggle {...slot} onPicture={look.onPicture} />
      ) : (
        <IconButton
          name={slot.icon}
          color={look.color}
          action={slot.action}
          label={slot.accessibilityLabel}
          onPicture={look.onPicture}
          showsLoading={look.showsLoading}
        />
      )}
    </View>
  );
}

/**
 * The plain button keeps IconButton's default size of 24, so with 12 on each side its slot is 48
 * wide.
 */
const styles = StyleSheet.create({ slot: { paddingHorizontal: 12 } });
