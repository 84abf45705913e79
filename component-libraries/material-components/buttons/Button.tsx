/*
 * Draws a button with a caption and an optional icon in one of three types. The type picks a
 * function that turns the two colours into a box style and a text colour, and this text colour
 * then serves caption, icon, spinner and ripple alike. Touchable runs the action and tells through
 * its child function when the spinner has to replace the content.
 */
import { ActivityIndicator, StyleSheet, Text, type ViewStyle } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { Action, Switch } from '../../props';
import { hexToRGBA } from '../../shared/colors';
import { getTextStyle } from '../../shared/getTextStyle';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { TOUCH_SIZE, Touchable } from '../../shared/Touchable';

type ButtonType = 'contained' | 'outlined' | 'text';

interface ButtonProps {
  text?: string;
  upperCase?: Switch;
  type?: ButtonType;
  icon?: string | null;
  primaryColor?: string;
  contrastColor?: string;
  borderRadius?: number;
  /** For a button inside another component, such as a card. */
  border?: Pick<ViewStyle, 'borderColor' | 'borderWidth'>;
  /**
   * Has an effect on a contained button only.
   */
  shadow?: Switch;
  styles?: { text?: TextAttributes };
  action?: Action | null;
  accessibilityLabel?: string;
  _height?: number;
}

type Look = ViewStyle & { color: string };

/**
 * Only the contained look uses the contrast colour. With the default colours it is white on
 * #212121, while the other two write in #212121 and set no background.
 */
const looks: Record<ButtonType, (primary: string, contrast: string) => Look> = {
  contained: (primary, contrast) => ({ backgroundColor: primary, color: contrast }),
  outlined: (primary) => ({ borderWidth: 1, borderColor: primary, color: primary }),
  text: (primary) => ({ color: primary }),
};

/** A button with a caption; it fills its box. */
export function Button(props: ButtonProps) {
  // The height is a minimum, so a larger text can stretch the button. A button lower than
  // TOUCH_SIZE gets half the difference as reach, and a higher one gets 0 instead of a negative
  // number.
  const { text = '', type = 'contained', icon, borderRadius = 4, action, _height = 44 } = props;
  const { primaryColor = '#212121', contrastColor = '#ffffff' } = props;
  // A type that is none of the three can still arrive at run time, and is then drawn as contained.
  // The colour is split off because it belongs to the content; the rest of the look styles the
  // box.
  const { color, ...look } = (looks[type] ?? looks.contained)(primaryColor, contrastColor);
  // The look's colour is set after this style in the caption, so a colour among the caller's text
  // attributes does not show.
  const style = getTextStyle({ fontSize: 14, fontWeight: '500' }, props.styles?.text);
  // Later styles win, so a border given from outside replaces the one of the outlined look.
  return (
    <Touchable
      action={action}
      label={props.accessibilityLabel || text}
      ripple={{ color: hexToRGBA(color, 0.2) }}
      reach={Math.max(0, (TOUCH_SIZE - _height) / 2)}
      style={[
        styles.button,
        { minHeight: _height, borderRadius },
        look,
        props.border,
        props.shadow && type === 'contained' && styles.shadow,
      ]}
    >
      {(waiting) =>
        waiting ? (
          <ActivityIndicator size="small" color={color} />
        ) : (
          <>
            {icon && <MaterialIcon name={icon} size={20} color={color} />}
            <Text style={[style, { color }, styles.caption]} numberOfLines={1}>
              {props.upperCase ? text.toUpperCase() : text}
            </Text>
          </>
        )
      }
    </Touchable>
  );
}

/**
 * The caption may shrink, so a long text is cut short instead of pushing the icon out.
 */
const styles = StyleSheet.create({
  button: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    gap: 8,
  },
  caption: { letterSpacing: 0.4, flexShrink: 1 },
  shadow: { boxShadow: '0 2px 6px rgba(0, 0, 0, 0.2)' },
});
