import type { Comparator, FieldType } from '../../lib/types';
import { Refusal } from '../refusal';
import { isRelation } from './schema';
import { sql, type Sql } from './sql';

/** A value of a record under test. */
export interface Tested {
  value: Sql;
  type: FieldType;
}

interface Point {
  latitude: number;
  longitude: number;
}

/** How a tested value compares; SQL's null counts as no. */
type Test = (tested: Tested, comparison: unknown, radiusKms: number) => Sql;

const NUMBER = /^[+-]?(\d{1,3}(,\d{3})+|\d+)?(\.\d*)?(e[+-]?\d+)?$/i;
const NO = sql`false`;

/** A number, as people type it too; nothing for anything else. */
export function parseNumber(value: unknown): number | undefined {
  const text = typeof value === 'number' ? String(value) : value;
  if (typeof text !== 'string' || !/\d/.test(text) || !NUMBER.test(text.trim())) return undefined;
  const number = Number(text.trim().replace(/,/g, ''));
  return Number.isFinite(number) ? number : undefined;
}

/** An ISO text or a number of milliseconds as an instant of the years 1 to 9999, else nothing. */
export function parseInstant(value: unknown): string | undefined {
  const date = new Date(parseNumber(value) ?? Date.parse(String(value)));
  const year = date.getUTCFullYear();
  return year >= 1 && year <= 9999 ? date.toISOString() : undefined;
}

/** The id of a record, which may be given whole. */
export const getId = (value: unknown): unknown =>
  typeof value === 'object' && value !== null && 'id' in value ? value.id : value;

const isEmpty = ({ value, type }: Tested): Sql =>
  type === 'text' ? sql`(${value} is null or ${value} = '')` : sql`${value} is null`;

/** Both sides as what they are ordered by; nothing where the comparison has no such form. */
function getSides({ value, type }: Tested, comparison: unknown): [Sql, Sql] | undefined {
  if (type === 'date' || type === 'dateOnly') {
    const instant = parseInstant(comparison);
    const left = type === 'date' ? value : sql`(${value}::timestamp at time zone 'UTC')`;
    return instant === undefined ? undefined : [left, sql`${instant}::timestamptz`];
  }
  const number = parseNumber(comparison);
  if (number === undefined || !(isRelation(type) || type === 'number' || type === 'text')) {
    return undefined;
  }
  const numeric = '^\\s*[+-]?\\d{1,200}(\\.\\d+)?\\s*$';
  const left =
    type === 'text'
      ? sql`case when ${value} ~ ${numeric} then ${value}::double precision end`
      : sql`${value}`;
  // The index of an id serves only whole numbers.
  return [left, Number.isSafeInteger(number) ? sql`${number}::int8` : sql`${number}::float8`];
}

const equals: Test = (tested, comparison) => {
  if (comparison === '' || comparison === null) return isEmpty(tested);
  const { value, type } = tested;
  const other = getId(comparison);
  if (type === 'text' || type === 'boolean') return sql`${value}::text = ${String(other)}`;
  const sides = getSides(tested, other);
  return sides ? sql`${sides[0]} = ${sides[1]}` : NO;
};

const order =
  (operator: Sql): Test =>
  (tested, comparison) => {
    const sides = getSides(tested, comparison === '' ? 0 : comparison);
    return sides ? sql`${sides[0]} ${operator} ${sides[1]}` : NO;
  };

const truth: Partial<Record<string, (value: Sql) => Sql>> = {
  boolean: (value) => value,
  text: (value) => sql`${value} <> ''`,
  number: (value) => sql`${value} <> 0`,
};

const isTrue: Test = ({ value, type }) =>
  (isRelation(type) ? undefined : truth[type])?.(value) ?? sql`${value} is not null`;

const LONGEST_SEARCH = 200;

/** A regular expression takes the same time for every text of a length; "ilike" can take a thousand times it. */
const contains: Test = ({ value, type }, comparison) => {
  if (comparison === '') return sql`true`;
  const text = String(comparison);
  if (text.length > LONGEST_SEARCH) {
    throw new Refusal('invalid', `Please search for no more than ${LONGEST_SEARCH} letters`);
  }
  const pattern = text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
  return type === 'text' ? sql`${value} ~* ${pattern}` : sql`${value}::text ~* ${pattern}`;
};

/** The great-circle distance in kilometres. */
export const getDistance = (location: Sql, { latitude, longitude }: Point): Sql => {
  const part = (name: string) => sql`radians((${location}->'coordinates'->>${name})::float8)`;
  const [fromLatitude, fromLongitude] = [latitude, longitude].map(
    (degrees) => sql`radians(${degrees}::float8)`,
  );
  return sql`12742 * asin(least(1, sqrt(
    sin((${part('latitude')} - ${fromLatitude}) / 2) ^ 2
    + cos(${part('latitude')}) * cos(${fromLatitude})
      * sin((${part('longitude')} - ${fromLongitude}) / 2) ^ 2)))`;
};

const distance =
  (operator: Sql): Test =>
  ({ value, type }, comparison, radiusKms) => {
    const { coordinates } = (comparison ?? {}) as { coordinates?: Point | null };
    const { latitude = NaN, longitude = NaN } = coordinates ?? {};
    const isKnown = [latitude, longitude, radiusKms].every(Number.isFinite);
    if (type !== 'location' || !isKnown) return NO;
    return sql`${getDistance(value, { latitude, longitude })} ${operator} ${radiusKms}::float8`;
  };

const tests: Record<Exclude<Comparator, 'listContains' | 'listNotContains'>, Test> = {
  '==': equals,
  '!=': (...args) => sql`${equals(...args)} is not true`,
  '<': order(sql`<`),
  '<=': order(sql`<=`),
  '>': order(sql`>`),
  '>=': order(sql`>=`),
  contains,
  matches: ({ value }, comparison) =>
    comparison === '' ? NO : sql`lower(${value}::text) = lower(${String(comparison)})`,
  true: isTrue,
  false: (...args) => sql`(${isTrue(...args)}) is not true`,
  distanceLessThan: distance(sql`<`),
  distanceGreaterThan: distance(sql`>`),
};

export const isComparator = (text: unknown): text is keyof typeof tests =>
  typeof text === 'string' && Object.hasOwn(tests, text);

/** The SQL of a condition. The comparison is "" where none is stored. */
export const getCondition = (
  tested: Tested,
  comparator: keyof typeof tests,
  comparison: unknown,
  radiusKms = 0,
): Sql => sql`(${tests[comparator](tested, comparison, radiusKms)})`;
