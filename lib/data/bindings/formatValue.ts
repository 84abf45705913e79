/*
 * Turns a value into display text with the formatter that belongs to the format's type. Formatters
 * for numbers and dates parse the value first and hand it back untouched when that fails, so
 * 'free' stays 'free' under a currency format. The Intl objects are shared by all later calls,
 * which fixes the locale of each at its first use.
 */
import type { Format } from '../../types';
import { parseDate } from './dates';
import { parseStringToNumber } from './parseStringToNumber';

/** Made when first used, once: making one takes longer than using it a hundred times. */
function once<T>(make: () => T): () => T {
  let made: T | undefined;
  return () => (made ??= make());
}

const getDecimal = once(() => new Intl.NumberFormat());
const getCurrency = once(
  () => new Intl.NumberFormat(undefined, { style: 'currency', currency: 'USD' }),
);
// Part by part: engines of phones may know no styles, and would leave out the time.
const getDateTime = once(
  () =>
    new Intl.DateTimeFormat(undefined, {
      ...{ year: 'numeric', month: 'long', day: 'numeric' },
      ...{ hour: 'numeric', minute: '2-digit' },
    }),
);
const getDay = once(() => new Intl.DateTimeFormat(undefined, { day: 'numeric' }));
const getMonth = once(() => new Intl.DateTimeFormat(undefined, { month: 'short' }));
/**
 * With "auto", one day back reads "yesterday" instead of "1 day ago", and zero seconds reads
 * "now".
 */
const getRelative = once(() => new Intl.RelativeTimeFormat(undefined, { numeric: 'auto' }));
const getRelativeShort = once(
  () => new Intl.RelativeTimeFormat(undefined, { numeric: 'auto', style: 'narrow' }),
);

/**
 * Must run from the largest unit to the smallest, as the first that fits is taken. A month counts
 * as 30 days and a year as 365.
 */
const SECONDS_IN: [Intl.RelativeTimeFormatUnit, number][] = [
  ['year', 31_536_000],
  ['month', 2_592_000],
  ['week', 604_800],
  ['day', 86_400],
  ['hour', 3_600],
  ['minute', 60],
];

function tellTime(date: Date, format: Intl.RelativeTimeFormat): string {
  const seconds = (date.getTime() - Date.now()) / 1000;
  // Under a minute no unit fits, and the length 0 leads to "now" without a division. Otherwise the
  // part is cut toward zero: 25 hours ago is -90000 / 86400 = -1.04, so -1 day, where rounding
  // down would give -2.
  const [unit, length] = SECONDS_IN.find(([, size]) => Math.abs(seconds) >= size) ?? ['second', 0];
  return format.format(length ? Math.trunc(seconds / length) : 0, unit);
}

const writeNumber =
  <F extends Format>(write: (value: number, format: F) => string) =>
  (value: unknown, format: F): unknown => {
    const number = parseStringToNumber(value);
    return Number.isNaN(number) ? value : write(number, format);
  };

const writeDate =
  (write: (date: Date) => string) =>
  (value: unknown): unknown => {
    const date = parseDate(String(value));
    return Number.isNaN(date.getTime()) ? value : write(date);
  };

const formatters: {
  [T in Format['type']]: (value: unknown, format: Extract<Format, { type: T }>) => unknown;
} = {
  none: (value) => value,
  commas: writeNumber((value, { suffix, suffixSingular = suffix }) => {
    // -1 is singular too; without a singular form the plain suffix serves for both.
    const unit = Math.abs(value) === 1 ? suffixSingular : suffix;
    return unit ? `${getDecimal().format(value)} ${unit}` : getDecimal().format(value);
  }),
  currency: writeNumber((value) => getCurrency().format(value)),
  relativeDate: writeDate((date) => tellTime(date, getRelative())),
  relativeShort: writeDate((date) => tellTime(date, getRelativeShort())),
  absoluteDatetime: writeDate((date) => getDateTime().format(date)),
  dayNumber: writeDate((date) => getDay().format(date)),
  monthNameShort: writeDate((date) => getMonth().format(date)),
};

/**
 * A number or a date as people read it, in the device's language. Other values, and any value
 * without a format, stay as they are.
 */
export function formatValue(value: unknown, format: Format | undefined): unknown {
  // Zero is not among these: it is formatted, as in "0 Likes".
  if (!format || value === undefined || value === null || value === '') return value;
  // The cast admits undefined, because stored data may name a type that this table lacks.
  const write = formatters[format.type] as typeof formatValue | undefined;
  return write ? write(value, format) : value;
}
