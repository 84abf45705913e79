/*
 * Checks that a record is created once for each thing the user asks for, even when answers get
 * lost, the app restarts or the session ends. The fake service makes the record and can then
 * withhold its answer, so the app cannot know whether it exists. A second try must send the same
 * key, for which the service gives back the first record. Each test builds a phone with `setup`,
 * breaks the route, taps, mends the route and taps again, then compares the names of the stored
 * records. Timers are fake, and `run` moves them on.
 */
import { makeStore } from '../../shell/initializeStore';
import type { Action } from '../../types';
import type { RuntimeGetters } from '../context';
import { logout } from '../slices/auth';
import { changeValue, getSavedInputs, getValue, resetValue } from '../slices/formInputs';
import { fakeService, Refusal, type FakeRequest } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { makeToken } from '../testing/makeToken';
import { executeAction } from './executeAction';

const TABLES = '/databases/shop/tables';

/**
 * Built anew for each tap, so a creation has to be recognised by its id and contents, not by
 * object identity. The `time` field differs from try to try and must not count as a change.
 */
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

const order = {
  type: 'data',
  dataType: 'object',
  datasourceId: 'shop',
  tableId: 'orders',
  selector: { type: 'ROUTE_PARAM_SELECTOR' },
} as const;

const mark = (): Action => ({
  id: 'mark',
  actionType: 'updateObject',
  options: { bindingId: order, fields: [{ fieldId: 'completed', source: true }] },
});

const cancel: Action = {
  id: 'cancel',
  actionType: 'deleteObject',
  options: { bindingId: order },
};

const go: Action = { id: 'go', actionType: 'navigate', options: { target: 'home' } };

const logIn: Action = {
  id: 'logIn',
  actionType: 'authenticate',
  options: { datasourceId: 'shop' },
};

/**
 * The name is null where the text field was empty at the time of the write.
 */
interface Named {
  id: number;
  name: string | null;
}

/** A service that gives a repeated key its first answer. */
function setup() {
  const stored = new Map<string, Named>();
  // A new key gets the next number as its id, while a known key gets its stored record back
  // unchanged. Two requests with one key thus leave one record, and two keys leave two.
  const create = ({ key = '', body }: FakeRequest) => {
    const record = stored.get(key) ?? { ...(body as Named), id: stored.size + 1 };
    stored.set(key, record);
    return record;
  };
  const service = fakeService({
    [`GET ${TABLES}/orders/5`]: () => ({ id: 5 }),
    [`PUT ${TABLES}/orders/5`]: () => ({ id: 5 }),
    [`DELETE ${TABLES}/orders/5`]: () => ({}),
    [`POST ${TABLES}/products`]: create,
    'POST /databases/shop/sessions': () => ({ token: makeToken(7) }),
  });
  // `restart` replaces the store, so the helpers read this variable when they are called instead
  // of holding on to the first store.
  let store = makeStore();
  const type = (text: string) => void store.dispatch(changeValue('text', text));
  type('Coat');
  return {
    service,
    type,
    getText: () => getValue(store.getState(), 'text'),
    getNames: () => [...stored.values()].map(({ name }) => name),
    take: () => void store.dispatch(changeValue('isTaken', 'yes')),
    /** What stands in a field goes with its screen. */
    leave: () => void store.dispatch(resetValue('text')),
    // Names the user whose session has ended, and what has been begun survives until the next
    // log-in. `signOut` names nobody, and clears it.
    endSession: () => void store.dispatch(logout(['shop'], 7)),
    signOut: () => void store.dispatch(logout(['shop'])),
    getBegun: () => Object.keys(store.getState().creations),
    /** The record is made, and nobody hears of it. */
    loseAnswers() {
      // The record is stored before the 504 goes out, which is what makes a blind second try
      // dangerous.
      service.routes[`POST ${TABLES}/products`] = (request) => {
        create(request);
        return new Refusal(504);
      };
    },
    findAnswers: () => void (service.routes[`POST ${TABLES}/products`] = create),
    // The JSON round trip carries over the saved inputs and the begun creations; the rest of the
    // state starts afresh.
    restart() {
      const { formInputs, creations } = store.getState();
      const saved = JSON.stringify({ formInputs: getSavedInputs(formInputs), creations });
      store = makeStore(JSON.parse(saved));
    },
    run,
    // Runs as the screen's own doing, not as a tap, so no creation is noted for a later try.
    visit: (actions: Action[]) => run(actions, {}, { screen: true }),
    tap: (more: Partial<RuntimeGetters> = {}, next = mark()) => run([write(), next], more),
  };
  async function run(actions: Action[], more: Partial<RuntimeGetters> = {}, options = {}) {
    const getParams = () => ({ 'shop.orders': 5 });
    const { runtime } = makeRuntime(store, { getParams, ...more });
    const done = executeAction({ actions }, runtime, options);
    // The run is started first and awaited after the clock has moved. Awaiting it at once would
    // hang, because retries wait on timers that are fake. Two seconds are enough for the retries
    // to end.
    await jest.advanceTimersByTimeAsync(2_000);
    return (await done).failed ? 'failed' : 'done';
  }
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
});
afterEach(() => void jest.useRealTimers());

test('an answer that is lost once is asked for again', async () => {
  const { service, loseAnswers, findAnswers, getNames, tap } = setup();
  loseAnswers();
  // The first request fails, and the retry comes after the route is mended at 500 ms. Two keyed
  // requests and one record show that both carried the same key.
  setTimeout(findAnswers, 500);
  expect(await tap()).toBe('done');
  expect([getNames(), service.requests.filter(({ key }) => key).length]).toEqual([['Coat'], 2]);
});

type Phone = ReturnType<typeof setup>;

// Each row holds a title, what happens between the failed tap and the next one, and the names
// stored after that next tap. One `Coat` means the old key was used again, two mean a new one.
test.each<[string, (phone: Phone) => unknown, string[]]>([
  ['the same tap makes no second record', () => undefined, ['Coat']],
  ['nor after a change of something else', ({ run }) => run([mark()]), ['Coat']],
  ['nor after a restart', ({ restart }) => restart(), ['Coat']],
  [
    'nor after another log-in',
    ({ endSession, run }) => {
      endSession();
      return run([logIn]);
    },
    ['Coat'],
  ],
  [
    'nor after a look at another screen, which notes the visit',
    async ({ leave, run, type }) => {
      leave();
      await run([go, mark()]);
      type('Coat');
    },
    ['Coat'],
  ],
  [
    'nor after another one that has failed as well',
    async ({ type, tap, loseAnswers, findAnswers }) => {
      // The failed `Hat` must not push out what is noted for `Coat`, so the last tap still finds
      // the first record.
      loseAnswers();
      type('Hat');
      await tap();
      findAnswers();
      type('Coat');
    },
    ['Coat', 'Hat'],
  ],
  ['another text makes a record of its own', ({ type }) => type('Coats'), ['Coat', 'Coats']],
  [
    'the same text makes a record of its own, when it is typed anew',
    ({ type }) => {
      type('');
      type('Coat');
    },
    ['Coat', 'Coat'],
  ],
  [
    'the same text makes a record of its own, when something has been deleted',
    ({ run }) => run([cancel]),
    ['Coat', 'Coat'],
  ],
])('after a lost answer, %s', async (_, then, names) => {
  const phone = setup();
  phone.loseAnswers();
  expect(await phone.tap()).toBe('failed');
  // The text stays after a failure, so that the user can tap again, and is emptied after a
  // success.
  expect(phone.getText()).toBe('Coat');
  phone.findAnswers();
  await then(phone);
  expect(await phone.tap()).toBe('done');
  expect([phone.getNames(), phone.getText()]).toEqual([names, undefined]);

  // Once a tap has succeeded its key is spent, so the same text now makes one more record.
  phone.type('Coat');
  expect(await phone.tap()).toBe('done');
  expect(phone.getNames()).toEqual([...names, 'Coat']);
});

// Nobody taps again for a record that a visit makes, so equal contents are no repetition here. Two
// ways, run twice each, give four records.
test('what is noted of each visit, by the screen or on the way to it, makes a record each time', async () => {
  const { run, visit, getNames } = setup();
  for (const note of [() => visit([write()]), () => run([go, write()])]) {
    await note();
    await note();
  }
  expect(getNames()).toHaveLength(4);
});

test('who signs out while a text is on its way leaves it nowhere', async () => {
  const phone = setup();
  await phone.run([logIn]);
  phone.loseAnswers();
  // At 500 ms the creation is noted and its retries are still under way. The failure that follows
  // the sign-out must not note it again.
  setTimeout(() => {
    expect(phone.getBegun()).toHaveLength(1);
    phone.signOut();
  }, 500);
  expect(await phone.tap()).toBe('failed');
  expect(phone.getBegun()).toEqual([]);
});

test('the same tap makes no second record, when an earlier tap has ended well in between', async () => {
  const phone = setup();
  phone.loseAnswers();
  const first = phone.tap();
  // A subject of its own lets this run overlap the first one. Its deletion clears what has been
  // begun, and the first tap has to note its creation again when it fails, or the last tap would
  // make a second `Coat`.
  expect(await phone.run([cancel], { getSubject: () => [6] })).toBe('done');
  expect(await first).toBe('failed');
  phone.findAnswers();
  expect(await phone.tap()).toBe('done');
  expect(phone.getNames()).toEqual(['Coat']);
});

test('a copy of a text is kept as long as that text', async () => {
  const phone = setup();
  const copy: Action = {
    id: 'copy',
    actionType: 'createObject',
    options: {
      datasourceId: 'shop',
      tableId: 'users',
      fields: [{ fieldId: 'name', source: 'New' }],
    },
  };
  // The copy reads no input itself, so its key depends on the text that the record before it has
  // used. Retries and both taps must all send one key, even across a restart.
  const users: string[] = [];
  phone.service.routes[`POST ${TABLES}/users`] = ({ key = '' }) => {
    users.push(key);
    return new Refusal(504);
  };
  expect(await phone.tap({}, copy)).toBe('failed');
  phone.restart();
  expect(await phone.tap({}, copy)).toBe('failed');
  expect(new Set(users).size).toBe(1);
});

test('a run that stops behind its new record goes on with it, on the same records', async () => {
  const { service, getNames, tap } = setup();
  service.routes[`PUT ${TABLES}/orders/5`] = () => new Refusal(500);
  expect(await tap()).toBe('failed');
  // Another subject is another creation. The text was used up by the first tap, so this record
  // gets a null name. The last tap then continues from the first record and adds none.
  expect(await tap({ getSubject: () => [6] })).toBe('failed');
  service.routes[`PUT ${TABLES}/orders/5`] = () => ({ id: 5 });
  expect(await tap()).toBe('done');
  expect(getNames()).toEqual(['Coat', null]);
});

test('a run goes on behind its new record, though its condition speaks against it by now', async () => {
  const phone = setup();
  phone.loseAnswers();
  expect(await phone.tap()).toBe('failed');
  phone.findAnswers();
  // The condition now fails, which would normally skip the write. The record may exist already,
  // though, so the run has to finish what it began and empty the text.
  phone.take();
  expect(await phone.tap()).toBe('done');
  expect([phone.getNames(), phone.getText()]).toEqual([['Coat'], undefined]);
});

test('each row makes a record of its own, though it writes the same', async () => {
  const phone = setup();
  // The bindings are part of what a creation is known by, so row 2 does not take over the key left
  // by row 1.
  const inRow = (id: number) => ({ getBindings: () => ({ 'shop.users': id }) });
  phone.loseAnswers();
  expect(await phone.tap(inRow(1))).toBe('failed');
  phone.findAnswers();
  expect(await phone.tap(inRow(2))).toBe('done');
  expect(phone.getNames()).toEqual(['Coat', 'Coat']);
});

test('what the service has refused is created anew', async () => {
  const { service, findAnswers, getNames, tap } = setup();
  service.routes[`POST ${TABLES}/products`] = () => new Refusal(404);
  expect(await tap()).toBe('failed');
  findAnswers();
  expect(await tap()).toBe('done');
  // Requests without a key drop out, which leaves the refused try and the new one. A refusal means
  // no record was made, so its key is not used again.
  const [refused, created] = service.requests.flatMap(({ key }) => key ?? []);
  expect(created).not.toBe(refused);
  expect(getNames()).toEqual(['Coat']);
});
