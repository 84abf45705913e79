import { inputTypes } from '../../platformConstants';
import { sanitizeValue } from './typing';

const { NUMBER, EMAIL, LOWERCASE, DEFAULT } = inputTypes;

test.each([
  ['as typed', { inputType: DEFAULT }, 'Red Dress ', 'Red Dress '],
  ['up to the longest text', { maxLength: 3 }, 'abc', 'abc'],
  ['nothing longer', { maxLength: 3 }, 'abcd', undefined],
  ['lower case', { inputType: LOWERCASE }, 'ANNA.b', 'anna.b'],
  ['an address without the space of the keyboard', { inputType: EMAIL }, 'a@b.co ', 'a@b.co'],
  ['an empty number', { inputType: NUMBER }, '', ''],
  ['the beginning of a number', { inputType: NUMBER }, '-1.', '-1.'],
  ['no letter in a number', { inputType: NUMBER }, '12a', '12'],
  ['no letter in place of a number', { inputType: NUMBER }, 'a', undefined],
  ['the digits of a phone number', { inputType: NUMBER }, '+46 (0)70-123 45 67', '460701234567'],
  ['no second point', { inputType: NUMBER }, '1.2.3', undefined],
])('a field takes %s', (_, attributes, typed, text) => {
  expect(sanitizeValue(typed, attributes)).toBe(text);
});
