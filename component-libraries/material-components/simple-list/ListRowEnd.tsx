import { StyleSheet, View } from 'react-native';
import type { Action, Switch } from '../../props';
import { IconButton } from '../buttons/IconButton';
import { IconToggle, type IconToggleProps } from '../buttons/IconToggle';

/** What stands after the texts of a row, as its screen sets it. */
export interface ListRowEndProps extends IconToggleProps {
  enabled?: Switch;
  iconType?: string;
  icon?: string;
  iconColor?: string;
  onPress?: Action | null;
}

export function ListRowEnd({ subject, ...props }: ListRowEndProps & { subject: string }) {
  const { enabled, iconType, icon, iconColor, onPress } = props;
  if (!enabled) return null;
  return (
    <View style={styles.box}>
      {iconType === 'toggle' ? (
        <IconToggle {...props} subject={subject} />
      ) : (
        <IconButton
          name={icon}
          color={iconColor}
          // An arrow only says that the row leads on.
          size={icon?.startsWith('arrow') ? 16 : 24}
          action={onPress}
          label={props.accessibilityLabel}
          subject={subject}
          showsLoading
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { justifyContent: 'center', paddingRight: 16 } });
