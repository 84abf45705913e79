/*
 * Runs formulas through evaluateBinding, with operands read from the store of a situation. Null
 * stands for a formula without a result, undefined for one that still awaits a value. The random
 * cases share one store, because they check whether a number survives from one evaluation to the
 * next.
 */
import type { Binding, DataType, Formula, FormulaNode } from '../../types';
import { resetRandomNumbers } from '../slices/random';
import { bind, createSituation, field, me } from '../testing/evaluation';
import { evaluateBinding } from './evaluateBinding';

const user = {
  id: 1,
  points: 1200,
  factor: 2.5,
  born: '2000-02-28',
  joined: '2026-05-01T12:00:00.000Z',
};

const read = (name: string, dataType: DataType, more?: Partial<Binding>) =>
  bind(name, field(me, name, dataType), more);
/**
 * Shown by itself this would be text with a comma; the formula has to take the bare 1200, so that
 * 1200 * 2.5 gives 3000.
 */
const points = read('points', 'number', { format: { type: 'commas' } });
const joined = read('joined', 'date', { format: { type: 'relativeDate' } });
const born = read('born', 'dateOnly');

const formula = (parsedFormula: FormulaNode, outputDataType?: DataType): Formula => ({
  type: 'formula',
  id: 'formula',
  parsedFormula,
  outputDataType,
});

// Math.round takes halves toward positive infinity, so -2.5 becomes -2. Dates count in days: 28
// February 2000 plus 2 is 1 March, as that year has a 29th.
test.each<[string, Formula, unknown]>([
  ['numbers without their formats', formula(['product', points, read('factor', 'number')]), 3000],
  ['halves upward', formula(['round', ['negative', '2.5']]), -2],
  ['nothing', formula(['sqrt', '-1'], 'number'), null],
  ['a missing number', formula(['sum', read('none', 'number'), '1']), null],
  ['a later date', formula(['sum', joined, '7'], 'date'), '2026-05-08T12:00:00.000Z'],
  ['a date by its operand', formula(joined), '2026-05-01T12:00:00.000Z'],
  ['days between dates', formula(['subtraction', joined, ['sum', joined, '1.5']], 'number'), -1.5],
  ['a calendar date', formula(['sum', born, '2'], 'dateOnly'), '2000-03-01'],
  ['a distance', formula(['round', ['miles', '52.52', '13.405', '48.137', '11.575']]), 313],
])('gives %s', (_, value, expected) => {
  const { getContext, receive } = createSituation({ userId: 1 });
  receive('users', [user]);
  expect(evaluateBinding(value, getContext())).toBe(expected);
});

test('a formula waits for its values', () => {
  const { getContext } = createSituation({ userId: 1 });
  // No user has been received, so the result is undefined rather than null.
  expect(evaluateBinding(formula(['sum', points, '1']), getContext())).toBeUndefined();
});

describe('random numbers', () => {
  const { getContext, store } = createSituation();
  // Each formula has the same id, so only object and row can set two stored numbers apart.
  const draw = (objectId: string, more = {}) =>
    evaluateBinding(bind(objectId, formula(['random', '1', '1000000'])), {
      ...getContext(),
      ...more,
    });

  test('stay until they are drawn anew, and differ between objects and rows', () => {
    const first = draw('a');
    expect(draw('a')).toBe(first);
    expect(new Set([first, draw('b'), draw('a', { listItemId: 5 })]).size).toBe(3);
    store.dispatch(resetRandomNumbers());
    expect(draw('a')).not.toBe(first);
  });

  test('are new in each action, and spread evenly', () => {
    // One object would repeat its number, hence a thousand of them. Their mean strays by about
    // 0.009, well within the 0.05 that toBeCloseTo allows here.
    const numbers = Array.from({ length: 1000 }, (_, index) => draw(`object ${index}`) as number);
    const mean = numbers.reduce((sum, number) => sum + number, 0) / numbers.length;
    expect(mean / 1_000_000).toBeCloseTo(0.5, 1);
    expect(Math.min(...numbers)).toBeGreaterThanOrEqual(1);
    expect(draw('a', { isAction: true })).not.toBe(draw('a', { isAction: true }));
  });
});
