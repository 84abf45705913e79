/*
 * Turns a picture's name into a drawing, so that the name alone is enough to draw it again.
 * getPictureName joins a kind and its parts with dots; drawPicture splits them and hands the parts
 * to the painter of that kind. The painters check parts against the known colours, garments,
 * prints, scenes and banners before they draw.
 */
import type { Drawing } from '../../images/drawing';
import { isColor } from './colors';
import { isGarment } from './garments';
import {
  banners,
  drawBadge,
  drawBanner,
  drawCoupon,
  drawOutfit,
  drawPerson,
  drawSwatch,
} from './otherPictures';
import { prints, type Look, type PrintName } from './placeGarment';
import { drawProduct, isScene } from './productPicture';

type Parts = readonly string[];

/**
 * Own keys only: an inherited name such as 'toString' must not pass as a print.
 */
const isPrint = (name: string): name is PrintName => Object.hasOwn(prints, name);
const isBanner = (name: string): name is keyof typeof banners => Object.hasOwn(banners, name);

function getLook([garment = '', color = '', print = '']: Parts): Look | undefined {
  return isGarment(garment) && isColor(color) && isPrint(print)
    ? { garment, color, print }
    : undefined;
}

const drawFace =
  (isHigh: boolean) =>
  ([ground = '', ...parts]: Parts) => {
    // A missing part counts as 0 and a part that is no number as NaN; both fail the range check
    // below.
    const [hair = 0, body = 0, lips = 0] = parts.map(Number);
    const isFace = hair >= 1 && hair <= 63 && body >= 1 && body <= 25 && lips >= 1 && lips <= 30;
    return isFace && isColor(ground) ? drawPerson({ hair, body, lips }, ground, isHigh) : undefined;
  };

const drawOffer =
  (isSquare: boolean) =>
  ([color = '', percent]: Parts) =>
    isColor(color) ? drawCoupon(Number(percent) || 0, color, isSquare) : undefined;

const drawStill =
  (hasWords: boolean) =>
  ([name = '']: Parts) =>
    isBanner(name) ? drawBanner(banners[name], hasWords) : undefined;

/**
 * The keys are the kinds that names begin with, so renaming one leaves older names without a
 * painter.
 */
const painters = {
  product([ground = '', scene = '', ...parts]: Parts) {
    const look = getLook(parts);
    return look && isColor(ground) && isScene(scene) ? drawProduct(look, ground, scene) : undefined;
  },
  outfit([ground = '', ...parts]: Parts) {
    // A look is one part, as in 'dress-Coral-dots'; an unknown one is left out and the others are
    // still drawn.
    const looks = parts.flatMap((part) => getLook(part.split('-')) ?? []);
    return isColor(ground) ? drawOutfit(looks, ground) : undefined;
  },
  portrait: drawFace(false),
  selfie: drawFace(true),
  coupon: drawOffer(false),
  stamp: drawOffer(true),
  badge: ([percent]: Parts) => drawBadge(Number(percent) || 0),
  swatch: ([color = '']: Parts) => (isColor(color) ? drawSwatch(color) : undefined),
  banner: drawStill(true),
  still: drawStill(false),
} satisfies Record<string, (parts: Parts) => Drawing | undefined>;

/** The name of a picture, which tells all that is on it. */
export const getPictureName = (
  kind: keyof typeof painters,
  ...parts: (string | number)[]
): string => [kind, ...parts, 'png'].join('.');

/** Draws a picture by its name; nothing for a name that tells of none. */
export function drawPicture(name: string): Drawing | undefined {
  // The last part is dropped whatever it says, so the extension is not checked.
  const [kind = '', ...parts] = name.split('.').slice(0, -1);
  return Object.hasOwn(painters, kind) ? painters[kind as keyof typeof painters](parts) : undefined;
}
