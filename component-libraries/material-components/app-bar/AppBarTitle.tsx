/*
 * Draws the middle of an app bar as a logo or as one line of text, chosen by the title type. The
 * bar's colour and font form the base style of the text, and getTextStyle receives the title's own
 * attributes next to them.
 */
import { Text } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { ImageValue } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { Picture } from '../../shared/Picture';

/** The middle of an app bar, as its screen sets it. */
export interface AppBarTitleProps {
  titleType?: string;
  text?: string;
  align?: string;
  logoImage?: ImageValue;
  /** Per cent of the room for the title. */
  logoSize?: number;
  styles?: { text?: TextAttributes };
}

const LOGO_WIDTH = 150;
const ROW_HEIGHT = 56;

interface BarText {
  color: string;
  font?: string;
}

export function AppBarTitle({ color, font, ...title }: AppBarTitleProps & BarText) {
  if (title.titleType === 'logo') {
    // An absent size and a size of 0 both become 50 per cent. The width stops at 150: half of a
    // room of 400 would be 200 and is cut to 150.
    const size = `${title.logoSize || 50}%` as const;
    return (
      <Picture
        image={title.logoImage}
        fit="contain"
        width={LOGO_WIDTH}
        height={ROW_HEIGHT}
        style={{ width: size, height: size, maxWidth: LOGO_WIDTH }}
      />
    );
  }
  // A text of nothing but spaces counts as no title, so no empty heading is left for screen
  // readers.
  if (!title.text?.trim()) return null;
  const own = { fontSize: 20, fontWeight: '500', fontFamily: font, color };
  return (
    <Text role="heading" numberOfLines={1} style={getTextStyle(own, title.styles?.text)}>
      {title.text?.replace(/\s+/g, ' ')}
    </Text>
  );
}
