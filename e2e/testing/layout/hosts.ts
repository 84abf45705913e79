import {
  StyleSheet,
  type LayoutRectangle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { measureText } from './measureText';

/** A component of the phone's own, as a test draws it. */
export interface Drawn {
  type: string;
  props: {
    style?: StyleProp<TextStyle>;
    contentContainerStyle?: StyleProp<ViewStyle>;
    horizontal?: boolean;
    numberOfLines?: number;
    multiline?: boolean;
    value?: string;
    placeholder?: string;
    size?: number | 'small' | 'large';
    accessibilityLabel?: string;
    importantForAccessibility?: string;
    onClick?: unknown;
    onLayout?(event: { nativeEvent: { layout: LayoutRectangle }; persist(): void }): void;
  };
  children: (Drawn | string)[] | null;
}

/** What a phone adds to the styles of a component. */
interface Host {
  style?: TextStyle;
  /** The styles of the box that it puts around its children. */
  content?: ViewStyle;
  /** The size of what it draws itself, for one that holds no boxes. */
  measure?(room: number): { width: number; height: number };
}

export const getText = (drawn: Drawn | string): string =>
  typeof drawn === 'string' ? drawn : (drawn.children ?? []).map(getText).join('');

/** An Android field keeps this room around its text. */
const fieldStyle = { paddingTop: 10, paddingBottom: 11, paddingHorizontal: 4 };
const spinners = { small: 20, large: 36 };

/** What tests draw as a plain box, though a phone makes more of it. */
const hosts: Record<string, (drawn: Drawn) => Host> = {
  Text: (drawn) => {
    const { style, numberOfLines } = drawn.props;
    const look = { ...StyleSheet.flatten(style), numberOfLines };
    return { measure: (room) => measureText(getText(drawn), look, room) };
  },
  TextInput: ({ props: { style, multiline, value, placeholder = ' ' } }) => {
    const look = { ...StyleSheet.flatten(style), numberOfLines: multiline ? undefined : 1 };
    return { style: fieldStyle, measure: (room) => measureText(value || placeholder, look, room) };
  },
  RCTScrollView: ({ props: { horizontal, contentContainerStyle } }) => {
    const flexDirection = horizontal ? 'row' : 'column';
    return {
      style: { flexGrow: 1, flexShrink: 1, flexDirection, overflow: 'scroll' },
      content: { flexDirection, ...StyleSheet.flatten(contentContainerStyle) },
    };
  },
  ActivityIndicator: ({ props: { size = 'small' } }) => {
    const side = typeof size === 'number' ? size : spinners[size];
    return { measure: () => ({ width: side, height: side }) };
  },
  RNCAndroidDialogPicker: () => ({ measure: (width) => ({ width, height: 50 }) }),
  RNSVGSvgViewAndroid: () => ({ measure: () => ({ width: 0, height: 0 }) }),
};

export const getHost = (drawn: Drawn): Host => hosts[drawn.type]?.(drawn) ?? {};
