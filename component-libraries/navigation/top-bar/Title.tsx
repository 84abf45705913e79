import { Text } from 'react-native';
import type { DeviceType } from '../../../lib/types';
import type { Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { getImageSource, Logo, type LogoValue } from '../Logo';
import { plain, type TextStyles } from '../look';

export interface TitleOptions {
  text?: string;
  logo?: LogoValue;
  /** The title is the same on all devices, at the left. */
  universalLayout?: Switch;
  universalUseLogo?: Switch;
  desktopUseLogo?: Switch;
  mobileUseLogo?: Switch;
  mobileAlignment?: 'left' | 'center' | 'right';
  /** Takes the place of the text on phones and tablets. */
  mobileText?: string;
  styles?: TextStyles<'text' | 'mobileText'>;
}

interface TitleProps {
  variant: DeviceType;
  titleOptions: TitleOptions;
  menuHeight: number;
}

/** The room that the bar keeps above and below what it holds. */
const PADDINGS = 44;

/** The logo where one is asked for and there is one, else the text. */
export function Title({ variant, titleOptions: title, menuHeight }: TitleProps) {
  const isMobile = variant !== 'desktop' && !title.universalLayout;
  const ownChoice = isMobile ? title.mobileUseLogo : title.desktopUseLogo;
  const usesLogo = title.universalLayout ? title.universalUseLogo : ownChoice;
  const text = (isMobile && title.mobileText) || title.text;
  const source = getImageSource(title.logo);
  if (usesLogo && source?.uri) {
    return <Logo source={source} label={text} maxWidth={150} maxHeight={menuHeight - PADDINGS} />;
  }
  const style = getTextStyle(
    { color: plain.ink, fontSize: 20, fontWeight: '600' },
    title.styles?.[isMobile ? 'mobileText' : 'text'],
  );
  return (
    <Text role="heading" numberOfLines={1} style={style}>
      {text}
    </Text>
  );
}
