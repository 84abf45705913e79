/*
 * Tests what is fetched just before an action runs, which values the action then takes, and which
 * inputs the lists of a screen depend on. Requests come from getActionDependencies; once receive
 * or changeValue has filled the store, getSingleActionDependencies tells whether the action may
 * run and with what values. The last test looks at bindings and actions alone, without a store.
 */
import type { Action, ActionGroup, Condition } from '../../types';
import { changeValue } from '../slices/formInputs';
import {
  bind,
  count,
  createSituation,
  field,
  me,
  relation,
  route,
  row,
  table,
} from '../testing/evaluation';
import { getActionDependencies } from './getActionDependencies';
import { getInputDependencies, getSearchInputs } from './getInputDependencies';
import { getSingleActionDependencies } from './getSingleActionDependencies';

/**
 * The filter leaves out what has been ordered, so product 5 below arrives with the others but
 * counts in no result.
 */
const cartLines = relation(me, 'lines', 'products', {
  options: { filter: { fieldId: 'ordered', comparator: 'false' } },
});
const total = {
  type: 'sum' as const,
  dataType: 'number' as const,
  fieldId: 'price',
  source: cartLines,
};
/**
 * Holds from one line upwards, so an empty cart stops the action.
 */
const hasLines = {
  ...bind('has lines', count(cartLines)),
  comparator: '>=',
  comparison: '1',
} as Condition;

/** Creates an order of the lines in the cart. */
const checkOut: Action = {
  id: 'check-out',
  actionType: 'createObject',
  options: {
    datasourceId: 'shop',
    tableId: 'orders',
    conditional: hasLines,
    fields: [
      { fieldId: 'buyer', source: me },
      { fieldId: 'lines', source: cartLines },
      {
        fieldId: 'total',
        source: { type: 'formula', id: null, parsedFormula: ['product', bind('sum', total), '2'] },
      },
    ],
  },
};

test('an action reads the lists that were fetched for it', () => {
  const { getContext, receive } = createSituation({ userId: 1 });
  receive('users', [{ id: 1 }]);
  const requests = getActionDependencies(checkOut, getContext());
  // The count and the sum share one request, which carries both binding ids. The list that is
  // written has a request of its own, since the service sums up lists separately. It has no
  // binding, so its id is made of the action's id, 'fields' and the field's name.
  expect(requests).toMatchObject([
    { tableId: 'products', filter: 'users.1.lines', bindingId: ['has lines', 'sum'] },
    { tableId: 'products', filter: 'users.1.lines', bindingId: ['check-out.fields.lines'] },
  ]);
  // The made-up id must be the same on each call, or the action would not find the list that was
  // fetched under it.
  expect(getActionDependencies(checkOut, getContext())).toEqual(requests);
  // The lists have not arrived yet, so the condition on their count cannot hold.
  expect(getSingleActionDependencies(checkOut, getContext()).isAllowed).toBe(false);

  const lines = [
    { id: 3, price: 20 },
    { id: 4, price: 5 },
    { id: 5, price: 9, ordered: true },
  ];
  requests.forEach((request) => receive('products', lines, request));
  expect(getSingleActionDependencies(checkOut, getContext())).toEqual({
    isAllowed: true,
    values: { fields: { buyer: { value: 1 }, lines: { value: [3, 4] }, total: { value: 50 } } },
    inputKeys: [],
  });
});

test('in a row the lists of the row are fetched for it, and records that have not arrived', () => {
  const { getContext } = createSituation({
    userId: 1,
    row: { id: 5, _meta: { datasourceId: 'shop', tableId: 'orders', id: 5 } },
  });
  const share: Action = {
    id: 'share',
    actionType: 'share',
    options: {
      source: [
        '',
        bind('a', count(relation(row('orders'), 'guests', 'users'))),
        bind('b', field(me, 'name')),
        bind('c', field(row('orders'), 'total')),
      ],
    },
  };
  // The guests are those of order 5, the row's record. User 1 has not been received, so the name
  // needs a request; the row's record is at hand, so its total needs none, even though the field
  // is missing there.
  expect(getActionDependencies(share, getContext())).toMatchObject([
    { tableId: 'users', filter: 'orders.5.guests' },
    { tableId: 'users', id: 1 },
  ]);
});

test('typed values keep the keys of their inputs', () => {
  const { getContext, store } = createSituation({ row: { id: 5 } });
  // An input inside a list row is kept under the id of the row's record, so ['list', 'amount'] is
  // found as '5.amount' in row 5.
  store.dispatch(changeValue('5.amount', '1,200'));
  store.dispatch(changeValue('discount', '0'));
  store.dispatch(changeValue('day', '2026-05-01'));
  const update: Action = {
    id: 'update',
    actionType: 'updateObject',
    options: {
      bindingId: row('orders'),
      fields: [
        {
          fieldId: 'c_a.b',
          source: { type: 'input', dataType: 'number', objectId: ['list', 'amount'] },
        },
        {
          fieldId: 'discount',
          source: { type: 'input', dataType: 'number', objectId: 'discount' },
        },
        { fieldId: 'day', source: { type: 'input', dataType: 'date', objectId: 'day' } },
        { fieldId: 'file', source: 'http://files/a', fileName: 'a.pdf' },
      ],
    },
  };
  // The text '1,200' is read as 1200, and '0' stays a number rather than counting as empty. The
  // dot in 'c_a.b' does not split the field id. The date has its inputKey beside the value but is
  // not among the inputKeys at the end.
  expect(getSingleActionDependencies(update, getContext())).toEqual({
    isAllowed: true,
    values: {
      bindingId: { value: 5 },
      fields: {
        'c_a.b': { value: 1200, inputKey: '5.amount' },
        discount: { value: 0, inputKey: 'discount' },
        day: { value: '2026-05-01', inputKey: 'day' },
        file: { value: { url: 'http://files/a', filename: 'a.pdf' } },
      },
    },
    inputKeys: ['5.amount', 'discount'],
  });
});

test('a screen fetches again when an input changes that its lists depend on', () => {
  const input = (objectId: string) => ({ type: 'input', dataType: 'text', objectId }) as const;
  const category = {
    ...route('categories'),
    selector: { type: 'SELECT_VALUE_SELECTOR', selectObjectId: 'category' },
  } as const;
  const products = table('products', {
    options: {
      filter: [
        { fieldId: 'name', comparator: 'contains', comparison: bind('a', input('search')) },
        { fieldId: 'category', comparator: '==', comparison: category },
      ],
    },
  });
  const dataBindings = {
    list: bind('list', products),
    count: bind('count', count(products)),
    label: bind('label', input('note')),
  };
  // The input 'search' is in the filter of both the list and the count but is given once. The
  // input 'note' feeds a label, which changes no request.
  expect(getInputDependencies({ dataBindings })).toEqual(['search', 'category']);

  // What an action writes is more than a search.
  const write: Action = {
    id: 'write',
    actionType: 'setInputValue',
    options: { inputId: 'note', source: input('search') },
  };
  const tap: ActionGroup = { type: 'action', eventType: 'tap', actions: [write] };
  // The tap reads 'search', which takes it off the list above; no action reads 'category', so it
  // stays.
  expect(getSearchInputs({ dataBindings, actions: { add: { tap } } })).toEqual(['category']);
});
