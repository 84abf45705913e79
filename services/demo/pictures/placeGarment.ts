import { paint, type ColorName } from './colors';
import { drawGarment, type GarmentName } from './garments';

/** Prints on a garment, as tiles of 2.2 by 2.2 units of its icon. */
export const prints = {
  plain: '',
  stripes: '<path d="M0 .55h2.2M0 1.65h2.2" stroke="#fff" stroke-width=".4"/>',
  dots: '<circle cx=".6" cy=".6" r=".3" fill="#fff"/><circle cx="1.7" cy="1.7" r=".3" fill="#fff"/>',
  checks: '<g fill="#fff" opacity=".45"><path d="M0 0h1.1v2.2H0z"/><path d="M0 0h2.2v1.1H0z"/></g>',
  flowers: `<g fill="#fff"><circle cx="1.1" cy=".7" r=".26"/><circle cx="1.5" cy="1" r=".26"/>
    <circle cx="1.35" cy="1.45" r=".26"/><circle cx=".85" cy="1.45" r=".26"/>
    <circle cx=".7" cy="1" r=".26"/></g>`,
} as const;

export type PrintName = keyof typeof prints;

/** A garment as it is sold. */
export interface Look {
  garment: GarmentName;
  color: ColorName;
  print: PrintName;
}

export interface Placing {
  /** Where the garment's middle is, and how much room it has. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** In degrees. */
  turn?: number;
  hasShadow?: boolean;
}

/** The filter of soft shadows. */
export const shadow = `<filter id="shadow" x="-10%" y="-10%" width="120%" height="120%">
  <feGaussianBlur in="SourceAlpha" stdDeviation=".8"/>
  <feColorMatrix values="0 0 0 0 .2 0 0 0 0 .12 0 0 0 0 .15 0 0 0 .32 0"/></filter>`;

/** Draws a garment with its shadow, which the picture must define. */
export function placeGarment(
  { garment, color, print }: Look,
  { x, y, width, height, turn = 0, hasShadow = true }: Placing,
): string {
  const { content: original, ...box } = drawGarment(garment);
  // The copies share the names of their gradients, so all of them are painted.
  const content = paint(original, color);
  const scale = Math.min(width / box.width, height / box.height);
  const middle = `${-(box.x + box.width / 2)} ${-(box.y + box.height / 2)}`;
  const move = (right: number, down: number) =>
    `transform="translate(${x + right} ${y + down}) rotate(${turn}) scale(${scale}) translate(${middle})"`;
  const printed = prints[print]
    ? `<mask id="${garment}" mask-type="alpha">${content}</mask>
      <pattern id="${print}" width="2.2" height="2.2" patternUnits="userSpaceOnUse">${prints[print]}</pattern>
      <g mask="url(#${garment})"><path d="M0 0h32v32H0z" fill="url(#${print})" opacity=".5"/></g>`
    : '';
  const shade = `<g ${move(scale * 0.7, scale * 1.6)} filter="url(#shadow)">${content}</g>`;
  return `${hasShadow ? shade : ''}<g ${move(0, 0)}>${content}${printed}</g>`;
}
