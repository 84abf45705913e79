/*
 * Draws the position in the list as text on a coloured, rounded label.
 */
import { Text, View } from 'react-native';
import type { TextAttributes } from '../../lib/types';
import { getTextStyle } from '../shared/getTextStyle';

interface NumbersProps {
  count: number;
  /**
   * Counted from 0 and raised by one for display, so index 1 of 4 reads 2/4. With a count of 0 it
   * would read 1/0, which ImageSlider prevents by drawing the indicator for a filled list only.
   */
  activeIndex: number;
  backgroundColor?: string;
  rounding?: number;
  textColor?: string;
  bodyFont?: TextAttributes;
}

/** Counts the pictures instead of dots, such as 2/4. */
export function Numbers(props: NumbersProps) {
  const { count, activeIndex, backgroundColor, rounding, textColor, bodyFont } = props;
  return (
    <View
      style={{
        backgroundColor,
        borderRadius: rounding,
        paddingVertical: 4,
        paddingHorizontal: 8,
      }}
    >
      <Text style={[getTextStyle({ fontSize: 12 }, bodyFont), { color: textColor }]}>
        {`${activeIndex + 1}/${count}`}
      </Text>
    </View>
  );
}
