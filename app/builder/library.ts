import { objectTypes } from '../../lib/platformConstants';
import type { Tap } from './actions';
import { at, CANVAS_WIDTH, type Box, type Part } from './parts';
import { colors } from './theme';
import { type Content, type Read } from './values';

const MATERIAL = '@rodiruzer/ivazuzoz-urevarared';

/** An object that a component library draws, with the props of its manifest. It is as high as its box. */
export const libraryPart = (
  libraryName: string,
  componentName: string,
  name: string,
  box: Box,
  props: object,
): Part => ({
  type: objectTypes.LIBRARY_COMPONENT,
  name,
  box,
  attributes: { libraryName, componentName, variableHeight: false, ...props },
});

export const material = (componentName: string, name: string, box: Box, props: object) =>
  libraryPart(MATERIAL, componentName, name, box, props);

// ── Buttons and icons ───────────────────────────────────────────────────────────────────────────

interface ButtonStyle {
  type?: 'contained' | 'outlined' | 'text';
  primaryColor?: string;
  upperCase?: boolean;
  icon?: string;
  borderRadius?: number;
  shadow?: boolean;
}

export const button = (
  name: string,
  box: Box,
  text: Content,
  action?: Tap,
  style: ButtonStyle = {},
): Part =>
  material('Button', name, box, {
    type: 'contained',
    primaryColor: '@primary',
    contrastColor: '@contrast:primaryColor',
    upperCase: true,
    shadow: false,
    borderRadius: 6,
    ...style,
    text,
    action,
  });

/** A round button with one icon, which floats above a screen. */
export const actionButton = (name: string, box: Box, icon: string, action: Tap): Part =>
  material('ActionButton', name, box, {
    buttonType: 'standard',
    backgroundColor: '@primaryDark',
    color: '@contrast:backgroundColor',
    icon,
    action,
  });

interface IconStyle {
  iconSize?: number;
  iconColor?: string;
  accessibilityLabel?: string;
}

/** A Material icon, centred in its box. */
export const icon = (
  name: string,
  box: Box,
  iconName: string,
  onPress?: Tap,
  style: IconStyle = {},
): Part =>
  material('Icon', name, box, { iconSize: 24, iconColor: '@text', ...style, iconName, onPress });

export interface ToggleStyle {
  activeIcon?: string;
  inactiveIcon?: string;
  activeColor?: string;
  inactiveColor?: string;
  toggleSize?: number;
  accessibilityLabel?: string;
  /** Run after a tap has turned it on, or off. */
  activeActions?: Tap;
  inactiveActions?: Tap;
}

/** How a toggle looks unless its screen says otherwise. */
export const heart: ToggleStyle = {
  activeIcon: 'favorite',
  inactiveIcon: 'favorite-border',
  activeColor: colors.heart,
  inactiveColor: '@text',
};

/** An icon that shows and changes whether `input` is true. */
export const iconToggle = (name: string, box: Box, input: Read, style: ToggleStyle = {}): Part =>
  material('IconToggle', name, box, { ...heart, toggleSize: 24, ...style, input });

// ── Bars ────────────────────────────────────────────────────────────────────────────────────────

export interface BarIcon {
  icon: string;
  action?: Tap;
  /** Where the icon's usual name would mislead. */
  accessibilityLabel?: string;
}

interface AppBarSettings {
  title?: Content;
  logo?: string;
  left?: BarIcon;
  /** At most two. */
  right?: BarIcon[];
  backgroundColor?: string;
  color?: string;
  shadow?: boolean;
}

const slot = (entry: BarIcon | undefined) =>
  entry ? { enabled: true, iconType: 'icon', ...entry } : { enabled: false };

/** The bar begins under the status bar and ends here. */
export const APP_BAR_END = 76;

export function appBar(name: string, settings: AppBarSettings): Part {
  const { title = '', logo, left, right = [], ...style } = settings;
  return material('AppBar', name, at(0, 20, CANVAS_WIDTH, APP_BAR_END - 20), {
    barType: 'solid',
    backgroundColor: '@secondary',
    color: '@primary',
    shadow: false,
    v2: true,
    ...style,
    title: logo
      ? { titleType: 'logo', align: 'center', logoSize: 40, logoImage: picture(logo) }
      : { titleType: 'text', align: 'center', text: title },
    leftIcon: slot(left),
    rightIcon1: slot(right[0]),
    rightIcon2: slot(right[1]),
  });
}

export interface Tab {
  label: string;
  icon: string;
  /** The active tab has none. */
  action?: Tap;
}

export const TAB_BAR_HEIGHT = 56;

export const tabNavigator = (name: string, tabs: Tab[], activeTab?: string): Part => ({
  ...material('TabNavigator', name, at(0, 0, CANVAS_WIDTH, TAB_BAR_HEIGHT), {
    ...Object.fromEntries(tabs.map((tab, index) => [`tab${index}`, { enabled: true, ...tab }])),
    activeTab,
    activeColor: '@primary',
    inactiveColor: '#757575',
    backgroundColor: '#ffffff',
  }),
});

/** One of the app's own pictures, for a library component. */
export const picture = (url: string) => ({
  type: 'imageBinding',
  imageType: 'uploaded',
  filename1x: { url },
});

export interface SliderSettings {
  images: Read;
  image: Read;
  action?: Tap;
  /** Seconds between two pictures. */
  autoplay?: number;
  /** Dots tell which picture is shown: unless this says otherwise, where they change by themselves. */
  dots?: boolean;
  /** "1/3" and arrows in place of dots. */
  counter?: boolean;
  /** Where the pictures lead, if all of them lead to the same place. */
  accessibilityLabel?: string;
}

export const imageSlider = (name: string, box: Box, settings: SliderSettings): Part =>
  libraryPart('image-slider', 'ImageSlider', name, box, {
    images: settings.images,
    image: settings.image,
    action: settings.action,
    accessibilityLabel: settings.accessibilityLabel,
    autoplay: { enabled: settings.autoplay !== undefined, autoplayTime: settings.autoplay },
    dots: {
      enabled: settings.dots ?? settings.counter ?? settings.autoplay !== undefined,
      showDots: !settings.counter,
      position: 'inside',
      activeColor: '@primary',
      inactiveColor: colors.border,
      backgroundColor: 'rgba(0, 0, 0, 0.6)',
      textColor: '#ffffff',
      rounding: 12,
    },
    arrows: {
      enabled: settings.counter ?? false,
      leftIcon: 'chevron-left',
      rightIcon: 'chevron-right',
      iconColor: '@text',
      iconSize: 28,
      enableBackground: true,
      backgroundColor: '@secondary',
      backgroundRounding: 14,
    },
  });

// ── Texts and pictures ──────────────────────────────────────────────────────────────────────────

export const markdown = (name: string, box: Box, text: string): Part =>
  libraryPart('markdownLib', 'MarkdownRenderer', name, box, { variableHeight: true, text });

export const imageZoom = (name: string, box: Box, image: Read): Part =>
  libraryPart('zoomableimagelib', 'ImageZoom', name, box, {
    image,
    maxZoom: 10,
    resizeMode: 'contain',
    longPress: { duration: 600 },
    backgroundColor: '@primaryDark',
  });

export const qrCode = (name: string, box: Box, text: Content): Part =>
  libraryPart('quenbrisk-qrcode-generator', 'QuenbriskQrcodeGenerator', name, box, {
    text,
    fontcolor: '#000000',
    bgcolor: '#ffffff',
  });

// ── Stars ───────────────────────────────────────────────────────────────────────────────────────

const stars = (name: string, box: Box, props: object): Part => ({
  ...libraryPart('star-rating', 'StarRating', name, box, {
    numberOfStars: 5,
    iconType: 'star',
    activeColor: colors.star,
    inactiveColor: '#8f8a84',
    ...props,
  }),
  responsivity: { horizontalScaling: 'FIXED' },
});

export const starRating = (name: string, box: Box, rating: Read, starSize = 16): Part =>
  stars(name, box, { rating, starSize, editable: false });

/** Stars that the user sets, read by `typed()`; they take 220 by 44 points. */
export const starInput = (name: string, box: Box): Part => ({
  ...stars(name, box, { starSize: 32, editable: true, ratingEditable: null }),
  holds: 'ratingEditable',
});
