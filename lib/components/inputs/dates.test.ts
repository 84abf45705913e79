/*
 * Sends browser field texts through readDate, toStoredDate and back to toFieldDate, and expects
 * the text it began with.
 */
import { readDate, toFieldDate, toStoredDate } from './dates';

test.each([
  ['a day', 'dateOnly', '1990-05-04'],
  ['a day in a year that is still being typed', 'dateOnly', '0019-05-04'],
  ['a moment', 'date', '2026-08-01T10:30'],
] as const)('%s in a browser field is stored and shown again', (_, type, text) => {
  const stored = toStoredDate(readDate(text) as Date, type);
  expect(toFieldDate(readDate(stored) as Date, type)).toBe(text);
  // Only the length of a moment is compared, because its hour in UTC depends on the machine's time
  // zone.
  expect(stored.length).toBe(type === 'date' ? '2026-08-01T10:30:00.000Z'.length : text.length);
});

test.each([[''], ['soon'], [null], [undefined]])('%j is no date', (value) => {
  expect(readDate(value)).toBeUndefined();
});
