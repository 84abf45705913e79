/*
 * Checks how the values of an action's fields turn into the body of a write.
 */
import { createRequestObject } from './createRequestObject';

/**
 * 440 characters, above the 256 from which a text counts as file contents.
 */
const contents = 'iVBORw0KGgo'.repeat(40);

test.each([
  ['a number', 0, 0],
  ['a text', '0', '0'],
  ['true', true, true],
  ['false', false, null],
  ['the empty text', '', null],
  ['no value', undefined, null],
  ['ids', [1, 2], [1, 2]],
  ['a file without its contents', { url: 'a.png', data: contents }, { url: 'a.png' }],
])('writes %s', (_, value, written) => {
  expect(createRequestObject({ field: { value } })).toEqual({ field: written });
});

// The second field must join the `address` record that the first has made, not replace it.
test('a dotted field id leads into a record', () => {
  const fields = { 'address.city': { value: 'Rome' }, 'address.zip': { value: '1' } };
  expect(createRequestObject(fields)).toEqual({ address: { city: 'Rome', zip: '1' } });
});
