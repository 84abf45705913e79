import { StyleSheet, Text, View } from 'react-native';
import type { Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { Button } from '../buttons/Button';

/** What stands in place of an empty list: texts, a picture, a button, or nothing at all. */
export interface EmptyListProps {
  title?: string;
  subtitle?: string;
  textTitleDisplay?: string;
  emptyStateImageStatus?: string;
  buttonType?: string;
  buttonText?: string;
  buttonIcon?: string;
  buttonPrimaryColor?: string;
  buttonContrastColor?: string;
  buttonBorderRadius?: number;
  buttonShadow?: Switch;
  buttonUpperCase?: Switch;
}

/**
 * An absent or empty choice counts as off too: undefined and 'noText' both give false for the
 * texts, while 'titleOnly' gives true.
 */
const isOn = (choice: string | undefined, off: string) => Boolean(choice) && choice !== off;

export function EmptyListWrapper(props: EmptyListProps) {
  const { textTitleDisplay, emptyStateImageStatus, buttonType } = props;
  // 'titleOnly' passes this test and drops only the subtitle further down; other values that pass
  // show both texts.
  const hasText = isOn(textTitleDisplay, 'noText');
  const hasImage = isOn(emptyStateImageStatus, 'noImage');
  const hasButton = isOn(buttonType, 'noButton');
  // Without this return the empty box would still take up 64 points, its padding of 32 above and
  // below.
  if (!hasText && !hasImage && !hasButton) return null;
  return (
    <View style={styles.box}>
      {hasImage && <MaterialIcon name="inbox" size={56} color="#bdbdbd" />}
      {hasText && <Text style={[styles.text, titleStyle]}>{props.title}</Text>}
      {hasText && textTitleDisplay !== 'titleOnly' && (
        <Text style={[styles.text, subtitleStyle]}>{props.subtitle}</Text>
      )}
      {hasButton && (
        <Button
          text={props.buttonText}
          icon={props.buttonIcon}
          primaryColor={props.buttonPrimaryColor}
          contrastColor={props.buttonContrastColor}
          borderRadius={props.buttonBorderRadius}
          shadow={props.buttonShadow}
          upperCase={props.buttonUpperCase}
        />
      )}
    </View>
  );
}

/**
 * Declared after the component, which is fine because it is read only when the component renders,
 * and by then the module has been evaluated.
 */
const titleStyle = getTextStyle({ fontSize: 16, fontWeight: '500', color: '#424242' });
const subtitleStyle = getTextStyle({ fontSize: 14, color: '#6b6b6b' });

const styles = StyleSheet.create({
  box: { alignItems: 'center', paddingVertical: 32, paddingHorizontal: 24, gap: 12 },
  text: { textAlign: 'center' },
});
