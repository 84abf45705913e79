/*
 * Feeds typed texts to sanitizeValue and compares what a field would keep of them: a cleaned text,
 * or undefined where the text is refused.
 */
import { inputTypes } from '../../platformConstants';
import { sanitizeValue } from './typing';

const { NUMBER, PHONE, EMAIL, LOWERCASE, DEFAULT } = inputTypes;

// An empty text and undefined differ: '' is an emptied field, undefined a refusal. '12a' loses its
// letter, 'a' would have nothing left, and '1.2.3' passes the stripping but not the number
// pattern.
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
  ['no second point', { inputType: NUMBER }, '1.2.3', undefined],
  ['no word in place of a phone number', { inputType: PHONE }, 'Lyon', undefined],
])('a field takes %s', (_, attributes, typed, text) => {
  expect(sanitizeValue(typed, attributes)).toBe(text);
});

// "(0)" goes only behind a digit, so '+33 (0)4' loses its zero while '(0472)' keeps it.
test.each([
  ['04.72.00.11.22', '0472001122'],
  ['0472/001122', '0472001122'],
  ['(0472) 00-11-22', '0472001122'],
  ['555.1234', '5551234'],
  ['+33 (0)4 72 00 11 22', '33472001122'],
  ['0033-(0)472001122', '0033472001122'],
  ['+33 4 72 00 11 22 (', '33472001122'],
])('the phone number %s is kept as its digits', (spelling, number) => {
  expect(sanitizeValue(spelling, { inputType: PHONE })).toBe(number);
});
