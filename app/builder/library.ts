import { objectTypes } from '../../lib/platformConstants';
import type { DeviceType, TextAttributes } from '../../lib/types';
import type { Tap } from './actions';
import { at, CANVAS_WIDTH, type Box, type Part } from './parts';
import type { Content, Read } from './values';

const MATERIAL = '@rodiruzer/ivazuzoz-urevarared';

/** An object that a component library draws, with the props of its manifest. */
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
  attributes: { libraryName, componentName, ...props },
});

const material = (componentName: string, name: string, box: Box, props: object) =>
  libraryPart(MATERIAL, componentName, name, box, props);

/** A list takes the height of its rows. */
const materialList: typeof material = (componentName, name, box, props) =>
  material(componentName, name, box, {
    variableHeight: true,
    listEmptyState: {
      textTitleDisplay: 'noText',
      buttonType: 'noButton',
      emptyStateImageStatus: 'noImage',
    },
    ...props,
  });

// ── Buttons and icons ───────────────────────────────────────────────────────────────────────────

interface ButtonStyle {
  type?: 'contained' | 'outlined' | 'text';
  primaryColor?: string;
  upperCase?: boolean;
  icon?: string;
  borderRadius?: number;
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
}

/** An icon that shows and changes whether `input` is true. */
export const iconToggle = (name: string, box: Box, input: Read, style: ToggleStyle = {}): Part =>
  material('IconToggle', name, box, {
    activeIcon: 'favorite',
    inactiveIcon: 'favorite-border',
    activeColor: '#9b0505',
    inactiveColor: '@text',
    toggleSize: 24,
    ...style,
    input,
  });

// ── Bars ────────────────────────────────────────────────────────────────────────────────────────

export interface BarIcon {
  icon: string;
  action?: Tap;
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
const picture = (url: string) => ({
  type: 'imageBinding',
  imageType: 'uploaded',
  filename1x: { url },
});

// ── Lists of records ────────────────────────────────────────────────────────────────────────────

interface TileTitle {
  text: Content;
  subtitle?: Content;
  subtitlePosition?: 'above' | 'below';
  styles?: { text?: TextAttributes; subtitle?: TextAttributes };
}

interface ImageListSettings {
  items: Read;
  image: Read;
  title?: TileTitle;
  onPress?: Tap;
  columnCount?: number;
  shape?: 'portrait' | 'landscape' | 'square';
  rounding?: number;
  iconButton?: (ToggleStyle & { input: Read }) | BarIcon;
  /** Stands in place of an empty list. */
  emptyText?: string;
}

/** A grid of pictures, one for each record. */
export function imageList(name: string, box: Box, settings: ImageListSettings): Part {
  const {
    title,
    shape = 'portrait',
    rounding = 6,
    iconButton,
    columnCount = 2,
    emptyText,
    ...rest
  } = settings;
  const isToggle = iconButton && 'input' in iconButton;
  const grid = materialList('ImageList', name, box, {
    ...rest,
    columnCount,
    imageStyles: { shape, rounding, shadow: false },
    listEmptyState: emptyText && { textTitleDisplay: 'titleOnly', title: emptyText },
    title: title
      ? {
          enabled: true,
          textPosition: 'bottom',
          subtitlePosition: 'below',
          backgroundEffect: 'solid',
          backgroundColor: '@secondary',
          textColor: '@text',
          ...title,
        }
      : { enabled: false },
    iconButton: iconButton
      ? {
          enabled: true,
          position: 'top',
          color: '@text',
          ...(isToggle
            ? {
                iconType: 'toggle',
                icon: 'favorite-border',
                activeIcon: 'favorite',
                inactiveIcon: 'favorite-border',
                activeColor: '#9b0505',
                inactiveColor: '@text',
              }
            : { iconType: 'icon' }),
          ...iconButton,
        }
      : { enabled: false },
  });
  const onWiderDevice = (extra: number) => ({ columnCount: columnCount + extra });
  const devices: Partial<Record<DeviceType, object>> = {
    tablet: onWiderDevice(2),
    desktop: onWiderDevice(4),
  };
  return { ...grid, devices };
}

interface AvatarListSettings {
  records: Read;
  image: Read;
  title: Content;
  onPress?: Tap;
  size?: number;
}

/** Round pictures in a row, each with its name below. */
export const avatarList = (name: string, box: Box, settings: AvatarListSettings): Part =>
  materialList('AvatarList', name, box, {
    imageList: settings.records,
    image: settings.image,
    avatarClickActions: settings.onPress,
    imageChild: { imageSize: settings.size ?? 64, imageRounding: 40, cropMenu: 'cover' },
    textChild: { enabled: true, textPos: 1, title: settings.title },
    imageSpacing: 15,
  });

interface ChipListSettings {
  records: Read;
  title: Content;
  onPress?: Tap;
}

export const chipList = (name: string, box: Box, settings: ChipListSettings): Part =>
  materialList('ChipList', name, box, {
    imageList: settings.records,
    clickActions: settings.onPress,
    text: { title: settings.title },
    chipStyles: {
      backgroundColor: '#f4f2ef',
      border: false,
      chipSize: 36,
      rounding: 18,
      shadow: false,
    },
    imageSpacing: 8,
  });

interface TilesSettings {
  records: Read;
  image: Read;
  title?: Content;
  onPress?: Tap;
  size?: number;
  /** 1 draws tall tiles, 0 square ones. */
  shape?: 0 | 1;
}

/** Pictures in a row that scrolls sideways, with their names below. */
export const horizontalImageList = (name: string, box: Box, settings: TilesSettings): Part =>
  materialList('HorizontalImageList', name, box, {
    imageList: settings.records,
    image: settings.image,
    clickActions: settings.onPress,
    imageChild: {
      imageSize: settings.size ?? 150,
      imageRounding: 6,
      shape: settings.shape ?? 0,
      shadow: false,
    },
    imageOverlay: { enabled: false },
    bottomBarStyle: { enabled: false },
    bottomBarText: { enabled: settings.title !== undefined, bbTitle: settings.title },
    imageSpacing: 12,
  });

interface SimpleListSettings {
  records: Read;
  firstLine: Content;
  secondLine?: Content;
  image?: Read;
  onPress?: Tap;
  dividerType?: 'inset' | 'full' | 'none';
}

/** Rows of one or two lines, with a picture at their start. */
export const simpleList = (name: string, box: Box, settings: SimpleListSettings): Part =>
  materialList('SimpleList', name, box, {
    items: settings.records,
    onPress: settings.onPress,
    firstLine: { text: settings.firstLine, titleLineNum: 1 },
    secondLine: {
      enabled: settings.secondLine !== undefined,
      text: settings.secondLine,
      subtitleLineNum: 1,
    },
    leftSection: settings.image
      ? { enabled: true, type: 'image', image: settings.image }
      : { enabled: false },
    rightSection: settings.onPress
      ? { enabled: true, iconType: 'icon', icon: 'chevron-right', iconColor: '#9e9e9e' }
      : { enabled: false },
    dividerType: settings.dividerType ?? 'inset',
    dividerColor: '#e8e6e3',
  });

interface SliderSettings {
  images: Read;
  image: Read;
  action?: Tap;
  /** Seconds between two pictures; none stands still. */
  autoplay?: number;
  /** "1/3" and arrows in place of dots. */
  counter?: boolean;
}

export const imageSlider = (name: string, box: Box, settings: SliderSettings): Part =>
  libraryPart('image-slider', 'ImageSlider', name, box, {
    images: settings.images,
    image: settings.image,
    action: settings.action,
    autoplay: { enabled: settings.autoplay !== undefined, autoplayTime: settings.autoplay },
    dots: {
      enabled: true,
      showDots: !settings.counter,
      position: 'inside',
      activeColor: '@primary',
      inactiveColor: '#c9c5c0',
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
    backgroundColor: '#ffffff',
  });

export const starRating = (name: string, box: Box, rating: Read, starSize = 16): Part => ({
  ...libraryPart('star-rating', 'StarRating', name, box, {
    rating,
    numberOfStars: 5,
    starSize,
    iconType: 'star',
    activeColor: '#b07d00',
    inactiveColor: '#8f8a84',
    editable: false,
  }),
  responsivity: { horizontalScaling: 'FIXED' },
});
