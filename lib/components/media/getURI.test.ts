/*
 * Checks the address that getURI gives with and without a binding. The two fake getters return
 * different bases, so the expected string also shows which of them was asked.
 */
import { bind, field, me } from '../../data/testing/evaluation';
import type { Binding, DataType } from '../../types';
import { getURI } from './getURI';

const getters = {
  getFileUploadsBaseURL: () => 'http://files',
  getImageUploadsBaseURL: () => 'http://images',
};

const upload = (dataType: DataType): Binding =>
  bind(
    'page',
    { ...field(field(me, 'file', dataType), 'url'), isUploadURL: true },
    { bindingType: 'setUri' },
  );

// In the last row the binding decides although a usable address is there too, so its missing value
// gives an empty string.
test.each([
  ['an address without scheme', undefined, 'korve.app/a b', null, 'https://korve.app/a%20b'],
  ['a link of another kind', undefined, 'mailto:a@b.c', null, 'mailto:a@b.c'],
  ['an uploaded file', upload('file'), null, 'a.pdf', 'http://files/a.pdf'],
  ['an uploaded picture', upload('image'), null, 'a.png', 'http://images/a.png?orient'],
  ['a binding without value', upload('file'), 'korve.app', null, ''],
])('opens %s', (_, dataBinding, uri, bindingData, address) => {
  expect(getURI({ dataBinding }, uri, bindingData, getters)).toBe(address);
});
