import { listTypes, locationTypes, objectTypes } from '../../lib/platformConstants';
import type {
  BoxAttributes,
  DeviceType,
  LocationValue,
  ObjectType,
  Responsivity,
  TextAttributes,
} from '../../lib/types';
import type { FieldHandle } from '../definition/tables/defineTable';
import type { Tap } from './actions';
import { colors } from './theme';
import { isRead, type Content, type Read, type Test } from './values';

/** A place on the canvas, in points; x and y count from the corner of what holds the part. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** An element of a screen as its author writes it; `screen` turns it into the stored form. */
export interface Part {
  type: ObjectType;
  /** Tells the part from its neighbours; its id follows from it. */
  name: string;
  box: Box;
  /** Settings; values and taps may stand anywhere in them. */
  attributes: object;
  children?: Part[];
  /** The records that a list draws its children for, or the one that a form updates. */
  list?: Read;
  /** The fields that a form writes, and their table. */
  writes?: { tableId: string; fields: FieldHandle[] };
  /** The prop in which a library component keeps what the user enters: `typed()` reads it. */
  holds?: string;
  tap?: Tap;
  shown?: Test;
  /** A grey shape keeps its room until it is known whether it is shown. */
  expected?: boolean;
  responsivity?: Responsivity;
  devices?: Partial<Record<DeviceType, object>>;
}

/** Screens are drawn for a phone of this width. */
export const CANVAS_WIDTH = 390;

export const at = (x: number, y: number, width: number, height: number): Box => ({
  x,
  y,
  width,
  height,
});

/** The width of the screen between its margins. */
export const inset = (height: number, margin = 16): Box =>
  at(margin, 0, CANVAS_WIDTH - 2 * margin, height);

export const wide = (height: number): Box => at(0, 0, CANVAS_WIDTH, height);

/** Puts each part below the one before it; a part's own y is added to the gap. */
export function stack(top: number, gap: number, parts: Part[]): Part[] {
  let y = top;
  return parts.map((part) => {
    const box = { ...part.box, y: y + part.box.y };
    y = box.y + box.height + gap;
    return { ...part, box };
  });
}

/** More room above a part. */
export const lower = (distance: number, part: Part): Part => ({
  ...part,
  box: { ...part.box, y: part.box.y + distance },
});

/** Where the lowest of the parts ends. */
export const getEnd = (parts: Part[]): number =>
  Math.max(0, ...parts.map(({ box }) => box.y + box.height));

/** An object holds one condition: a part that has one already gets a group for the next. */
function makeRoomForCondition(part: Part): Part {
  if (!part.shown) return part;
  const { name, box, responsivity, expected } = part;
  const outer = group(name, box, [{ ...part, box: { ...box, x: 0, y: 0 } }]);
  return { ...outer, expected, responsivity: { ...responsivity, keepsShape: false } };
}

/** Draws a part only while all its conditions hold; what stands below it closes up. */
export const showIf = (conditions: Test | Test[], part: Part): Part =>
  [conditions]
    .flat()
    .reduceRight((inner, shown) => ({ ...makeRoomForCondition(inner), shown }), part);

/** As `showIf`, for a part that is there most of the time: it has its room while the screen loads. */
export const expectIf = (conditions: Test | Test[], part: Part): Part =>
  showIf(conditions, { ...part, expected: true });

/** The height of the part follows its width, so that a picture in it is never cut. */
export const keepShape = (part: Part): Part => ({
  ...part,
  responsivity: { ...part.responsivity, keepsShape: true },
});

/** A part as wide as what it holds, at most as its box. It keeps to one side of that. */
export const fitContent = (side: 'LEFT' | 'RIGHT', part: Part): Part => ({
  ...part,
  responsivity: { horizontalScaling: 'FITS_CONTENT', horizontalPositioning: side },
});

/** A part that keeps the width of its box on every screen. */
export const keepWidth = (part: Part): Part => ({
  ...part,
  responsivity: { ...part.responsivity, horizontalScaling: 'FIXED' },
});

/** Settings that differ on a kind of device. */
export const onDevice = (device: DeviceType, attributes: object, part: Part): Part => ({
  ...part,
  devices: { ...part.devices, [device]: attributes },
});

/** Draws a part on these kinds of device alone. */
export const onlyOn = (devices: DeviceType[], part: Part): Part => ({
  ...part,
  attributes: {
    ...part.attributes,
    deviceVisibility: Object.fromEntries(
      (['mobile', 'tablet', 'desktop'] as const).map((kind) => [kind, devices.includes(kind)]),
    ),
  },
});

export type TextStyle = TextAttributes & {
  maxLines?: 1;
  maxLength?: number;
  accessibilityLabel?: string;
};

export const label = (
  name: string,
  box: Box,
  text: Content,
  { maxLines, ...style }: TextStyle = {},
  tap?: Tap,
): Part => ({
  type: objectTypes.LABEL,
  name,
  box,
  attributes: { color: '@text', ...style, text, ...(maxLines && { multiline: false }) },
  tap,
});

type BoxStyle = BoxAttributes & { accessibilityLabel?: string; variableHeight?: boolean };

export const section = (
  name: string,
  box: Box,
  style: BoxStyle,
  children: Part[] = [],
  tap?: Tap,
): Part => ({ type: objectTypes.SECTION, name, box, attributes: style, children, tap });

/** A section without corners, such as the disc behind a number. */
export const ellipse = (name: string, box: Box, style: BoxStyle): Part => ({
  type: objectTypes.ELLIPSE,
  name,
  box,
  attributes: style,
});

export const group = (
  name: string,
  box: Box,
  children: Part[],
  tap?: Tap,
  accessibilityLabel?: string,
): Part => ({
  type: objectTypes.GROUP,
  name,
  box,
  attributes: { accessibilityLabel },
  children,
  tap,
});

/** A group as large as its parts, with the same margin on both sides of them. */
export function around(name: string, parts: Part[]): Part {
  const left = Math.min(...parts.map(({ box }) => box.x));
  const right = Math.max(...parts.map(({ box }) => box.x + box.width));
  return group(name, at(0, 0, left + right, getEnd(parts)), parts);
}

/** Parts below each other that come and go together. */
export const column = (name: string, gap: number, parts: Part[]): Part =>
  around(name, stack(0, gap, parts));

export const line = (name: string, box: Box, backgroundColor: string = colors.divider): Part => ({
  type: objectTypes.LINE,
  name,
  box,
  attributes: { backgroundColor },
});

type ImageStyle = BoxAttributes & {
  imageResize?: 'cover' | 'contain';
  accessibilityLabel?: string;
};

/** One of the app's own pictures, by its name in the asset map, or one that a record holds. */
export const image = (
  name: string,
  box: Box,
  picture: string | Read,
  style: ImageStyle = {},
  tap?: Tap,
): Part => ({
  type: objectTypes.IMAGE,
  name,
  box,
  attributes:
    typeof picture === 'string'
      ? { ...style, imageType: 'uploaded', filename1x: picture }
      : { ...style, imageType: 'dynamic', imageBinding: picture },
  tap,
});

interface ListStyle {
  rowMargin?: number;
  columnCount?: number;
  /** The rows stand side by side, and scroll sideways. */
  horizontal?: boolean;
}

/** Draws its children once for each record. */
export const list = (
  name: string,
  box: Box,
  records: Read,
  children: Part[],
  { rowMargin = 0, ...style }: ListStyle = {},
  tap?: Tap,
): Part => ({
  type: objectTypes.LIST,
  name,
  box,
  attributes: {
    ...style,
    rowMargin,
    masonry: true,
    ...(style.columnCount && { listType: listTypes.GRID }),
  },
  children,
  list: records,
  tap,
});

interface InputStyle extends BoxAttributes, TextAttributes {
  placeholder?: string;
  placeholderColor?: string;
  inputType?: 'default' | 'number' | 'phone' | 'email' | 'uppercase';
  multiline?: boolean;
  autoFocus?: boolean;
  padding?: number;
  defaultValue?: Content;
  /** Where the placeholder is no good name for it. */
  accessibilityLabel?: string;
}

const fieldStyle = {
  backgroundColor: '#ffffff',
  borderColor: colors.border,
  borderRadius: 8,
  borderStyle: 'solid',
  borderWidth: 1,
  color: '@text',
  fontSize: 16,
  padding: 12,
} as const;

export const input = (name: string, box: Box, style: InputStyle = {}): Part => ({
  type: objectTypes.INPUT,
  name,
  box,
  attributes: { ...fieldStyle, ...style },
});

interface LocationStyle extends Omit<InputStyle, 'inputType' | 'multiline' | 'defaultValue'> {
  /** The name of a Material icon. */
  icon?: string;
  errorColor?: string;
  defaultValue?: Read | LocationValue;
}

/** Searches places by what is typed, and holds the one that is picked: `located()` reads it. */
export const locationInput = (
  name: string,
  box: Box,
  { defaultValue: value, ...style }: LocationStyle = {},
): Part => ({
  type: objectTypes.LOCATION_INPUT,
  name,
  box,
  attributes: {
    ...fieldStyle,
    errorColor: colors.error,
    ...style,
    defaultValue: value && {
      defaultType: isRead(value) ? locationTypes.BINDING : locationTypes.CUSTOM,
      value,
    },
  },
});

interface SelectSettings {
  /** Names the input for screen readers. */
  label: string;
  options: Read;
  /** The field that labels an option. */
  labels: FieldHandle;
  placeholder?: string;
}

export const select = (name: string, box: Box, settings: SelectSettings): Part => ({
  type: objectTypes.SELECT,
  name,
  box,
  attributes: {
    ...fieldStyle,
    placeholder: settings.placeholder ?? 'Select...',
    accessibilityLabel: settings.label,
    select: { ...settings.options, options: { labelField: settings.labels.fieldId } },
  },
});

export const imageUpload = (name: string, box: Box): Part => ({
  type: objectTypes.IMAGE_UPLOAD,
  name,
  box,
  attributes: { borderRadius: 8 },
});

export const checkbox = (name: string, box: Box, accessibilityLabel: string): Part => ({
  type: objectTypes.CHECKBOX,
  name,
  box,
  attributes: { activeColor: '@primary', inactiveColor: colors.muted, accessibilityLabel },
});
