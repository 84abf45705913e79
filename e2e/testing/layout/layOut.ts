import { StyleSheet, type ViewStyle } from 'react-native';
import { Edge, Errata, loadYoga, MeasureMode, type Node } from 'yoga-layout/load';
import { getHost, type Drawn } from './hosts';
import { setStyle } from './setStyle';

export interface Size {
  width: number;
  height: number;
}

/** A drawn component where a phone shows it, in points from the screen's top left corner. */
export interface Box extends Size {
  node: Drawn;
  style: ViewStyle;
  x: number;
  y: number;
  /** Its width with its margins, and the width that it has for its children. */
  outerWidth: number;
  innerWidth: number;
  children: Box[];
}

type Read = (left: number, top: number) => Box;

/** What a screen covers is drawn, and nobody sees it. */
const isCovered = ({ props }: Drawn) => props.importantForAccessibility === 'no-hide-descendants';

const getParts = (drawn: Drawn): Drawn[] =>
  (isCovered(drawn) ? [] : (drawn.children ?? []))
    .filter((child) => typeof child !== 'string')
    .filter(({ type }) => type !== 'RCTRefreshControl');

/** Gives a function that lays a drawn tree out as a phone does, with so many pixels to a point. */
export async function loadLayout(density = 3) {
  const { Config, Node } = await loadYoga();
  // As React Native sets it: the engine's old rules, and edges on whole pixels.
  const config = Config.create();
  config.setErrata(Errata.All);
  config.setPointScaleFactor(density);

  function build(drawn: Drawn, given?: ViewStyle): [Node, Read] {
    const node = Node.createWithConfig(config);
    const { content, measure, ...host } = getHost(drawn);
    const style = { ...host.style, ...StyleSheet.flatten(drawn.props.style), ...given };
    setStyle(node, style);
    const parts = measure ? [] : getParts(drawn).map((part) => build(part, content));
    parts.forEach(([part], index) => node.insertChild(part, index));
    if (measure) {
      node.setMeasureFunc((room, mode) =>
        measure(mode === MeasureMode.Undefined ? Infinity : room),
      );
    }

    const sum = (get: (edge: Edge) => number) => get(Edge.Left) + get(Edge.Right);
    const read: Read = (left, top) => {
      const { width, height, ...place } = node.getComputedLayout();
      const [x, y] = [left + place.left, top + place.top];
      const frame = (edge: Edge) => node.getComputedPadding(edge) + node.getComputedBorder(edge);
      return {
        ...{ node: drawn, style, x, y, width, height },
        outerWidth: width + sum((edge) => node.getComputedMargin(edge)),
        innerWidth: width - sum(frame),
        children: parts.map(([, readPart]) => readPart(x, y)),
      };
    };
    return [node, read];
  }

  return function layOut(drawn: Drawn, screen: Size): Box {
    const [node, read] = build(drawn, screen);
    node.calculateLayout(screen.width, screen.height);
    const box = read(0, 0);
    node.freeRecursive();
    return box;
  };
}
