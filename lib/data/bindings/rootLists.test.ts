/*
 * Evaluates a list, a count and a field that lead through the relations of a filtered table list,
 * first with an empty store and then with the orders and a user in it.
 */
import { bind, count, createSituation, field, relation, table } from '../testing/evaluation';
import { createEvaluator } from './createEvaluator';
import { evaluateBinding } from './evaluateBinding';

const open = table('orders', {
  options: { filter: { fieldId: 'completed', comparator: 'false' } },
});
const lines = relation(open, 'lines', 'products');
const buyer = relation(open, 'buyer', 'users', { dataType: 'object' });

test.each([
  ['the lines', lines, [{ id: 1 }, { id: 2 }]],
  ['the number of lines', count(lines), 2],
  ['the first buyer', field(buyer, 'email'), 'ann@korve.shop'],
])('%s of all open orders', (_, source, expected) => {
  const { store, getters, receive } = createSituation();
  const evaluate = createEvaluator(bind('own', source), evaluateBinding);
  expect(evaluate(store.getState(), getters)).toBeUndefined();
  const orders = [
    { id: 5, lines_value: [{ id: 1 }, { id: 2 }], buyer_value: { id: 7, email: 'old@korve.shop' } },
    { id: 6, lines_value: [{ id: 2 }], buyer: null },
    { id: 7, lines_value: [{ id: 3 }], buyer: null, completed: true },
  ];
  receive('orders', orders, 'own.orders');
  // Runs once with the older copy of user 7, so that an evaluator that held on to that email would
  // fail below.
  evaluate(store.getState(), getters);
  receive('users', [{ id: 7, email: 'ann@korve.shop' }]);
  expect({ value: evaluate(store.getState(), getters) }).toMatchObject({ value: expected });
});
