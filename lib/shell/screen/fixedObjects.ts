import type { EvaluationContext } from '../../data/context';
import { getVisible } from '../../data/filters/getVisible';
import type { CommonAttributes, DeviceType, ScreenDefinition, ScreenObject } from '../../types';
import { getResponsiveObject } from '../renderer/getResponsiveObject';

/** A section that spans the screen, and what decides whether it is seen. */
interface Edge {
  color?: string;
  around: { attributes: Pick<CommonAttributes, 'visibility'> }[];
}

/** Objects that stay in place over the body: at the top edge, at the bottom edge, or all over. */
export interface FixedObjects {
  top: ScreenObject[];
  bottom: ScreenObject[];
  /** What spans the screen lies under the bars, or over them where it comes after them. */
  under: ScreenObject[];
  over: ScreenObject[];
  /** How far the top objects reach into the screen: what the user is led to stands below them. */
  headerHeight: number;
  /** How far the bottom objects reach into the screen: the body keeps this room free at its end. */
  footerHeight: number;
  edges: { top: Edge[]; bottom: Edge[] };
}

const splits = new WeakMap<ScreenDefinition, Partial<Record<DeviceType, FixedObjects>>>();

const findEdges = (objects: ScreenObject[], width: number): Edge[] =>
  objects.flatMap(({ type, attributes, children = [] }) => {
    const { visibility } = attributes;
    const isEdge = type === 'section' && attributes.width >= width;
    const edges = isEdge
      ? [{ color: attributes.backgroundColor, around: [] }]
      : findEdges(children, width);
    return edges.map((edge) => ({
      ...edge,
      around: [...edge.around, { attributes: { visibility } }],
    }));
  });

function split(screen: ScreenDefinition, deviceType: DeviceType): FixedObjects {
  const objects = screen.layout.fixed
    .flatMap((wrapper) => getResponsiveObject(wrapper, deviceType).children ?? [])
    .map((object) => getResponsiveObject(object, deviceType));
  const isFixedBottom = ({ layout }: ScreenObject) => layout?.bottom !== undefined;
  const isFull = (object: ScreenObject) =>
    isFixedBottom(object) && object.layout?.top !== undefined;
  const bottom = objects.filter((object) => isFixedBottom(object) && !isFull(object));
  const start = Math.min(screen.height, ...bottom.map(({ attributes }) => attributes.y));
  const top = objects.filter((object) => !isFixedBottom(object));
  const lastBar = objects.map(isFull).lastIndexOf(false);
  return {
    top,
    under: objects.slice(0, lastBar + 1).filter(isFull),
    over: objects.slice(lastBar + 1),
    // They are drawn in a box of their own, so their boxes count from its top.
    bottom: bottom.map(
      (object) =>
        ({
          ...object,
          attributes: { ...object.attributes, y: object.attributes.y - start },
        }) as ScreenObject,
    ),
    headerHeight: Math.max(0, ...top.map(({ attributes: { y, height } }) => y + height)),
    footerHeight: screen.height - start,
    edges: { top: findEdges(top, screen.width), bottom: findEdges(bottom, screen.width) },
  };
}

export function getFixedObjects(screen: ScreenDefinition, deviceType: DeviceType): FixedObjects {
  const known = splits.get(screen) ?? {};
  splits.set(screen, known);
  return (known[deviceType] ??= split(screen, deviceType));
}

/**
 * The colour of the section that spans the screen at an edge: it also fills the inset beside it. Where
 * several take turns, it is the colour of the one that is seen.
 */
export function getEdgeColor(edges: Edge[], context: EvaluationContext): string | undefined {
  const isSeen = ({ around }: Edge) => around.every((object) => getVisible(object, context));
  return (edges.find(isSeen) ?? edges[0])?.color;
}
