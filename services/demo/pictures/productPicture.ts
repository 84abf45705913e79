import type { Drawing } from '../../images/drawing';
import { colors, mix, type ColorName } from './colors';
import { drawGarment, isCloth } from './garments';
import { placeGarment, shadow, type Look } from './placeGarment';

const place = { x: 400, y: 600, width: 580, height: 720 };

/** Standing things touch the floor. */
function stand({ garment, ...look }: Look, floor: number, width: number): string {
  const box = drawGarment(garment);
  const height = Math.min(540, (width * box.height) / box.width);
  return placeGarment({ garment, ...look }, { x: 400, y: floor - height / 2, width, height });
}

/** Hanging things begin where the hanger does. */
function hang(look: Look, top: number): string {
  const box = drawGarment(look.garment);
  const height = Math.min(820, (place.width * box.height) / box.width);
  return placeGarment(look, { ...place, y: top + height / 2, height });
}

/** What is behind a garment, on a canvas of 800 by 1200; `light` and `deep` are tones of the ground. */
const scenes = {
  arch: (look: Look, light: string) =>
    `<path d="M130 1200V560a270 270 0 0 1 540 0v640z" fill="${light}"/>${placeGarment(look, place)}`,
  circle: (look: Look, light: string) =>
    `<circle cx="400" cy="590" r="330" fill="${light}"/>${placeGarment(look, { ...place, turn: -6 })}`,
  floor: (look: Look, light: string, deep: string) => {
    // Low things stand further back, so that a square cut from the middle shows them whole.
    const edge = isCloth(look.garment) ? 900 : 780;
    return `<path d="M0 ${edge}h800V1200H0z" fill="${deep}"/><path d="M0 ${edge}h800v6H0z" fill="${light}"/>
    ${isCloth(look.garment) ? placeGarment(look, { ...place, y: 540 }) : stand(look, 850, 540)}`;
  },
  plinth: (look: Look, light: string, deep: string) =>
    `<path d="M120 810h560v390H120z" fill="${deep}"/>
    <ellipse cx="400" cy="810" rx="280" ry="46" fill="${light}"/>${stand(look, 818, 440)}`,
  hanger: (look: Look, _light: string, deep: string) =>
    `<path d="M0 150h800v14H0z" fill="${deep}"/>
    <g fill="none" stroke="${mix(deep, '#3a2a20', 0.45)}" stroke-linecap="round" stroke-width="9">
      <path d="M400 250v-50c0-22 34-22 34-50s-56-30-56-2"/><path d="M400 250 210 350M400 250l190 100"/>
    </g>${hang(look, 278)}`,
  close: (look: Look) =>
    placeGarment(look, { x: 440, y: 700, width: 1250, height: 1500, turn: 8, hasShadow: false }),
};

export type SceneName = keyof typeof scenes;

export const isScene = (name: string): name is SceneName => Object.hasOwn(scenes, name);

/** The picture of a product: a garment before a tinted ground. */
export function drawProduct(look: Look, ground: ColorName, scene: SceneName): Drawing {
  const tone = mix(colors[ground], '#ffffff', 0.62);
  const content = `<defs>${shadow}
    <linearGradient id="ground" x2="0" y2="1">
      <stop stop-color="${mix(tone, '#ffffff', 0.35)}"/><stop offset="1" stop-color="${tone}"/>
    </linearGradient></defs><path d="M0 0h800v1200H0z" fill="url(#ground)"/>
    ${scenes[scene](look, mix(tone, '#ffffff', 0.6), mix(tone, colors[ground], 0.25))}`;
  return { width: 800, height: 1200, content };
}
