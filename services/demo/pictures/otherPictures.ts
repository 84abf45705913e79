/*
 * Draws the pictures that show something other than a single product: faces, outfits, swatches,
 * badges, coupons and banners. Each function returns the SVG content together with its canvas
 * size, and leaves the outer svg element to whoever renders it. Grounds are mostly a shop colour
 * mixed with white, and garments are set on them by placeGarment. Its shadows refer to a filter by
 * id, so a drawing with garments must put `shadow` into its defs.
 */
import { notionists } from '@dicebear/collection';
import { createAvatar } from '@dicebear/core';
import type { Drawing } from '../../images/drawing';
import { colors, mix, type ColorName } from './colors';
import { placeGarment, shadow, type Look, type Placing } from './placeGarment';

/** How somebody looks, by the numbers of the parts that faces are made of. */
export interface Face {
  /**
   * drawPicture lets hair through from 1 to 63, body from 1 to 25 and lips from 1 to 30.
   */
  hair: number;
  body: number;
  lips: number;
}

/**
 * Pads to two digits, as the library names its variants: 7 gives 'variant07', 46 gives
 * 'variant46'.
 */
const getVariant = (number: number) => `variant${String(number).padStart(2, '0')}`;

/** Somebody's portrait: a square one, or a high one as people take it of themselves. */
export function drawPerson(
  { hair, body, lips }: Face,
  ground: ColorName,
  isHigh: boolean,
): Drawing {
  // The seed comes from the same three numbers, so what is left to chance, such as which of the
  // four brows is used, stays the same for the same face.
  const face = createAvatar(notionists, {
    seed: `${hair}.${body}.${lips}`,
    hair: [getVariant(hair)] as never,
    body: [getVariant(body)] as never,
    lips: [getVariant(lips)] as never,
    brows: ['variant05', 'variant08', 'variant10', 'variant13'],
    beardProbability: 0,
    gestureProbability: 0,
    bodyIconProbability: 0,
  }).toString();
  const tone = mix(colors[ground], '#ffffff', 0.45);
  // The face is centred and ends at the lower edge. A square portrait puts it at x = 20, y = 40; a
  // high one at x = -50, y = 100, so 50 units are cut off on either side.
  const [height, size] = isHigh ? [1000, 900] : [800, 760];
  const content = `<path d="M0 0h800v1000H0z" fill="${tone}"/>
    <circle cx="400" cy="${height - 380}" r="340" fill="${mix(tone, '#ffffff', 0.45)}"/>
    <svg x="${400 - size / 2}" y="${height - size}" width="${size}" height="${size}">${face}</svg>`;
  return { width: 800, height, content };
}

/**
 * Middles and room on the canvas of 800 by 1000, given out by position: the first look gets the
 * largest spot, and later ones are painted over earlier ones.
 */
const spots: Placing[] = [
  { x: 290, y: 430, width: 440, height: 560, turn: -7 },
  { x: 590, y: 700, width: 300, height: 300, turn: 9 },
  { x: 600, y: 260, width: 240, height: 240, turn: 12 },
  { x: 230, y: 850, width: 260, height: 180, turn: -4 },
];

/** Things that go together, laid out on a ground. */
export function drawOutfit(looks: Look[], ground: ColorName): Drawing {
  const tone = mix(colors[ground], '#ffffff', 0.6);
  const garments = looks.map((look, index) => {
    // There are four spots; a fifth look finds none and is left out.
    const spot = spots[index];
    return spot ? placeGarment(look, spot) : '';
  });
  const content = `<defs>${shadow}</defs><path d="M0 0h800v1000H0z" fill="${tone}"/>
    <path d="M0 620 800 380v620H0z" fill="${mix(tone, '#ffffff', 0.4)}"/>${garments.join('')}`;
  return { width: 800, height: 1000, content };
}

/** A colour to pick. */
export const drawSwatch = (color: ColorName): Drawing => ({
  width: 120,
  height: 120,
  content: `<circle cx="60" cy="60" r="56" fill="${colors[color]}"/>
    <circle cx="60" cy="60" r="56" fill="none" stroke="#000" stroke-opacity=".12" stroke-width="4"/>`,
});

/**
 * The text goes into the markup as it is, so it must already be valid there. `y` is the baseline,
 * and `more` takes further attributes.
 */
const write = (text: string, x: number, y: number, size: number, more = ''): string =>
  `<text x="${x}" y="${y}" font-family="Ubuntu" font-size="${size}" ${more}>${text}</text>`;

/** A round badge that tells what a product is reduced by. */
export const drawBadge = (percent: number): Drawing => ({
  width: 160,
  height: 160,
  content: `<circle cx="80" cy="80" r="78" fill="${colors.Red}"/>
    ${write(`-${percent}%`, 80, 98, 52, 'font-weight="700" fill="#fff" text-anchor="middle"')}`,
});

/** A coupon, as a wide ticket or as a square. */
export function drawCoupon(percent: number, color: ColorName, isSquare: boolean): Drawing {
  // The ground is drawn 800 wide for both shapes, and the square's canvas cuts it at 400. The
  // white circles sit on the left and right edges, so half of each shows, like the notches of a
  // ticket.
  const [width, height] = [isSquare ? 400 : 800, 400];
  const ink = mix(colors[color], '#000000', 0.55);
  const middle = 'font-weight="700" text-anchor="middle"';
  const content = `<path d="M0 0h800v400H0z" fill="${mix(colors[color], '#ffffff', 0.55)}"/>
    <path d="M24 24h${width - 48}v352H24z" fill="none" stroke="${ink}" stroke-dasharray="14 12" stroke-width="4"/>
    ${write(`${percent}%`, width / 2, 215, isSquare ? 130 : 160, `${middle} fill="${ink}"`)}
    ${write('OFF', width / 2, 300, 64, `${middle} fill="${ink}" letter-spacing="14"`)}
    <circle cy="200" r="30" fill="#fff"/><circle cx="${width}" cy="200" r="30" fill="#fff"/>`;
  return { width, height, content };
}

interface Banner {
  /** Two lines each. */
  title: [string, string];
  text: [string, string];
  ground: ColorName;
  /**
   * The first is the large one; the second is smaller and painted over it.
   */
  looks: [Look, Look];
}

/** The banners of the home page. */
export const banners = {
  spring: {
    title: ['New in:', 'spring'],
    text: ['Dresses and tops', 'in soft shades'],
    ground: 'Blush',
    looks: [
      { garment: 'dress', color: 'Coral', print: 'flowers' },
      { garment: 'hat', color: 'Sand', print: 'plain' },
    ],
  },
  dresses: {
    title: ['Spring', 'dresses'],
    text: ['Light fabrics,', 'deep pockets'],
    ground: 'Sky',
    looks: [
      { garment: 'dress', color: 'Navy', print: 'dots' },
      { garment: 'handbag', color: 'Mustard', print: 'plain' },
    ],
  },
  tops: {
    title: ['Fresh', 'tops'],
    text: ['New tees, tanks', 'and shirts'],
    ground: 'Sage',
    looks: [
      { garment: 'tee', color: 'Red', print: 'stripes' },
      { garment: 'sunglasses', color: 'Black', print: 'plain' },
    ],
  },
  sleeveless: {
    title: ['Sleeveless', 'styles'],
    text: ['The special collection', 'for warm days'],
    ground: 'Mustard',
    looks: [
      { garment: 'tank', color: 'Teal', print: 'stripes' },
      { garment: 'shorts', color: 'Ivory', print: 'plain' },
    ],
  },
} satisfies Record<string, Banner>;

/** A banner, or what is to be seen on it without its words. */
export function drawBanner({ title, text, ground, looks }: Banner, hasWords: boolean): Drawing {
  const tone = mix(colors[ground], '#ffffff', 0.5);
  const ink = mix(colors[ground], '#1a1014', 0.78);
  const [first, second] = looks;
  // Titles have their baselines at 275 and 363, texts at 435 and 487; a third line of title would
  // run into the text.
  const words = [
    ...title.map((line, index) =>
      write(line, 84, 275 + index * 88, 84, `font-weight="700" fill="${ink}"`),
    ),
    ...text.map((line, index) =>
      write(line, 86, 435 + index * 52, 40, `font-weight="500" fill="${ink}"`),
    ),
  ];
  // Leaving out the words changes neither the size nor the place of the garments, so both kinds of
  // banner picture match.
  const content = `<defs>${shadow}</defs>
    <path d="M0 0h1170v690H0z" fill="${tone}"/>
    <circle cx="840" cy="345" r="300" fill="${mix(tone, '#ffffff', 0.45)}"/>
    ${placeGarment(first, { x: 800, y: 335, width: 420, height: 440, turn: -5 })}
    ${placeGarment(second, { x: 1000, y: 490, width: 220, height: 230, turn: 10 })}
    ${hasWords ? words.join('') : ''}`;
  return { width: 1170, height: 690, content };
}
