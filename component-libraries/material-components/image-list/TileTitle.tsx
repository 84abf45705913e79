import { StyleSheet, Text, View } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { Switch } from '../../props';
import { isLight } from '../../shared/colors';
import { getTextStyle } from '../../shared/getTextStyle';

/** The texts over the picture of a tile, as its screen sets them. */
export interface TileTitleProps {
  enabled?: Switch;
  text?: string;
  /** So many lines may the text take. */
  titleLineNum?: number;
  subtitle?: string;
  textPosition?: string;
  subtitlePosition?: string;
  backgroundEffect?: string;
  backgroundColor?: string;
  textColor?: string;
  styles?: { text?: TextAttributes; subtitle?: TextAttributes };
}

interface TileLook {
  font?: string;
  rounding: number;
  /** The tile's button stands in the same corner. */
  besideButton: boolean;
}

/** All that a tile says, for people who hear it. */
export const getTileLabel = (title: TileTitleProps | undefined): string =>
  [title?.text, title?.subtitle].filter(Boolean).join(', ');

export function TileTitle({ font, rounding, besideButton, ...title }: TileTitleProps & TileLook) {
  const { textPosition = 'bottom', backgroundColor = 'rgba(0, 0, 0, 0.6)' } = title;
  const isGradient = title.backgroundEffect === 'gradient';
  const onLight = !isGradient && isLight(backgroundColor);
  const own = { color: title.textColor ?? (onLight ? '#212121' : '#fff'), fontFamily: font };
  const corners =
    textPosition === 'top'
      ? { top: 0, borderTopLeftRadius: rounding, borderTopRightRadius: rounding }
      : { bottom: 0, borderBottomLeftRadius: rounding, borderBottomRightRadius: rounding };
  const textStyle = getTextStyle({ ...own, fontSize: 13, fontWeight: '600' }, title.styles?.text);
  const subtitle = Boolean(title.subtitle) && (
    <Text numberOfLines={1} style={getTextStyle({ ...own, fontSize: 12 }, title.styles?.subtitle)}>
      {title.subtitle}
    </Text>
  );
  return (
    <View
      style={[
        styles.bar,
        corners,
        !isGradient && { backgroundColor },
        besideButton && styles.besideButton,
      ]}
    >
      {title.subtitlePosition === 'above' && subtitle}
      {/* An empty text keeps its line, so that the bars of a row are equally high. */}
      <Text
        numberOfLines={title.titleLineNum || 1}
        style={[textStyle, { minHeight: textStyle.lineHeight }]}
      >
        {title.text}
      </Text>
      {title.subtitlePosition === 'below' && subtitle}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    justifyContent: 'center',
    paddingVertical: 10,
    // Small tiles need the room for their texts.
    paddingHorizontal: '8%',
  },
  besideButton: { height: 48, paddingVertical: 0, paddingRight: 48 },
});
