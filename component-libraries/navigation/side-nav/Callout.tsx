/*
 * Draws the button that stands below the items of a side menu, either alone or framed with a title
 * and a text. The menu's size, read from the context, decides whether anything is drawn, and the
 * type decides about the frame. The button looks the same in both cases. A press first ends the
 * hover and then goes through useTap, which closes a surrounding drawer and runs the action.
 */
import { useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Action, Switch } from '../../props';
import { getIconLabel } from '../../shared/getIconLabel';
import { getTextStyle } from '../../shared/getTextStyle';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { TOUCH_SIZE, Touchable } from '../../shared/Touchable';
import { plain, type TextStyles } from '../look';
import { SideNavContext, useTap } from './SideNavContext';
import { useHover } from './useHover';

export interface CalloutOptions {
  enabled?: Switch;
  /** "callout" frames the button together with a title and a text. */
  type?: string;
  titleText?: string;
  bodyText?: string;
  buttonText?: string;
  buttonIcon?: string;
  buttonColor?: string;
  buttonHoverColor?: string;
  /**
   * Colours the icon and the text alike, and wins over a colour in styles.buttonText.
   */
  iconTextColor?: string;
  rounding?: number;
  /**
   * Concerns the button only; the frame of a callout has its own fixed line.
   */
  enableBorder?: Switch;
  borderColor?: string;
  actions?: Action;
  styles?: TextStyles<'titleText' | 'bodyText' | 'buttonText'>;
}

/** The button below the menu, alone or in its frame. A rail has no room for it. */
export function Callout({ rounding = 8, ...props }: CalloutOptions) {
  const { titleText, bodyText, styles: own } = props;
  if (useContext(SideNavContext).size === 'small') return null;
  // The rounding was taken out of props above, so it has to be handed on here. Frame and button
  // then have the same corners.
  const button = <CalloutButton {...props} rounding={rounding} />;
  if (props.type !== 'callout') return <View style={styles.section}>{button}</View>;
  const title = getTextStyle({ color: plain.ink, fontSize: 16, fontWeight: '600' }, own?.titleText);
  const body = getTextStyle({ color: plain.faint }, own?.bodyText);
  return (
    <View style={[styles.section, styles.frame, { borderRadius: rounding }]}>
      {titleText ? (
        <Text style={[title, { marginBottom: bodyText ? 4 : 10 }]}>{titleText}</Text>
      ) : null}
      {bodyText ? <Text style={[body, styles.body]}>{bodyText}</Text> : null}
      {button}
    </View>
  );
}

function CalloutButton(props: CalloutOptions) {
  const { buttonIcon, buttonText, actions, iconTextColor: color = plain.ground } = props;
  // Without a hover colour the button falls back to its normal one, so hovering changes nothing.
  const { buttonColor = plain.ink, buttonHoverColor = buttonColor } = props;
  const { isHovered, endHover, handlers } = useHover();
  // This is a function even when there are no actions, so the JSX below tests actions itself.
  // Otherwise a button that does nothing would still take taps.
  const tap = useTap(actions);
  const handleAction: Action = () => {
    endHover();
    return tap();
  };
  const box = {
    backgroundColor: isHovered ? buttonHoverColor : buttonColor,
    borderRadius: props.rounding,
    borderWidth: props.enableBorder ? 1 : 0,
    borderColor: props.borderColor ?? plain.line,
  };
  const textStyle = getTextStyle({ fontWeight: '600' }, { ...props.styles?.buttonText, color });
  return (
    <View {...handlers}>
      <Touchable
        action={actions && handleAction}
        label={buttonText || getIconLabel(buttonIcon)}
        style={[styles.button, box]}
      >
        {buttonIcon ? <MaterialIcon name={buttonIcon} size={20} color={color} /> : null}
        <Text numberOfLines={1} style={[textStyle, styles.text]}>
          {buttonText}
        </Text>
      </Touchable>
    </View>
  );
}

/**
 * The text may shrink, so a long one is cut on its single line instead of pushing the icon out.
 */
const styles = StyleSheet.create({
  section: { marginHorizontal: 24, marginBottom: 16 },
  frame: { padding: 16, borderWidth: 1, borderColor: '#DEDEDE' },
  body: { marginBottom: 10 },
  button: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    padding: 8,
  },
  text: { flexShrink: 1 },
});
