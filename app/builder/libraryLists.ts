import type { DeviceType, TextAttributes } from '../../lib/types';
import type { Tap } from './actions';
import { material, type BarIcon, type ToggleStyle } from './library';
import type { Box, Part } from './parts';
import type { Content, Read } from './values';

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
    ...(emptyText && {
      listEmptyState: { textTitleDisplay: 'titleOnly', title: emptyText },
    }),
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
