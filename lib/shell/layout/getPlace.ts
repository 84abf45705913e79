import type { ViewStyle } from 'react-native';
import type { ObjectType, Responsivity, ScreenObject } from '../../types';

/** A part of the canvas: objects count their room from its edges. */
export interface Region {
  x: number;
  y: number;
  width: number;
}

/** From this width on, two pictures side by side fill a phone. */
const LARGE_PICTURE = 160;

/** Objects of these types are as high as what they hold, unless they say otherwise. */
const growing = new Set<ObjectType>([
  'label',
  'list',
  'table',
  'locationInput',
  'form',
  'group',
  'wrapper',
  'row',
  'column',
  'componentInstance',
]);

export function hasVariableHeight({
  type,
  attributes,
  children,
  responsivity,
}: ScreenObject): boolean {
  if (responsivity?.verticalScaling === 'VARIABLE_HEIGHT') return true;
  const isBox = type === 'section' || type === 'LAYOUT_SECTION';
  return attributes.variableHeight ?? (growing.has(type) || (isBox && Boolean(children?.length)));
}

/** Room to the left and to the right of an object in its region. */
export function getMargins({ attributes: { x, width } }: ScreenObject, region: Region) {
  return { left: x - region.x, right: region.x + region.width - x - width };
}

/** A picture or an icon beside something else keeps its shape, whatever the width of the screen. */
const isSmallPicture = ({ attributes: { width, height }, children }: ScreenObject) =>
  !children?.length && width <= height && width < LARGE_PICTURE;

/** How an object follows its parent's width: as it says, else as its box suggests. */
export function getResponsivity(object: ScreenObject, region: Region): Responsivity {
  const { left, right } = getMargins(object, region);
  const isWide = object.attributes.width > region.width / 2 && !isSmallPicture(object);
  const isCentred = left > 2 && Math.abs(left - right) <= 2;
  const side = isCentred ? 'CENTER' : left > right ? 'RIGHT' : 'LEFT';
  return {
    horizontalScaling: isWide ? 'SCALES_WITH_PARENT' : 'FIXED',
    horizontalPositioning: side,
    ...object.responsivity,
  };
}

/** The place of an object in its region: its margins, and its width and height where they are fixed. */
export function getPlace(object: ScreenObject, region: Region): ViewStyle {
  const { width, height, y } = object.attributes;
  const { left, right } = getMargins(object, region);
  const { horizontalScaling, horizontalPositioning, keepsShape } = getResponsivity(object, region);
  const vertical = {
    marginTop: y - region.y,
    height: keepsShape || hasVariableHeight(object) ? undefined : height,
    ...(keepsShape && { aspectRatio: width / height }),
  };
  if (horizontalScaling === 'SCALES_WITH_PARENT' || horizontalPositioning === 'LEFT_AND_RIGHT') {
    return { ...vertical, marginLeft: left, marginRight: right };
  }
  const sides: Record<string, ViewStyle> = {
    LEFT: { alignSelf: 'flex-start', marginLeft: left },
    RIGHT: { alignSelf: 'flex-end', marginRight: right },
    CENTER: { alignSelf: 'center', marginLeft: Math.max(0, left - right) },
  };
  const size =
    horizontalScaling === 'FITS_CONTENT' ? { marginLeft: left, marginRight: right } : { width };
  return { ...vertical, ...size, ...(sides[horizontalPositioning ?? 'LEFT'] ?? sides.LEFT) };
}

/**
 * Two boxes, one in the other, for a place that phones get wrong with one. They take the margin of a
 * box out of the height that follows from its width, and then narrow the box to that. In a box that is
 * as wide as its content, whatever grows takes all the height that there is.
 */
export function splitPlace(place: ViewStyle): [outer: ViewStyle, inner: ViewStyle] | undefined {
  if (place.width || place.position) return undefined;
  const { aspectRatio, alignSelf, height, ...margins } = place;
  if (aspectRatio && place.marginTop) return [{ ...margins, alignSelf }, { aspectRatio }];
  if (!alignSelf) return undefined;
  const justifyContent = alignSelf as ViewStyle['justifyContent'];
  return [
    { ...margins, flexDirection: 'row', justifyContent },
    { height, flexShrink: 1 },
  ];
}

/** The place of an object in a row or a column: its size alone. A spacer takes what is left. */
export function getPlaceInLine(object: ScreenObject): ViewStyle {
  if (object.type === 'rowSpacer' || object.type === 'columnSpacer') return { flexGrow: 1 };
  const { width, height } = object.attributes;
  return {
    width,
    maxWidth: '100%',
    height: hasVariableHeight(object) ? undefined : height,
    flexShrink: 1,
  };
}
