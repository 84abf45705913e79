import type { ViewStyle } from 'react-native';
import type { Responsivity, ScreenObject } from '../../types';
import { getMargins, getPlace, getResponsivity, type Region } from './getPlace';

/**
 * How objects with boxes on a canvas follow each other: below each other, side by side, or one over
 * the other. Drawn with the platform's own layout, objects then push down what stands below them
 * when they grow, and give up their room when they are hidden.
 */
export type Arrangement =
  | { type: 'object'; object: ScreenObject; region: Region; place: ViewStyle }
  | { type: 'rows' | 'layers'; parts: Arrangement[]; region: Region }
  /** A column without a style has no box: its one object takes its room. */
  | { type: 'columns'; parts: Arrangement[]; region: Region; styles: (ViewStyle | undefined)[] };

/** Room above the first of several rows: it stays when that row is hidden. */
export const getTopRoom = (part: Arrangement): number =>
  part.type === 'rows' ? (part.parts[0]?.region.y ?? 0) - part.region.y : 0;

interface Group {
  objects: ScreenObject[];
  end: number;
}

/** Cuts the objects wherever a straight line across one axis touches none of them. */
function cut(objects: ScreenObject[], start: 'x' | 'y', size: 'width' | 'height'): Group[] {
  const groups: Group[] = [];
  const inOrder = [...objects].sort((a, b) => a.attributes[start] - b.attributes[start]);
  for (const object of inOrder) {
    const { [start]: from, [size]: length } = object.attributes;
    const last = groups.at(-1);
    if (last && from < last.end) {
      last.objects.push(object);
      last.end = Math.max(last.end, from + length);
    } else {
      groups.push({ objects: [object], end: from + length });
    }
  }
  return groups;
}

const overlap = ({ attributes: a }: ScreenObject, { attributes: b }: ScreenObject) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** Spreads the objects over as few layers as keep them from covering each other, in their order. */
function stack(objects: ScreenObject[]): ScreenObject[][] {
  const layers: ScreenObject[][] = [];
  for (const object of objects) {
    const covers = layers.map((layer) => layer.some((other) => overlap(other, object)));
    (layers[covers.lastIndexOf(true) + 1] ??= []).push(object);
  }
  // Boxes can interlock without covering each other; then one of them gets a layer of its own.
  return layers.length > 1 ? layers : [objects.slice(0, 1), objects.slice(1)];
}

const getParts = (part: Arrangement): Responsivity[] =>
  part.type === 'object'
    ? [getResponsivity(part.object, part.region)]
    : part.parts.flatMap(getParts);

const scales = (part: Arrangement) =>
  getParts(part).some(({ horizontalScaling }) => horizontalScaling !== 'FIXED');

const isHeldElsewhere = (part: Arrangement) =>
  getParts(part).some(({ horizontalPositioning }) => horizontalPositioning !== 'LEFT');

/** Whether nothing can hide an object, which would then have to leave its room behind. */
const isAlwaysThere = ({ attributes: { hidden, visibility, deviceVisibility } }: ScreenObject) =>
  !hidden && !visibility && !deviceVisibility;

function placeColumn(part: Arrangement, takesRoom: boolean): [Arrangement, ViewStyle?] {
  const { width } = part.region;
  if (takesRoom) return [part, { flexGrow: 1, flexShrink: 1, flexBasis: width, minWidth: 0 }];
  if (part.type !== 'object' || !isAlwaysThere(part.object))
    return [part, { width, flexShrink: 0 }];
  // Most pictures and icons in rows: they keep their width by their own margins.
  const { left, right } = getMargins(part.object, part.region);
  const place = { ...part.place, alignSelf: undefined, marginLeft: left, marginRight: right };
  return [{ ...part, place }];
}

/** Columns that follow the width share what a wider screen gives; else those with room to move. */
function placeColumns(columns: Arrangement[]) {
  const takesRoom = columns.some(scales) ? scales : isHeldElsewhere;
  const placed = columns.map((column) => placeColumn(column, takesRoom(column)));
  return { parts: placed.map(([part]) => part), styles: placed.map(([, style]) => style) };
}

/** Arranges objects in a region; `y` is where the part above them ends. */
export function arrange(objects: ScreenObject[], region: Region): Arrangement {
  const [first] = objects;
  if (first && objects.length === 1) {
    return { type: 'object', object: first, region, place: getPlace(first, region) };
  }

  const rows = cut(objects, 'y', 'height');
  if (rows.length !== 1) {
    let y = Math.min(...objects.map(({ attributes }) => attributes.y));
    const parts = rows.map((row) => {
      const part = arrange(inOrderOf(objects, row), { ...region, y });
      y = row.end;
      return part;
    });
    return { type: 'rows', parts, region };
  }

  const columns = cut(objects, 'x', 'width');
  if (columns.length > 1) {
    let x = region.x;
    const parts = columns.map((column, index) => {
      const end = index === columns.length - 1 ? region.x + region.width : column.end;
      const part = arrange(inOrderOf(objects, column), { x, y: region.y, width: end - x });
      x = end;
      return part;
    });
    return { type: 'columns', region, ...placeColumns(parts) };
  }

  const layers = stack(objects);
  return { type: 'layers', parts: layers.map((layer) => arrange(layer, region)), region };
}

// What stands later in the definition is drawn on top.
const inOrderOf = (objects: ScreenObject[], group: Group) =>
  objects.filter((object) => group.objects.includes(object));
