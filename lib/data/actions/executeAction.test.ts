/*
 * Runs small groups of actions through `executeAction` against a fake service and a real store,
 * and looks at the requests, the opened screens, the inputs and the toast. The tests cover how a
 * run succeeds, fails, skips actions and reports. `setup` gives each test its own service and
 * store, with "Coat" already typed into the input `name`; a test that needs another answer
 * replaces a route before it runs.
 */
import { makeStore } from '../../shell/initializeStore';
import type { Action, InputSource } from '../../types';
import type { RuntimeGetters } from '../context';
import { countChanges } from '../protocol/request';
import { changeValue, getValue } from '../slices/formInputs';
import { getCurrentToast } from '../slices/toasts';
import { fakeService, Refusal } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { executeAction } from './executeAction';

const PRODUCTS = '/databases/shop/tables/products';

const name: InputSource = { type: 'input', dataType: 'text', objectId: 'name' };

const create = (): Action => ({
  id: 'create',
  actionType: 'createObject',
  options: {
    datasourceId: 'shop',
    tableId: 'products',
    fields: [{ fieldId: 'name', source: name }],
  },
});

/**
 * Without `input` the link has no condition. With one it depends on that input: in these tests the
 * filled `name` lets it open, and `missing`, which nobody fills, does not.
 */
const open = (target: string, input?: string): Action => ({
  id: `open ${target}`,
  actionType: 'navigate',
  options: {
    target,
    conditional: input
      ? {
          type: 'binding',
          id: 'condition',
          bindingType: 'visibility',
          source: { type: 'input', dataType: 'text', objectId: input },
          comparator: '!=',
        }
      : null,
  },
});

function setup(more?: Partial<RuntimeGetters>) {
  const service = fakeService({
    // The service answers with what it was sent and the id 3, which is the id that the next screen
    // gets.
    [`POST ${PRODUCTS}`]: ({ body }) => ({ id: 3, ...(body as object) }),
    'POST /events': () => null,
    'POST /app-actions': () => null,
  });
  const store = makeStore();
  const { runtime, routes } = makeRuntime(store, more);
  store.dispatch(changeValue('name', 'Coat'));
  const run = (...actions: Action[]) => executeAction({ actions }, runtime);
  return { service, store, run, routes, getName: () => getValue(store.getState(), 'name') };
}

test('a created record goes to the next screen, and its inputs are empty', async () => {
  const { service, run, routes, getName } = setup();
  expect(await run(create(), open('product'))).toEqual({ failed: false });
  expect(service.requests[0]?.body).toEqual({ name: 'Coat' });
  // The new record's id reaches the screen as a parameter, though the link itself names only its
  // target.
  expect(routes).toEqual([{ target: 'product', params: { 'shop.products': 3 } }]);
  expect(getName()).toBeUndefined();
});

test('a failure ends the run, keeps the typed text and tells why', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const { service, store, run, routes, getName } = setup();
  // Routes are looked up when a request comes, so this replaces the answer that `setup` gave.
  service.routes[`POST ${PRODUCTS}`] = () => new Refusal(401, 'Log in to take part');
  expect(await run(create(), open('product'))).toEqual({ failed: true });
  expect(routes).toEqual([]);
  expect(getName()).toBe('Coat');
  expect(getCurrentToast(store.getState())?.body).toBe('Log in to take part');
  // The log may tell that an action failed, but not what the user has typed.
  expect(warn.mock.calls.join()).not.toContain('Coat');
});

test('only the first navigate whose condition holds opens its screen', async () => {
  const { run, routes } = setup();
  // The first link is skipped and leaves `hasLedOn` unset, so the second may still open. That sets
  // it, and the third returns before its condition is even looked at.
  await run(open('first', 'missing'), open('second', 'name'), open('third'));
  expect(routes.map(({ target }) => target)).toEqual(['second']);
});

test('a screen is out of date after a write, but not after one behind the way to it', async () => {
  const { service, run } = setup();
  const before = countChanges();
  await run(create(), open('product'));
  expect(countChanges()).toBe(before + 1);
  // Here the link comes first. The record is still written, as the second request shows, but the
  // count of changes stays where it was.
  await run(open('product'), create());
  expect(service.requests).toHaveLength(2);
  expect(countChanges()).toBe(before + 1);
});

test('a kind of action that nobody knows is passed over', async () => {
  const error = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const { run, routes } = setup();
  await run({ id: 'new', actionType: 'dance', options: {} } as unknown as Action, open('next'));
  expect(error).toHaveBeenCalledWith('I don\'t know how to "dance"');
  expect(routes).toHaveLength(1);
});

// The run has used "Coat" and takes just that from the front of the input: "CoatHat" leaves "Hat".
// "Next" does not begin with it and stays whole.
test.each([
  ['Next', 'Next'],
  ['CoatHat', 'Hat'],
])('of "%s", typed during the run, "%s" stays', async (typed, left) => {
  const { service, store, run, getName } = setup();
  // Typing inside the answer puts it after the value was read and before the inputs are emptied.
  service.routes[`POST ${PRODUCTS}`] = () => {
    store.dispatch(changeValue('name', typed));
    return { id: 3 };
  };
  await run(create());
  expect(getName()).toBe(left);
});

test('reports are sent in order, and nobody waits for them', async () => {
  const { service, run, routes } = setup({ disableAnalytics: false });
  let answer: (body: null) => void = () => undefined;
  // The report stays unanswered until `answer` is called, so the run can only end if it does not
  // wait for it.
  service.routes['POST /events'] = () => new Promise((resolve) => (answer = resolve));
  await run(create(), open('product', 'missing'), open('home'));
  expect(routes).toHaveLength(1);
  const getEvents = () =>
    service.requests
      .filter(({ route }) => route === 'POST /events')
      .map(({ body }) => (body as { event: string }).event);
  // The second report is held back behind the first. The link on `missing` has opened nothing and
  // is not reported at all.
  expect(getEvents()).toEqual(['Create Record']);
  answer(null);
  // Gives the queue a moment to send the next report after the first is answered.
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(getEvents()).toEqual(['Create Record', 'Link Back']);
});
