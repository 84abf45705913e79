/*
 * Checks which picture an object shows and from which address. A table runs getPicture through
 * uploads, placeholders, fixed addresses and densities; further tests cover older pictures,
 * hashes, an object's own binding and the size parameters. All of them share getters under which
 * one name, local.png, resolves to a number, as a bundled asset does, and the others to an
 * address.
 */
import { PixelRatio } from 'react-native';
import { bind } from '../../data/testing/evaluation';
import type { BindingOptions, ImageAttributes, ImageFile } from '../../types';
import { getFieldPicture, getPicture, applyImgixParameters } from './getPicture';

const getters = {
  getAssetURL: (name: unknown) => (name === 'local.png' ? 12 : `http://images/${String(name)}`),
  getImageUploadsBaseURL: () => 'http://images',
  getFileUploadsBaseURL: () => 'http://files',
};

const box = { x: 0, y: 0, width: 100, height: 50 };
const upload: ImageFile = {
  url: 'dress.png',
  metadata: { width: 600, height: 300, blurHash: 'L6Pj0^' },
};
const placeholder = { placeholderImageEnabled: true, placeholderImage: 'local.png' };
const dynamic = (options?: BindingOptions): Partial<ImageAttributes> => ({
  imageType: 'dynamic',
  imageBinding: { type: 'imageBinding', imageType: 'dynamic', options },
});

// Each row gives the attributes, the value of the image binding or address, and the expected
// source. For the next higher density, take a screen of 2: the 1x file is at distance 3 + 2 - 1 =
// 4 and the 3x file at 3 - 2 = 1, so 3.png wins. The fixed address keeps its http, because it is
// returned before the step that changes the scheme.
test.each<[string, Partial<ImageAttributes>, unknown, unknown]>([
  ['an upload', dynamic(), upload, 'http://images/dress.png?orient'],
  ['an address from elsewhere, encrypted', dynamic(), 'http://a.b/c.png', 'https://a.b/c.png'],
  ['the placeholder of an empty image', dynamic(placeholder), null, 12],
  ['nothing without a placeholder', dynamic({}), null, undefined],
  [
    'its own picture in place of an empty one, where the options name no placeholder',
    { ...dynamic({}), filename1x: 'local.png' },
    null,
    12,
  ],
  [
    'nothing in place of an empty one without options',
    { ...dynamic(), filename1x: 'local.png' },
    null,
    undefined,
  ],
  ['a fixed address', { imageType: 'url', imageURL: 'http://a.b/c.png' }, null, 'http://a.b/c.png'],
  [
    'the next higher density',
    { filename1x: '1.png', filename3x: '3.png' },
    null,
    'http://images/3.png',
  ],
  ['the only density', { filename1x: 'local.png' }, null, 12],
])('shows %s', (_, attributes, value, source) => {
  const picture = getPicture({ attributes: { ...box, ...attributes } }, value, null, getters);
  expect(picture?.source).toBe(source);
});

test('an older picture is found by its id and the density of the screen', () => {
  const picture = getPicture({ imageId: 'logo', attributes: box }, null, null, getters);
  expect(picture?.source).toBe(`http://images/logo@${PixelRatio.get()}x.png`);
});

// The second hash is too short for what its first character announces. The third is no string at
// all, though it has a length, and is turned down by its type.
test.each([
  ['L6Pj0^jE.AyE_3t7t7R**0o#DgR4', true],
  ['L6Pj0^', false],
  [{ length: 28 }, false],
])('the hash %j of a record is drawn: %s', (blurHash, isDrawn) => {
  const picture = getFieldPicture({ url: 'dress.png', metadata: { blurHash } }, getters);
  expect(picture?.blurHash).toBe(isDrawn ? blurHash : undefined);
});

test('a bound picture gives way to the own one only where the binding says so', () => {
  // The value of the image binding stays null here, so the result depends on bindingData and
  // includeDefault alone.
  const show = (bindingData: unknown, includeDefault?: boolean) => {
    const dataBinding = bind('photo', null, { bindingType: 'setImage', includeDefault });
    const attributes = { ...box, filename1x: 'own.png' };
    return getPicture({ attributes, dataBinding }, null, bindingData, getters)?.source;
  };
  expect(show('data:image/png;base64,AA')).toBe('data:image/png;base64,AA');
  expect(show(null)).toBeUndefined();
  // With includeDefault the empty binding falls through to the density choice, where the 1x file
  // is the only one and wins on any screen.
  expect(show(null, true)).toBe('http://images/own.png');
});

test("asks the app's own service for a picture in the pixels of its box", () => {
  const pixels = PixelRatio.get();
  // On a screen of density 2 the box of 100 by 50 gives w=200&h=100.
  const size = `w=${100 * pixels}&h=${50 * pixels}&fit=crop`;
  const getSource = (source: string) => applyImgixParameters(source, box, 'cover', getters);
  // The parameters are joined with & where the address already has a question mark, and an address
  // outside the upload service stays as it is.
  expect(getSource('http://images/a.png?orient')).toBe(`http://images/a.png?orient&${size}`);
  expect(getSource('http://images/a.png')).toBe(`http://images/a.png?${size}`);
  expect(getSource('https://a.b/c.png')).toBe('https://a.b/c.png');
});
