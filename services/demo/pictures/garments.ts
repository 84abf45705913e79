/*
 * Reads the icons of garments from SVG files and measures which part of their canvas they fill, so
 * that placeGarment can scale and centre them. The two lists also decide which names count as
 * garments, and whether one hangs or stands.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';

/** Hangs or lies in the shop's pictures. */
const cloths = [
  'dress',
  'skirt',
  'tee',
  'tank',
  'shirt',
  'coat',
  'blazer',
  'kimono',
  'jeans',
  'shorts',
  'swimsuit',
  'bikini',
  'scarf',
  'gloves',
  'socks',
] as const;

/** Stands. */
const things = [
  'sandals',
  'boots',
  'heels',
  'flats',
  'ballerinas',
  'loafers',
  'sneakers',
  'hikers',
  'handbag',
  'purse',
  'clutch',
  'backpack',
  'briefcase',
  'hat',
  'cap',
  'sunglasses',
  'watch',
  'ring',
  'umbrella',
] as const;

export type GarmentName = (typeof cloths | typeof things)[number];

const isOneOf = <Name extends string>(names: readonly Name[], name: string): name is Name =>
  names.some((other) => other === name);

export const isCloth = (name: string) => isOneOf(cloths, name);

export const isGarment = (name: string): name is GarmentName =>
  isCloth(name) || isOneOf(things, name);

/** A garment as SVG on a canvas of 32 by 32, and the part of the canvas that it fills. */
export interface Garment {
  content: string;
  x: number;
  y: number;
  width: number;
  height: number;
}

const FOLDER = join(__dirname, '../garments');

/** A skirt is a dress from the belt down. */
const BELT = 10.9;

/**
 * Strips the outer svg tags, so that the shapes can be nested in other pictures. A skirt has no
 * file of its own: the dress is clipped to what lies below y = 10.9.
 */
function readGarment(name: GarmentName): string {
  const file = name === 'skirt' ? 'dress' : name;
  const svg = readFileSync(join(FOLDER, `${file}.svg`), 'utf8');
  const content = svg.replace(/<\/?svg[^>]*>/g, '').trim();
  return name === 'skirt'
    ? `<clipPath id="belt"><path d="M0 ${BELT}h32v20H0z"/></clipPath><g clip-path="url(#belt)">${content}</g>`
    : content;
}

/**
 * Keeps each garment after its first use, so its file is read and measured once per process.
 * Callers share the same object and must not change it.
 */
const garments = new Map<GarmentName, Garment>();

export function drawGarment(name: GarmentName): Garment {
  const known = garments.get(name);
  if (known) return known;
  const content = readGarment(name);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32">${content}</svg>`;
  const options = { font: { loadSystemFonts: false } };
  // When there is nothing to measure, the whole canvas counts as filled.
  const box = new Resvg(svg, options).innerBBox() ?? { x: 0, y: 0, width: 32, height: 32 };
  const { x, y, width, height } = box;
  const garment = { content, x, y, width, height };
  garments.set(name, garment);
  return garment;
}
