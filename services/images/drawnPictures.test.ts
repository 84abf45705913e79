/*
 * Fetches drawn pictures from an opened shop by name and measures them with sharp: the size is
 * checked, not what is drawn. The last test goes past the shop and orders from the studio itself.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import sharp from 'sharp';
import { openShop } from '../testing/shop';
import { make } from './studio';

let shop: Awaited<ReturnType<typeof openShop>>;
before(async () => {
  shop = await openShop();
});
after(() => shop.close());

const names = [
  ...['arch', 'circle', 'floor', 'plinth', 'hanger', 'close'].map(
    (scene) => `product.Sky.${scene}.dress.Red.dots`,
  ),
  'outfit.Sky.dress-Red-dots.hat-Sand-plain.heels-Red-plain.scarf-Red-checks',
  'portrait.Sky.5.5.5',
  'selfie.Sky.5.5.5',
  'coupon.Red.20',
  'stamp.Red.20',
  'badge.20',
  'swatch.Red',
  'banner.dresses',
  'still.dresses',
];

const cuts = [
  [400, 1],
  [1, 400],
  [390, 60],
  [7, 3],
  [1, 1],
] as const;

for (const name of names) {
  test(`${name} is drawn in any cut`, async () => {
    for (const [w, h] of cuts) {
      const answer = await shop.fetch(`/images/${name}.png?w=${w}&h=${h}&fit=crop`);
      const { width, height } = await sharp(await answer.arrayBuffer()).metadata();
      assert.deepEqual([width, height], [w, h]);
    }
  });
}

test('a large picture keeps its shape, and has no more points than a phone shows', async () => {
  const answer = await shop.fetch('/images/banner.dresses.png?w=2048&h=2048&fit=crop');
  const { width, height } = await sharp(await answer.arrayBuffer()).metadata();
  assert.equal(width, height);
  // The limit of 2,400,000 points holds for the whole drawing, before the cut. A square one would
  // give √2,400,000 ≈ 1549 a side, and a wider one less, as its height decides.
  assert.ok(width >= 1170 && width < 1600, `${width}`);
});

test('a drawing that ends the renderer ends nothing else', { timeout: 20_000 }, async () => {
  const size = { width: 40, height: 40 };
  const outside = `<filter id="blur"><feGaussianBlur stdDeviation="1"/></filter>
    <path d="M90 90h9v9z" filter="url(#blur)"/>`;
  // The blurred path lies at 90, outside of the 40 by 40 canvas. When the process ends, studio.ts
  // answers the waiting order with an error, and the next order starts a new process.
  await assert.rejects(make('draw', 1, { ...size, content: outside }, size));
  assert.ok(
    (await make('draw', 1, { ...size, content: '<path d="M0 0h9v9z"/>' }, size)).length > 0,
  );
});
