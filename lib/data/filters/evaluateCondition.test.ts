/*
 * Runs evaluateCondition over the cases shared with the database service and over further ones for
 * the device alone. Each case becomes a test of its own, named by its values. Distances and
 * unknown comparators are tested separately, as they need options or a look at the log.
 */
import { type ConditionCase, conditionCases } from './conditionCases';
import { evaluateCondition } from './evaluateCondition';

/** Cases that only the device meets: lists, and comparisons that evaluate to nothing. */
const deviceCases: ConditionCase[] = [
  ['list', [{ id: 3 }, { id: 7 }], 'listContains', { id: 7 }, true],
  ['list', [{ id: 3 }, { id: 7 }], 'listNotContains', { id: 7 }, false],
  ['list', [3, 7], 'listContains', '7', true],
  ['list', ['red', 'blue'], 'listContains', 'blue', true],
  ['list', [], 'listContains', { id: 7 }, false],
  ['list', [], 'listNotContains', { id: 7 }, true],
  ['list', [{ id: 3 }], 'listContains', undefined, false],
  ['list', [{ id: 3 }], 'listNotContains', undefined, true],
  ['list', undefined, 'listContains', { id: 7 }, false],
  ['list', undefined, 'listNotContains', { id: 7 }, false],

  ['text', null, '==', null, false],
  ['text', 'ann@korve.shop', '==', null, false],
  ['text', 'ann@korve.shop', '!=', null, true],
  ['text', null, '!=', null, false],

  // A field that the schema does not list counts as a text.
  ['text', '2026-05-01T10:00:00.000Z', '<', '2026-05-01T12:00:00+01:00', true],
  ['text', 7, '==', '7', true],
  ['text', 'false', 'true', '', true],
];

test.each([...conditionCases, ...deviceCases])(
  '%s %j %s %j is %s',
  (dataType, value, comparator, comparison, passes) => {
    // A case starts with the data type, but the function takes it third, so the arguments change
    // places here.
    expect(evaluateCondition(value, comparator, dataType, comparison)).toBe(passes);
  },
);

test('distances compare with a radius in its unit', () => {
  const berlin = { coordinates: { latitude: 52.52, longitude: 13.405 } };
  const potsdam = { coordinates: { latitude: 52.391, longitude: 13.064 } };
  const isWithin = (radius: string, unit: string) =>
    evaluateCondition(potsdam, 'distanceLessThan', 'location', berlin, { radius, unit });

  // The two places are about 27 km apart: beyond 20 km, but within 20 miles, which are about 32
  // km.
  expect([isWithin('20', 'kilometers'), isWithin('20', 'miles')]).toEqual([false, true]);
  // A missing place is not far away either: without coordinates on both sides, both distance
  // comparators fail.
  expect(evaluateCondition(null, 'distanceGreaterThan', 'location', berlin, { radius: 1 })).toBe(
    false,
  );
});

test('nothing passes a comparator that is not known, and the log says so', () => {
  // The mock keeps the expected error out of the test output and records it for the check below.
  console.error = jest.fn();
  // The cast gets a comparator past the type check that stored data could still contain.
  expect(evaluateCondition(1, 'between' as never, 'number', 1)).toBe(false);
  expect(console.error).toHaveBeenCalledWith('filter error:', expect.any(Error));
});
