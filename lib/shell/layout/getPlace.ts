import type { ViewStyle } from 'react-native';
import type { ObjectType, Responsivity, ScreenObject } from '../../types';
import type { Arrangement } from './arrange';

/** A part of the canvas: objects count their room from its edges. */
export interface Region {
  x: number;
  y: number;
  width: number;
}

/** Objects of these types are as high as what they hold, unless they say otherwise. */
const growing = new Set<ObjectType>([
  'label',
  'list',
  'form',
  'group',
  'wrapper',
  'row',
  'column',
  'componentInstance',
]);

export function hasVariableHeight({ type, attributes, children }: ScreenObject): boolean {
  const isBox = type === 'section' || type === 'LAYOUT_SECTION';
  return attributes.variableHeight ?? (growing.has(type) || (isBox && Boolean(children?.length)));
}

/** Room to the left and to the right of an object in its region. */
function getMargins({ attributes: { x, width } }: ScreenObject, region: Region) {
  return { left: x - region.x, right: region.x + region.width - x - width };
}

/** How an object follows its parent's width: as it says, else as its box suggests. */
function getResponsivity(object: ScreenObject, region: Region): Responsivity {
  const { left, right } = getMargins(object, region);
  const wide = object.attributes.width > region.width / 2;
  const side = Math.abs(left - right) <= 2 ? 'CENTER' : left > right ? 'RIGHT' : 'LEFT';
  return {
    horizontalScaling: wide ? 'SCALES_WITH_PARENT' : 'FIXED',
    horizontalPositioning: side,
    ...object.responsivity,
  };
}

/** The place of an object in its region: its margins, and its width and height where they are fixed. */
export function getPlace(object: ScreenObject, region: Region): ViewStyle {
  const { width, height, y } = object.attributes;
  const { left, right } = getMargins(object, region);
  const { horizontalScaling, horizontalPositioning } = getResponsivity(object, region);
  const vertical = {
    marginTop: y - region.y,
    height: hasVariableHeight(object) ? undefined : height,
  };
  if (horizontalScaling === 'SCALES_WITH_PARENT') {
    return { ...vertical, marginLeft: left, marginRight: right };
  }
  const sides: Record<string, ViewStyle> = {
    LEFT: { alignSelf: 'flex-start', marginLeft: left },
    RIGHT: { alignSelf: 'flex-end', marginRight: right },
    CENTER: { alignSelf: 'center', marginLeft: Math.max(0, left - right) },
  };
  return { ...vertical, width, ...(sides[horizontalPositioning ?? 'LEFT'] ?? sides.LEFT) };
}

/** Whether a part takes a share of the room that a wider screen gives. */
function takesRoom(part: Arrangement): boolean {
  if (part.type !== 'object') return part.parts.some(takesRoom);
  const { horizontalScaling, horizontalPositioning } = getResponsivity(part.object, part.region);
  return horizontalScaling === 'SCALES_WITH_PARENT' || horizontalPositioning !== 'LEFT';
}

export function getColumnStyle(part: Arrangement): ViewStyle {
  const { width } = part.region;
  return takesRoom(part)
    ? { flexGrow: 1, flexShrink: 1, flexBasis: width, minWidth: 0 }
    : { width, flexShrink: 0 };
}
