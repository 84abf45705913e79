/*
 * Draws a text button, with an icon button before it if the type asks for one, from one set of
 * options in two layouts. `variant` picks the paddings, rounding and font size from `variants`,
 * and decides whether the row is laid out for the bar or for the panel. Both taps go through
 * `closeAndRun`, so in the panel the menu starts to close before the button's action runs.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { DeviceType } from '../../../lib/types';
import type { Action, Switch } from '../../props';
import { getIconLabel } from '../../shared/getIconLabel';
import { getTextStyle } from '../../shared/getTextStyle';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { TOUCH_SIZE, Touchable } from '../../shared/Touchable';
import { plain, type TextStyles } from '../look';
import { closeAndRun, type Close } from '../useSlide';
import { variants } from './variants';

export interface AdditionalOptions {
  enabled?: Switch;
  /** "iconButton" sets an icon before the text button. */
  additionalNavigationType?: string;
  icon?: string;
  iconColor?: string;
  iconBorderColor?: string;
  iconBackgroundColor?: string;
  iconActions?: Action;
  buttonText?: string;
  buttonBorderColor?: string;
  buttonBackgroundColor?: string;
  buttonActions?: Action;
  rounding?: number;
  dividerColor?: string;
  styles?: TextStyles<'buttonText'>;
}

interface AdditionalNavigationProps extends AdditionalOptions {
  variant: DeviceType;
  /**
   * Left out in the desktop's bar, where a tap runs its action at once. In the panel, a tap that
   * comes while the menu is already closing gets false from it, and the action is skipped.
   */
  closeMobileMenu?: Close;
}

/** One or two buttons beside the menu: at the end of a desktop's bar, or at the panel's foot. */
export function AdditionalNavigation(props: AdditionalNavigationProps) {
  const { variant, closeMobileMenu, rounding = 8, dividerColor = plain.line } = props;
  if (!props.enabled) return null;
  // The text button multiplies `rounding` by `buttonRounding`, while the icon button takes it as
  // it is: with the default of 8, a tablet's text button gets 2 * 8 = 16 beside an icon button of
  // 8.
  const { iconPadding, buttonPadding, buttonRounding, buttonFontSize } = variants[variant];
  // Tablets count as panel too. The divider shows only there, since `inPanel` is what gives the
  // row a border width; in the bar `dividerColor` has no effect.
  const isInBar = variant === 'desktop';
  // The size stands after the spread, so the variant's font size wins over one set in
  // `styles.buttonText`.
  const textStyle = getTextStyle(
    { color: plain.ink, fontWeight: '600' },
    { ...props.styles?.buttonText, fontSize: buttonFontSize },
  );
  return (
    <View style={[styles.row, !isInBar && styles.inPanel, { borderColor: dividerColor }]}>
      {props.additionalNavigationType === 'iconButton' && (
        <Touchable
          action={closeAndRun(closeMobileMenu, props.iconActions)}
          label={getIconLabel(props.icon)}
          style={[
            styles.button,
            {
              padding: iconPadding,
              borderRadius: rounding,
              borderColor: props.iconBorderColor ?? plain.line,
              backgroundColor: props.iconBackgroundColor,
            },
          ]}
        >
          <MaterialIcon name={props.icon} size={28} color={props.iconColor ?? plain.ink} />
        </Touchable>
      )}
      <Touchable
        action={closeAndRun(closeMobileMenu, props.buttonActions)}
        style={[
          styles.button,
          isInBar ? styles.fitted : styles.filling,
          {
            paddingHorizontal: buttonPadding,
            borderRadius: buttonRounding * rounding,
            borderColor: props.buttonBorderColor ?? plain.line,
            backgroundColor: props.buttonBackgroundColor,
          },
        ]}
      >
        <Text numberOfLines={1} style={[textStyle, styles.text]}>
          {props.buttonText}
        </Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  inPanel: { borderTopWidth: 1, paddingTop: 18, paddingHorizontal: 50, paddingBottom: 20 },
  button: {
    minWidth: TOUCH_SIZE,
    minHeight: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
  },
  fitted: { minWidth: 88, maxWidth: 200 },
  filling: { flex: 1 },
  text: { maxWidth: '100%' },
});
