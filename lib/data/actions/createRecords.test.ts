import { makeStore } from '../../shell/initializeStore';
import type { Action } from '../../types';
import type { RuntimeGetters } from '../context';
import { changeValue, getSavedInputs, getValue } from '../slices/formInputs';
import { fakeService, Refusal, type FakeRequest } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { executeAction } from './executeAction';

const TABLES = '/databases/shop/tables';

const write = (): Action => ({
  id: 'write',
  actionType: 'createObject',
  options: {
    datasourceId: 'shop',
    tableId: 'products',
    conditional: {
      type: 'binding',
      id: 'condition',
      bindingType: 'visibility',
      source: { type: 'input', dataType: 'text', objectId: 'isTaken' },
      comparator: '!=',
      comparison: 'yes',
    },
    fields: [
      { fieldId: 'name', source: { type: 'input', dataType: 'text', objectId: 'text' } },
      { fieldId: 'time', source: { type: 'dateTime', dataType: 'date' } },
    ],
  },
});

const mark = (): Action => ({
  id: 'mark',
  actionType: 'updateObject',
  options: {
    bindingId: {
      type: 'data',
      dataType: 'object',
      datasourceId: 'shop',
      tableId: 'orders',
      selector: { type: 'ROUTE_PARAM_SELECTOR' },
    },
    fields: [{ fieldId: 'completed', source: true }],
  },
});

interface Named {
  name: string | null;
}

/** A service that gives a repeated key its first answer. */
function setup() {
  const stored = new Map<string, object | null>();
  const create = ({ key = '', body }: FakeRequest) => {
    if (!stored.has(key)) stored.set(key, { ...(body as object), id: stored.size + 1 });
    return stored.get(key) ?? new Refusal(404);
  };
  const service = fakeService({
    [`GET ${TABLES}/orders/5`]: () => ({ id: 5 }),
    [`PUT ${TABLES}/orders/5`]: () => ({ id: 5 }),
    [`POST ${TABLES}/products`]: create,
    [`PUT ${TABLES}/products/1`]: ({ body }) => {
      const [key = ''] = stored.keys();
      return stored.set(key, { ...stored.get(key), ...(body as object) }).get(key);
    },
  });
  let store = makeStore();
  const type = (text: string) => void store.dispatch(changeValue('text', text));
  type('Coat');
  return {
    service,
    type,
    getText: () => getValue(store.getState(), 'text'),
    getNames: () => [...stored.values()].flatMap((record) => record && (record as Named).name),
    take: () => void store.dispatch(changeValue('isTaken', 'yes')),
    remove: () => stored.forEach((_, key) => stored.set(key, null)),
    /** The record is made, and nobody hears of it. */
    loseAnswers() {
      service.routes[`POST ${TABLES}/products`] = (request) => {
        create(request);
        return new Refusal(504);
      };
    },
    findAnswers: () => void (service.routes[`POST ${TABLES}/products`] = create),
    restart() {
      const saved = JSON.stringify(getSavedInputs(store.getState().formInputs));
      store = makeStore({ formInputs: JSON.parse(saved) });
    },
    async tap(more: Partial<RuntimeGetters> = {}) {
      const getParams = () => ({ 'shop.orders': 5 });
      const { runtime } = makeRuntime(store, { getParams, ...more });
      const done = executeAction({ actions: [write(), mark()] }, runtime);
      await jest.advanceTimersByTimeAsync(2_000);
      return (await done).failed ? 'failed' : 'done';
    },
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
});
afterEach(() => void jest.useRealTimers());

test('an answer that is lost once is asked for again', async () => {
  const { service, loseAnswers, findAnswers, getNames, tap } = setup();
  loseAnswers();
  setTimeout(findAnswers, 500);
  expect(await tap()).toBe('done');
  expect([getNames(), service.requests.filter(({ key }) => key).length]).toEqual([['Coat'], 2]);
});

type Phone = ReturnType<typeof setup>;

test.each<[string, (phone: Phone) => unknown, string[]]>([
  ['the same tap', () => undefined, ['Coat']],
  ['it after a restart', ({ restart }) => restart(), ['Coat']],
  ['it with another text', ({ type }) => type('Coats'), ['Coats']],
  [
    'what is written anew',
    ({ type }) => {
      type('');
      type('Hat');
    },
    ['Coat', 'Hat'],
  ],
])('after a lost answer, %s makes no second record of the first', async (_, then, names) => {
  const phone = setup();
  phone.loseAnswers();
  expect(await phone.tap()).toBe('failed');
  expect(phone.getText()).toBe('Coat');
  phone.findAnswers();
  then(phone);
  expect(await phone.tap()).toBe('done');
  expect([phone.getNames(), phone.getText()]).toEqual([names, undefined]);

  phone.type('Coat');
  expect(await phone.tap()).toBe('done');
  expect(phone.getNames()).toEqual([...names, 'Coat']);
});

test('a run that stops behind its new record goes on with it, on the same records', async () => {
  const { service, getNames, tap } = setup();
  service.routes[`PUT ${TABLES}/orders/5`] = () => new Refusal(500);
  expect(await tap()).toBe('failed');
  expect(await tap({ getSubject: () => [6] })).toBe('failed');
  service.routes[`PUT ${TABLES}/orders/5`] = () => ({ id: 5 });
  expect(await tap()).toBe('done');
  expect(getNames()).toEqual(['Coat', null]);
});

test.each<[string, (phone: Phone) => unknown, (string | null)[]]>([
  ['its condition speaks against it by now', ({ take }) => take(), ['Coat']],
  ['it has been deleted since', ({ remove }) => remove(), [null, 'Coat']],
])('a run goes on behind its new record, though %s', async (_, then, names) => {
  const phone = setup();
  phone.loseAnswers();
  expect(await phone.tap()).toBe('failed');
  phone.findAnswers();
  then(phone);
  expect(await phone.tap()).toBe('done');
  expect([phone.getNames(), phone.getText()]).toEqual([names, undefined]);
});

test('what the service has refused is created anew', async () => {
  const { service, findAnswers, getNames, tap } = setup();
  service.routes[`POST ${TABLES}/products`] = () => new Refusal(404);
  expect(await tap()).toBe('failed');
  findAnswers();
  expect(await tap()).toBe('done');
  const [refused, created] = service.requests.flatMap(({ key }) => key ?? []);
  expect(created).not.toBe(refused);
  expect(getNames()).toEqual(['Coat']);
});
