import { useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { getImageSource, Logo, type LogoValue } from '../Logo';
import { plain, type TextStyles } from '../look';
import { Divider, ImagePlaceholder, type DividerOptions } from './pieces';
import { SideNavContext, type Size } from './SideNavContext';

type Align = 'left' | 'center' | 'right';

export interface TitleOptions extends DividerOptions {
  enabled?: Switch;
  type?: 'image' | 'text';
  text?: string;
  align?: Align;
  /** The logo's size, in twentieths of the full one. */
  imageSize?: number;
  mediumSideMenuLogo?: LogoValue;
  smallSideMenuLogo?: LogoValue;
  styles?: TextStyles<'text'>;
}

const FULL_SIZE = 20;
const USUAL_SIZE = 15;
const TEXT_HEIGHT = 19;
/** The width of the box of the top bar's icon. */
export const ICON_BOX = 52;
/** What a title leaves free in the drawer, whose icon lies over its corner. */
const CLOSE_ROOM = 44;

const alignments = { left: 'flex-start', center: 'center', right: 'flex-end' } as const;

const getLogoHeight = (imageSize: number) => Math.round((48 * imageSize) / FULL_SIZE);

export const getTitleHeight = ({ type, imageSize = USUAL_SIZE }: TitleOptions): number =>
  type === 'image' ? getLogoHeight(imageSize) : TEXT_HEIGHT;

/** The logo for a size of the menu, else the other one, else a placeholder. */
function NavImage({ size, imageSize = USUAL_SIZE, ...title }: TitleOptions & { size: Size }) {
  const logos = [title.mediumSideMenuLogo, title.smallSideMenuLogo].map(getImageSource);
  const source = (size === 'small' ? logos.reverse() : logos).find((logo) => logo?.uri);
  const share = imageSize / FULL_SIZE;
  const [maxWidth, maxHeight] = [size === 'small' ? 48 : 150, getLogoHeight(imageSize)];
  if (source) return <Logo {...{ source, maxWidth, maxHeight }} label={title.text} />;
  return <ImagePlaceholder width={Math.round(maxWidth * Math.min(1, share))} height={maxHeight} />;
}

function TitleText({ text, align, styles: own }: TitleOptions) {
  const style = getTextStyle(
    { color: plain.ink, fontWeight: '700' },
    { ...own?.text, fontSize: undefined, textAlignment: align },
  );
  return (
    <Text role="heading" numberOfLines={1} style={[style, styles.text]}>
      {text}
    </Text>
  );
}

/** The head of the side menu. A rail has no room for a text. */
export function Title(title: TitleOptions) {
  const { size } = useContext(SideNavContext);
  const isImage = title.type === 'image';
  const hasContent = isImage || Boolean(title.text);
  if (!isImage && (size === 'small' || !(hasContent || title.enableDivider))) return null;
  const align = (size !== 'small' && title.align) || 'center';
  const side = size === 'small' ? 0 : 14;
  const paddingRight = size === 'top' ? CLOSE_ROOM : side;
  const paddingLeft = align === 'center' ? paddingRight : side;
  return (
    <View style={styles.title}>
      <View style={{ alignItems: alignments[align], paddingLeft, paddingRight }}>
        {isImage && <NavImage {...title} size={size} />}
        {!isImage && hasContent && <TitleText {...title} />}
      </View>
      <Divider of={title} style={hasContent && styles.divider} />
    </View>
  );
}

/** The title in the middle of the top bar, whose logo never outgrows the full size. */
export const TitleTopBar = ({ imageSize = FULL_SIZE, ...title }: TitleOptions) => (
  <View style={styles.topBar}>
    {title.type === 'image' ? (
      <NavImage {...title} size="top" imageSize={Math.min(imageSize, FULL_SIZE)} />
    ) : (
      <TitleText {...title} align="center" />
    )}
  </View>
);

const styles = StyleSheet.create({
  title: { marginHorizontal: 10, marginBottom: 10 },
  text: { maxWidth: '100%' },
  divider: { marginTop: 14 },
  topBar: { flex: 1, alignItems: 'center', marginRight: ICON_BOX },
});
