import type { Comparator, DataType } from '../../types';
import { asKilometers, getCoordinates, kilometersBetweenLocations } from '../bindings/distances';
import { getRecordId } from '../model/getRecordId';
import { parseStringToNumber } from '../bindings/parseStringToNumber';

/** The evaluated comparator options; the distance comparators take a radius and its unit. */
export type ConditionOptions = Record<string, unknown>;

type Test = (
  value: unknown,
  comparison: unknown,
  dataType: DataType | null,
  options: ConditionOptions,
) => boolean;

const ISO_DATE = /^\d{4}-\d{2}-\d{2}($|T)/;

/** True for null, absent and "". */
export const empty = (value: unknown): boolean =>
  value === null || value === undefined || value === '';

/** Numbers, numeric texts and dates as what they are ordered by. */
function toNumber(value: unknown): number {
  return typeof value === 'string' && ISO_DATE.test(value)
    ? Date.parse(value)
    : parseStringToNumber(value);
}

const equals: Test = (value, comparison, dataType) => {
  if (comparison === '') return empty(value);
  if (empty(value) || empty(comparison)) return false;
  const left = getRecordId(value);
  const right = getRecordId(comparison);
  const isNumeric =
    dataType === 'number' ||
    dataType === 'date' ||
    dataType === 'dateOnly' ||
    typeof left === 'number' ||
    typeof right === 'number';
  return isNumeric ? toNumber(left) === toNumber(right) : String(left) === String(right);
};

const order =
  (isInOrder: (value: number, comparison: number) => boolean): Test =>
  (value, comparison) =>
    !empty(value) && isInOrder(toNumber(value), empty(comparison) ? 0 : toNumber(comparison));

const lower = (value: unknown) => String(value ?? '').toLowerCase();

const holds = (list: unknown[], comparison: unknown) =>
  !empty(comparison) &&
  list.some((item) => String(getRecordId(item)) === String(getRecordId(comparison)));

const distance =
  (isInRange: (kilometers: number, radius: number) => boolean): Test =>
  (value, comparison, _dataType, { radius, unit }) => {
    const from = getCoordinates(value);
    const to = getCoordinates(comparison);
    const kilometers = asKilometers(parseStringToNumber(radius), unit);
    return !!from && !!to && isInRange(kilometersBetweenLocations(from, to), kilometers);
  };

const tests: Record<Comparator, Test> = {
  '==': equals,
  '!=': (value, comparison, ...rest) => !equals(value, comparison ?? '', ...rest),
  '<': order((value, comparison) => value < comparison),
  '<=': order((value, comparison) => value <= comparison),
  '>': order((value, comparison) => value > comparison),
  '>=': order((value, comparison) => value >= comparison),
  contains: (value, comparison) => lower(value).includes(lower(comparison)),
  matches: (value, comparison) => !empty(comparison) && lower(value) === lower(comparison),
  true: (value) => Boolean(value),
  false: (value) => !value,
  listContains: (value, comparison) => Array.isArray(value) && holds(value, comparison),
  listNotContains: (value, comparison) => Array.isArray(value) && !holds(value, comparison),
  distanceLessThan: distance((kilometers, radius) => kilometers < radius),
  distanceGreaterThan: distance((kilometers, radius) => kilometers > radius),
};

/**
 * Whether a value compares as told. A comparison of "" means that none is stored: "==" then asks for
 * an empty value. One of null means that the stored one gives nothing: then no value equals it.
 */
export function evaluateCondition(
  value: unknown,
  comparator: Comparator,
  dataType: DataType | null,
  comparison: unknown,
  options: ConditionOptions = {},
): boolean {
  // A definition may come from a later version, which knows more comparators.
  const test = tests[comparator] as Test | undefined;
  if (!test) console.error('filter error:', new Error(`Unknown comparator: ${comparator}`));
  return test?.(value, comparison, dataType, options) ?? false;
}
