import type { DeviceType, ScreenDefinition, ScreenObject } from '../../types';
import { getResponsiveObject } from '../renderer/getResponsiveObject';

/** Objects that stay in place over the body: at the top edge, at the bottom edge, or all over. */
export interface FixedObjects {
  top: ScreenObject[];
  bottom: ScreenObject[];
  full: ScreenObject[];
  /** How far the bottom objects reach into the screen: the body keeps this room free at its end. */
  footerHeight: number;
}

const splits = new WeakMap<ScreenDefinition, Partial<Record<DeviceType, FixedObjects>>>();

function split(screen: ScreenDefinition, deviceType: DeviceType): FixedObjects {
  const objects = screen.layout.fixed
    .flatMap((wrapper) => getResponsiveObject(wrapper, deviceType).children ?? [])
    .map((object) => getResponsiveObject(object, deviceType));
  const isFixedBottom = ({ layout }: ScreenObject) => layout?.bottom !== undefined;
  const isFull = (object: ScreenObject) =>
    isFixedBottom(object) && object.layout?.top !== undefined;
  const bottom = objects.filter((object) => isFixedBottom(object) && !isFull(object));
  const start = Math.min(screen.height, ...bottom.map(({ attributes }) => attributes.y));
  return {
    top: objects.filter((object) => !isFixedBottom(object)),
    full: objects.filter(isFull),
    // They are drawn in a box of their own, so their boxes count from its top.
    bottom: bottom.map(
      (object) =>
        ({
          ...object,
          attributes: { ...object.attributes, y: object.attributes.y - start },
        }) as ScreenObject,
    ),
    footerHeight: screen.height - start,
  };
}

export function getFixedObjects(screen: ScreenDefinition, deviceType: DeviceType): FixedObjects {
  const known = splits.get(screen) ?? {};
  splits.set(screen, known);
  return (known[deviceType] ??= split(screen, deviceType));
}

/** The colour of a section that spans the screen at an edge: it also fills the inset beside it. */
export function getEdgeColor(
  objects: ScreenObject[],
  screen: ScreenDefinition,
): string | undefined {
  const edge = objects.find(
    ({ type, attributes }) => type === 'section' && attributes.width >= screen.width,
  );
  return edge?.type === 'section' ? edge.attributes.backgroundColor : undefined;
}
