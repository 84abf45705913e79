import type { DeviceType, TextAttributes } from '../../lib/types';
import type { Tap } from './actions';
import { heart, material, type BarIcon, type ToggleStyle } from './library';
import type { Box, Part } from './parts';
import { colors } from './theme';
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

const whileEmpty = (title?: string) =>
  title ? { listEmptyState: { textTitleDisplay: 'titleOnly', title } } : {};

/** A toggle or an icon on each record of a list, with a tap of its own. */
type RowButton = (ToggleStyle & { input: Read }) | BarIcon;

function getRowButton(button: RowButton | null | undefined) {
  if (!button) return { enabled: false };
  if ('input' in button) {
    return { enabled: true, iconType: 'toggle', icon: heart.inactiveIcon, ...heart, ...button };
  }
  const { action, ...icon } = button;
  return { enabled: true, iconType: 'icon', ...icon, onPress: action };
}

interface TileTitle {
  text: Content;
  /** So many lines may the text take. */
  titleLineNum?: 1 | 2;
  subtitle?: Content;
  subtitlePosition?: 'above' | 'below';
  backgroundEffect?: 'solid' | 'gradient';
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
  iconButton?: RowButton;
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
  const grid = materialList('ImageList', name, box, {
    ...rest,
    columnCount,
    imageStyles: { shape, rounding, shadow: false },
    ...whileEmpty(emptyText),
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
    iconButton: { position: 'top', color: '@text', ...getRowButton(iconButton) },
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
  /** A line break in it begins a second line. */
  title: Content;
  image?: Read;
  onPress?: Tap;
}

export const chipList = (name: string, box: Box, settings: ChipListSettings): Part =>
  materialList('ChipList', name, box, {
    imageList: settings.records,
    clickActions: settings.onPress,
    text: { title: settings.title },
    image: { enabled: settings.image !== undefined, image: settings.image, imageRounding: 14 },
    chipStyles: {
      backgroundColor: colors.surface,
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
  /** So many lines may the first text take. */
  titleLines?: 1 | 2;
  secondLine?: Content;
  subtitleLines?: number;
  image?: Read;
  onImagePress?: Tap;
  /** A small round picture in place of `image`, which may have a tap of its own. */
  avatar?: { image: Read; onPress?: Tap };
  /** At the end of the row, in place of the arrow; null leaves the end empty. */
  button?: RowButton | null;
  onPress?: Tap;
  dividerType?: 'inset' | 'full' | 'none';
  /** Stands in place of an empty list. */
  emptyText?: string;
  backgroundColor?: string;
}

/** Rows of one or two lines, with a picture at their start. */
export const simpleList = (name: string, box: Box, settings: SimpleListSettings): Part =>
  materialList('SimpleList', name, box, {
    items: settings.records,
    onPress: settings.onPress,
    firstLine: { text: settings.firstLine, titleLineNum: settings.titleLines ?? 1 },
    secondLine: {
      enabled: settings.secondLine !== undefined,
      text: settings.secondLine,
      subtitleLineNum: settings.subtitleLines ?? 1,
    },
    leftSection: settings.avatar
      ? { enabled: true, type: 'avatar', ...settings.avatar }
      : {
          enabled: settings.image !== undefined,
          type: 'image',
          image: settings.image,
          onPress: settings.onImagePress,
        },
    rightSection: {
      iconColor: settings.button ? '@text' : colors.muted,
      ...getRowButton(
        settings.button === undefined
          ? settings.onPress && { icon: 'chevron-right' }
          : settings.button,
      ),
    },
    background: {
      enabled: settings.backgroundColor !== undefined,
      backgroundColor: settings.backgroundColor,
    },
    dividerType: settings.dividerType ?? 'inset',
    dividerColor: colors.divider,
    ...whileEmpty(settings.emptyText),
  });

interface CardButton {
  text: string;
  onPress: Tap;
  /** It is drawn while this has a value that is not false. */
  enabled?: Read;
}

interface CardListSettings {
  records: Read;
  image: Read;
  title: Content;
  subtitle?: Content;
  button?: CardButton;
  /** A quieter one, under the first or in its place. */
  secondButton?: CardButton;
  onPress?: Tap;
}

/** Cards in two columns, each with a square picture, its texts and a button. */
export const cardList = (name: string, box: Box, settings: CardListSettings): Part =>
  materialList('CardList', name, box, {
    items: settings.records,
    onPress: settings.onPress,
    cardLayout: 'masonry',
    columnCount: 2,
    cardStyles: { background: true, backgroundColor: '#ffffff', shadow: true, rounding: 8 },
    media: { enabled: true, image: settings.image, position: 'top', shape: 'square' },
    title: { enabled: true, text: settings.title },
    subtitle: { enabled: settings.subtitle !== undefined, text: settings.subtitle },
    button1: {
      enabled: settings.button !== undefined,
      background: true,
      backgroundColor: '@primary',
      rounding: 6,
      ...settings.button,
    },
    button2: {
      enabled: settings.secondButton !== undefined,
      border: true,
      borderColor: colors.border,
      rounding: 6,
      ...settings.secondButton,
    },
  });
