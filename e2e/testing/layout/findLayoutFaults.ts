import { processColor, type ColorValue } from 'react-native';
import { getText } from './hosts';
import type { Box, Size } from './layOut';
import { systemBars } from './systemBars';

/** Edges stand on whole pixels, which are parts of a point. */
const ROUNDING = 1;

/** A box may fill the screen, but is never higher than that for nothing. */
function isHollow({ y, height, children }: Box, screen: Size): boolean {
  const end = Math.max(...children.map((child) => child.y + child.height));
  return children.length > 0 && y + height - end > screen.height + ROUNDING;
}

/** A column gives its whole width to a part that asks for no other. */
function isTooNarrow({ style, outerWidth }: Box, column: Box): boolean {
  const { width, maxWidth, alignSelf, position } = style;
  const isFree = !column.style.alignItems && !column.style.flexDirection?.startsWith('row');
  const isStretched = isFree && !width && !maxWidth && !alignSelf && position !== 'absolute';
  return isStretched && outerWidth < column.innerWidth - ROUNDING;
}

/** The colour that a box and all that it holds give to a point of the screen. */
function getFill({ style, children, ...box }: Box, x: number, y: number): ColorValue | undefined {
  const isHit = x > box.x && x < box.x + box.width && y > box.y && y < box.y + box.height;
  const own = isHit ? style.backgroundColor : undefined;
  return children.reduce((fill, child) => getFill(child, x, y) ?? fill, own);
}

/** What stands at the foot of the screen fills it down to the edge, below the system's bar too. */
function endsEarly(box: Box, { height }: Size): boolean {
  const { position, top, bottom } = box.style;
  const isFoot = position === 'absolute' && bottom === 0 && top === undefined;
  const [fill, end] = [systemBars.bottom + 2, 1].map((above) => getFill(box, 1, height - above));
  return isFoot && Boolean(fill) && processColor(fill) !== processColor(end);
}

/** Where something can be seen; what can be scrolled to counts. */
interface Area {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

function getAreaInside({ style, node, ...box }: Box, area: Area): Area {
  const { overflow = 'visible' } = style;
  if (overflow === 'visible') return area;
  const inside = {
    left: Math.max(area.left, box.x),
    top: Math.max(area.top, box.y),
    right: Math.min(area.right, box.x + box.width),
    bottom: Math.min(area.bottom, box.y + box.height),
  };
  if (overflow === 'hidden') return inside;
  return node.props.horizontal
    ? { ...inside, left: -Infinity, right: Infinity }
    : { ...inside, top: -Infinity, bottom: Infinity };
}

const isInside = ({ x, y, width, height }: Box, { left, top, right, bottom }: Area) =>
  x >= left - ROUNDING &&
  y >= top - ROUNDING &&
  x + width <= right + ROUNDING &&
  y + height <= bottom + ROUNDING;

const isControl = ({ node: { type, props } }: Box) =>
  Boolean(props.onClick) || type === 'TextInput' || type.endsWith('Picker');

function describe({ node, x, y, width, height }: Box): string {
  const name = node.props.accessibilityLabel ?? getText(node).slice(0, 40);
  return `${node.type} "${name}" at ${[x, y, width, height].map(Math.round).join(', ')}`;
}

/** What a phone shows otherwise than a browser, or not at all. */
export function findLayoutFaults(layout: Box, screen: Size): string[] {
  const faults: string[] = [];
  function look(box: Box, area: Area, parent?: Box): void {
    const { style, node, width, height, children } = box;
    if (style.opacity === 0 || style.display === 'none') return;
    const note = (fault: string) => faults.push(`${fault}: ${describe(box)}`);
    if (isHollow(box, screen)) note('far higher than its content');
    if (parent && isTooNarrow(box, parent)) note('leaves a strip beside it');
    if (endsEarly(box, screen)) note('ends above the foot of the screen');
    if (isControl(box) && !(width > 1 && height > 1)) note('no room to tap');
    if ((isControl(box) || node.type === 'Text') && !isInside(box, area)) note('out of sight');
    children.forEach((child) => look(child, getAreaInside(box, area), box));
  }
  look(layout, { left: 0, top: 0, right: screen.width, bottom: screen.height });
  return faults;
}
