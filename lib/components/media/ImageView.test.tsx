/*
 * Draws an image object bound to a user's photo and reads the props that reach the expo Image. The
 * cases follow the blurred entrance from the first draw to the next, and its absence when the flag
 * is off.
 */
import { act, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { bind, createSituation, field, me } from '../../data/testing/evaluation';
import type { ImageObject } from '../../types';
import { drawObject } from '../testing/drawObject';

const blurHash = 'L6Pj0^jE.AyE_3t7t7R**0o#DgR4';

const portrait: ImageObject = {
  id: 'portrait',
  type: 'image',
  attributes: {
    ...{ x: 0, y: 0, width: 100, height: 100 },
    imageType: 'dynamic',
    imageBinding: bind('photo', field(me, 'photo', 'image')),
  },
};

/**
 * The record is received once and each call of the returned function draws on the same store, so a
 * later draw knows what an earlier one has loaded.
 */
function drawPortrait(hasImageBlurhash: boolean) {
  const { store, receive } = createSituation({ userId: 7 });
  receive('users', [{ id: 7, photo: { url: 'me.png', metadata: { blurHash } } }]);
  return () => {
    drawObject(portrait, store, { getFlags: () => ({ hasImageBlurhash }) });
    return screen.UNSAFE_getByType(Image).props;
  };
}

test('a picture fades in over its blurred form the first time, and shows at once after that', () => {
  const draw = drawPortrait(true);
  const first = draw();
  expect(first.source).toMatch(/me\.png\?orient&w=/);
  expect(first).toMatchObject({ placeholder: { blurhash: blurHash }, transition: 250 });
  // Calling onLoad by hand records the source as loaded, which takes the transition from the next
  // draw.
  act(() => void first.onLoad());
  expect(draw()).not.toHaveProperty('transition');
});

test('without the flag there is no blurred form', () => {
  expect(drawPortrait(false)()).not.toHaveProperty('placeholder');
});
