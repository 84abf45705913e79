import { readFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** What the shop's pictures show, and the icons that they are drawn from. */
const cloths = {
  dress: 'dress',
  skirt: 'dress',
  tee: 't-shirt',
  tank: 'running-shirt',
  shirt: 'necktie',
  coat: 'coat',
  blazer: 'lab-coat',
  kimono: 'kimono',
  jeans: 'jeans',
  shorts: 'shorts',
  swimsuit: 'one-piece-swimsuit',
  bikini: 'bikini',
  scarf: 'scarf',
  gloves: 'gloves',
  socks: 'socks',
} as const;

const things = {
  sandals: 'womans-sandal',
  boots: 'womans-boot',
  heels: 'high-heeled-shoe',
  flats: 'flat-shoe',
  ballerinas: 'ballet-shoes',
  loafers: 'mans-shoe',
  sneakers: 'running-shoe',
  hikers: 'hiking-boot',
  handbag: 'handbag',
  purse: 'purse',
  clutch: 'clutch-bag',
  backpack: 'backpack',
  briefcase: 'briefcase',
  hat: 'womans-hat',
  cap: 'billed-cap',
  sunglasses: 'sunglasses',
  watch: 'watch',
  ring: 'ring',
  umbrella: 'umbrella',
} as const;

const garments = { ...cloths, ...things };

export type GarmentName = keyof typeof garments;

export const isGarment = (name: string): name is GarmentName => Object.hasOwn(garments, name);

/** Whether a garment hangs or lies; all others stand. */
export const isCloth = (name: GarmentName): boolean => name in cloths;

/** The icons by name, drawn on a canvas of 32 by 32. */
const { icons } = JSON.parse(
  readFileSync(require.resolve('@iconify-json/fluent-emoji/icons.json'), 'utf8'),
) as { icons: Record<string, { body: string }> };

export interface Garment extends Box {
  content: string;
}

const drawn = new Map<GarmentName, Garment>();

/** A garment as SVG, and the part of the canvas that it fills. */
export function drawGarment(name: GarmentName): Garment {
  const known = drawn.get(name);
  if (known) return known;
  const body = (icons[garments[name]]?.body ?? '').replace(/ filter="[^"]*"/g, '');
  // A skirt is a dress from the belt down.
  const content =
    name === 'skirt'
      ? `<clipPath id="skirt"><path d="M0 10.9h32v20H0z"/></clipPath><g clip-path="url(#skirt)">${body}</g>`
      : body;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32">${content}</svg>`;
  const { x, y, width, height } = new Resvg(svg).innerBBox() ?? {
    x: 0,
    y: 0,
    width: 32,
    height: 32,
  };
  const garment = { x, y, width, height, content };
  drawn.set(name, garment);
  return garment;
}
