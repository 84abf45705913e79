/*
 * Checks that the packed pictures are exactly those that `images` names.
 */
import { assets } from './assets';
import { images } from './images';

test('every picture is packed under its own name', () => {
  for (const name of Object.values(images)) {
    expect(assets[name]).toEqual({ testUri: expect.stringMatching(`/images/${name}$`) });
  }
  // The loop would miss a surplus asset; equal counts rule it out.
  expect(Object.keys(assets)).toHaveLength(Object.keys(images).length);
});
