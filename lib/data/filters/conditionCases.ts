import type { Comparator, DataType } from '../../types';

/**
 * Type of the tested field, its value as a record holds it, comparator, comparison ("" where none
 * is stored), and whether the record passes. A relation's value is the id of the related record.
 */
export type ConditionCase = [
  dataType: DataType,
  value: unknown,
  comparator: Comparator,
  comparison: unknown,
  passes: boolean,
];

/** What the device and the database service must agree on: both run these cases in their tests. */
export const conditionCases: ConditionCase[] = [
  // Without a comparison, equality asks whether there is a value at all.
  ['text', null, '==', '', true],
  ['text', '', '==', '', true],
  ['text', 'Scarf', '==', '', false],
  ['text', null, '!=', '', false],
  ['text', '', '!=', '', false],
  ['text', 'Scarf', '!=', '', true],
  ['number', 0, '==', '', false],
  ['number', 0, '!=', '', true],
  ['object', null, '==', '', true],
  ['object', 7, '!=', '', true],

  // Texts with regard to case, numbers by value, dates by instant, records by id.
  ['text', 'Scarf', '==', 'Scarf', true],
  ['text', 'Scarf', '==', 'scarf', false],
  ['text', '007', '==', '7', false],
  ['text', null, '==', 'Scarf', false],
  ['text', 'Scarf', '!=', 'Coat', true],
  ['text', 'Scarf', '!=', 'Scarf', false],
  ['text', null, '!=', 'Scarf', true],
  ['number', 12, '==', '12', true],
  ['number', 12, '==', '12.0', true],
  ['number', 1200, '==', '1,200', true],
  ['number', 12, '==', 'twelve', false],
  ['number', 12, '!=', 'twelve', true],
  ['number', 12, '!=', 13, true],
  ['date', '2026-05-01T10:00:00.000Z', '==', '2026-05-01T12:00:00+02:00', true],
  ['date', '2026-05-01T10:00:00.000Z', '==', '2026-05-01T12:00:00Z', false],
  ['dateOnly', '2026-05-01', '==', '2026-05-01', true],
  ['object', 7, '==', { id: 7, name: 'Scarf' }, true],
  ['object', 7, '==', '7', true],
  ['object', 7, '!=', { id: 8 }, true],
  ['object', null, '!=', { id: 8 }, true],

  // Whole texts, such as names, without regard to case.
  ['text', 'Spring20', 'matches', 'SPRING20', true],
  ['text', 'Été', 'matches', 'ÉTÉ', true],
  ['text', 'Spring20', 'matches', 'spring', false],
  ['text', 'Spring20', 'matches', '', false],
  ['text', null, 'matches', 'spring20', false],
  ['text', null, 'matches', '', false],

  // Order of numbers and dates; a missing value never passes.
  ['number', 9, '<', '10', true],
  ['number', 10, '<', 10, false],
  ['number', 10, '<=', 10, true],
  ['number', 10, '>', '9.5', true],
  ['number', 10, '>=', 10, true],
  ['number', 9, '>=', 10, false],
  ['number', null, '<', 10, false],
  ['number', null, '>=', '', false],
  ['number', 1, '>', '', true],
  ['number', 0, '>', '', false],
  ['date', '2026-05-01T10:00:00.000Z', '<', '2026-05-01T12:00:00+01:00', true],
  ['date', '2026-05-01T10:00:00.000Z', '>', '2026-05-01T12:00:00+01:00', false],
  ['date', '2026-05-01T10:00:00.000Z', '>', '', true],
  ['dateOnly', '2026-05-01', '<=', '2026-04-30', false],

  // Parts of a text, without regard to case; no comparison lets everything through.
  ['text', 'Wool Scarf', 'contains', 'scar', true],
  ['text', 'Wool Scarf', 'contains', 'coat', false],
  ['text', '50% wool', 'contains', '0%', true],
  ['text', '50 wool', 'contains', '0%', false],
  ['text', null, 'contains', 'scarf', false],
  ['text', null, 'contains', '', true],
  ['number', 1234, 'contains', '23', true],

  // An unset switch is off.
  ['boolean', true, 'true', '', true],
  ['boolean', false, 'true', '', false],
  ['boolean', null, 'true', '', false],
  ['boolean', true, 'false', '', false],
  ['boolean', false, 'false', '', true],
  ['boolean', null, 'false', '', true],
];
