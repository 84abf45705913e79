/*
 * Draws a top bar in one of three forms: on a plain colour, on a blurred background or on a
 * picture. Icons and title are built once, as row and center, and then placed into the form that
 * barType selects. The plain and blurred bars hold the title between the icons, while the picture
 * bar puts it in a second row below them. Icons lie outside the layout flow, so the title needs
 * margins worked out from the slots in use.
 */
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import type { ImageValue, LibraryProps, Switch } from '../../props';
import { isTransparent } from '../../shared/colors';
import { Picture } from '../../shared/Picture';
import { AppBarIcon, type AppBarIconProps } from './AppBarIcon';
import { AppBarTitle, type AppBarTitleProps } from './AppBarTitle';
import { BlurAndroid } from './BlurAndroid';
import { getTitleMargins } from './getTitleMargins';
import { Gradient } from '../shared/Gradient';

interface AppBarProps extends Partial<
  Pick<LibraryProps, '_blurTarget' | '_fonts' | '_width' | 'getFlags'>
> {
  barType?: 'solid' | 'translucent' | 'backgroundImage';
  backgroundColor?: string;
  /** Colour of the icons, and of the title unless it has its own. */
  color?: string;
  translucentColor?: string;
  backgroundImage?: ImageValue;
  bottomBorder?: Switch;
  borderWidth?: number;
  borderColor?: string;
  shadow?: Switch;
  /** Draws the bar 20 points further up. */
  v2?: Switch;
  hasDynamicIslandOrNotch?: boolean;
  title?: AppBarTitleProps;
  leftIcon?: AppBarIconProps;
  rightIcon1?: AppBarIconProps;
  rightIcon2?: AppBarIconProps;
}

/** A status bar without notch or dynamic island is no higher than this. */
const PLAIN_STATUS_BAR = 24;
/**
 * Read once, when the module loads. An inset of 47 counts as a notch, while exactly 24 or missing
 * metrics do not.
 */
const deviceHasNotch = (initialWindowMetrics?.insets.top ?? 0) > PLAIN_STATUS_BAR;

/**
 * The top padding of 50 plus the icon row of 56; changing one of them means changing this sum.
 */
const HEIGHT = 106;
/**
 * Holds the padding of 50 and two rows of 56, which leaves 18 between the rows.
 */
const IMAGE_HEIGHT = 180;

/** The bar at the top of a screen: up to three icons, and a title or a logo between them. */
export function AppBar(props: AppBarProps) {
  const { barType, backgroundColor = 'blue', color = '#fff', title = {} } = props;
  // The measured value is just a default: a screen that passes false keeps the bar in its place
  // for devices without a notch.
  const { leftIcon, rightIcon1, rightIcon2, hasDynamicIslandOrNotch = deviceHasNotch } = props;
  const { borderWidth = 1, borderColor = '#fff', shadow = true, _fonts, _width = 390 } = props;
  const isImage = barType === 'backgroundImage';
  // What scrolls below a clear bar can be of any colour.
  const isClear = barType !== 'translucent' && !isImage && isTransparent(backgroundColor);

  // The width counts only with bottomBorder on. It is added to the height because React Native
  // includes borders in it: with a border of 1 the plain bar is 107 high and its content keeps
  // 106.
  const border = props.bottomBorder ? borderWidth : 0;
  // The negative margin pulls the bar up, by 40 with a notch and by 30 without. With v2 the
  // wrapper adds its own 20, which makes 60 or 50.
  const bar: ViewStyle = {
    height: (isImage ? IMAGE_HEIGHT : HEIGHT) + border,
    marginTop: hasDynamicIslandOrNotch ? -40 : -30,
    borderBottomWidth: border,
    borderColor,
    ...(shadow && shadowStyle),
  };

  const isCentered = title.align === 'center';
  // Boolean turns a missing slot into false, so getTitleMargins gets three plain values.
  const shown = {
    left: Boolean(leftIcon?.enabled),
    right1: Boolean(rightIcon1?.enabled),
    right2: Boolean(rightIcon2?.enabled),
  };
  // The title takes no touches, so a tap on it goes to whatever lies behind it.
  const center = (
    <View
      pointerEvents="none"
      style={[styles.center, getTitleMargins(shown, isCentered), isCentered && styles.centered]}
    >
      <AppBarTitle {...title} color={color} font={_fonts?.heading} />
    </View>
  );
  // Shared by all three icons. They are marked as lying on a picture for a clear bar alone, and
  // without getFlags they show no loading state.
  const look = {
    color,
    onPicture: isClear,
    showsLoading: Boolean(props.getFlags?.().hasUpdatedLoadingStates),
  };
  // Title first, icons after it, so that the icons are drawn on top where they meet. Of the two
  // right icons, rightIcon2 stands at the outer edge.
  const row = (
    <View style={styles.row} pointerEvents="box-none">
      {!isImage && center}
      <View style={[styles.icons, { left: 4 }]}>
        <AppBarIcon {...leftIcon} look={look} />
      </View>
      <View style={[styles.icons, { right: 4 }]}>
        <AppBarIcon {...rightIcon1} look={look} />
        <AppBarIcon {...rightIcon2} look={look} />
      </View>
    </View>
  );

  // Order matters in the picture bar: the gradient covers the picture, and the rows drawn later
  // stay above both. A clear plain bar lets touches between its icons through to the content
  // behind, whereas a coloured one keeps them.
  return (
    <View style={props.v2 ? styles.raised : undefined} pointerEvents="box-none">
      {isImage ? (
        <View style={[styles.bar, bar]}>
          <Picture
            image={props.backgroundImage}
            width={_width}
            height={IMAGE_HEIGHT}
            style={StyleSheet.absoluteFill}
          />
          <Gradient darkEdge="bottom" style={StyleSheet.absoluteFill} />
          {row}
          <View style={[styles.row, styles.titleRow]}>{center}</View>
        </View>
      ) : barType === 'translucent' ? (
        <BlurAndroid
          translucentColor={props.translucentColor ?? '#fff'}
          target={props._blurTarget}
          containerStyles={[styles.bar, bar]}
        >
          {row}
        </BlurAndroid>
      ) : (
        <View
          style={[styles.bar, bar, { backgroundColor }]}
          pointerEvents={isClear ? 'box-none' : 'auto'}
        >
          {row}
        </View>
      )}
    </View>
  );
}

/**
 * Android is named with undefined because leaving out its key would give it the default shadow.
 * Spreading undefined into the bar's style adds nothing.
 */
const shadowStyle: ViewStyle | undefined = Platform.select({
  android: undefined,
  ios: { boxShadow: '0 2px 3px rgba(0, 0, 0, 0.5)' },
  default: { boxShadow: '0 2px 4px rgba(0, 0, 0, 0.3)' },
});

/**
 * In titleRow, the bottom padding of 26 leaves 30 of the row's 56 for the title and lifts it off
 * the lower edge of the picture.
 */
const styles = StyleSheet.create({
  raised: { marginTop: -20 },
  bar: { width: '100%', paddingTop: 50, justifyContent: 'space-between' },
  row: { height: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  icons: { position: 'absolute', flexDirection: 'row' },
  center: { flex: 1, height: '100%', justifyContent: 'center' },
  centered: { alignItems: 'center' },
  titleRow: { paddingBottom: 26 },
});
