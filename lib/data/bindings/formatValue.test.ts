/*
 * Checks the text for each kind of format, and that values which cannot be parsed, or whose format
 * is unknown, come back unchanged. The clock is held at noon UTC on 20 May 2026, since relative
 * dates are measured from now. The expected texts are those of US English.
 */
import type { Format } from '../../types';
import { formatValue } from './formatValue';

const likes: Format = { type: 'commas', suffix: 'Likes', suffixSingular: 'Like' };

beforeEach(() => jest.useFakeTimers({ now: new Date('2026-05-20T12:00:00Z') }));
afterEach(() => jest.useRealTimers());

test.each<[unknown, Format | undefined, unknown]>([
  [1234567.5, { type: 'commas' }, '1,234,567.5'],
  ['1234', { type: 'commas' }, '1,234'],
  [1, likes, '1 Like'],
  [0, likes, '0 Likes'],
  [12.5, { type: 'currency' }, '$12.50'],
  [1234, { type: 'none' }, 1234],
  [1234, undefined, 1234],
  [1234, { type: 'of a later version' as 'none' }, 1234],
  [null, { type: 'currency' }, null],
  ['free', { type: 'currency' }, 'free'],
  ['2026-05-20T11:59:30Z', { type: 'relativeDate' }, 'now'],
  ['2026-05-19T11:00:00Z', { type: 'relativeDate' }, 'yesterday'],
  ['2026-05-20T09:00:00Z', { type: 'relativeDate' }, '3 hours ago'],
  ['2026-05-20T12:05:00Z', { type: 'relativeDate' }, 'in 5 minutes'],
  ['2026-05-20T09:00:00Z', { type: 'relativeShort' }, '3h ago'],
  ['2026-05-01', { type: 'dayNumber' }, '1'],
  ['2026-05-01', { type: 'monthNameShort' }, 'May'],
  ['soon', { type: 'relativeDate' }, 'soon'],
])('%s as %j is %s', (value, format, expected) => {
  expect(formatValue(value, format)).toBe(expected);
});

test('a full date has its time, also where the engine knows no styles of dates', () => {
  // Kept before the spy replaces it: the mock needs the real constructor and would otherwise call
  // itself.
  const { DateTimeFormat } = Intl;
  const withoutStyles = { dateStyle: undefined, timeStyle: undefined };
  const make = jest.spyOn(Intl, 'DateTimeFormat');
  make.mockImplementation(
    (tag, options) => new DateTimeFormat(tag, { ...options, ...withoutStyles }),
  );
  // Built from local parts, so it reads 9:30 in any time zone. The formatter is cached on first
  // use, so no earlier test may format an absoluteDatetime.
  const text = formatValue(new Date(2026, 4, 1, 9, 30).toISOString(), { type: 'absoluteDatetime' });
  expect(text).toMatch(/^May 1, 2026.* 9:30\sAM$/);
});
