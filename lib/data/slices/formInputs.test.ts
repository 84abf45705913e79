/*
 * Runs form inputs through a store and checks what their readers return after each step. A fake
 * service answers the uploads, so it is set up before one is dispatched. Values, defaults and
 * secret marks share one slice, and the tests follow what a later default, an answer, a reset or a
 * restart does to them.
 */
import { makeStore } from '../../shell/initializeStore';
import { BASE_URL, fakeService, Refusal } from '../testing/fakeService';
import {
  changeValue,
  getFinalValue,
  getSavedInputs,
  getValue,
  resetValue,
  setDefaultValue,
  uploadImage,
} from './formInputs';

test('a default counts until the input gets a value of its own', () => {
  const store = makeStore();
  const read = () => getValue(store.getState(), 'count');
  store.dispatch(setDefaultValue('count', '1'));
  // A value equal to its default is not the user's own, so '2' replaces '1'. Once '5' is set, '3'
  // is only noted as the default.
  store.dispatch(setDefaultValue('count', '2'));
  expect(read()).toBe('2');
  store.dispatch(changeValue('count', '5'));
  store.dispatch(setDefaultValue('count', '3'));
  expect(read()).toBe('5');
  store.dispatch(resetValue('count'));
  expect(read()).toBeUndefined();
});

test.each([
  ['stays while what lies under it is the same', 'Hello', 'Hello, you'],
  ['gives way to newer data', 'Good evening', 'Good evening'],
])('a draft that is found again %s', (_, text, shown) => {
  const store = makeStore();
  store.dispatch(setDefaultValue('message', 'Hello'));
  store.dispatch(changeValue('message', 'Hello, you'));
  const formInputs = getSavedInputs(store.getState().formInputs);
  const restarted = makeStore({ formInputs });
  // The first default is compared with the saved 'Hello': an equal one keeps the draft, another
  // one replaces it.
  restarted.dispatch(setDefaultValue('message', text, { isFirst: true }));
  expect(getValue(restarted.getState(), 'message')).toBe(shown);
});

describe('uploads', () => {
  const stored = { url: 'a1.png', filename: 'me.png', size: 3 };
  const upload = () => uploadImage(BASE_URL, 'photo', 'me.png', 'AAAA', 'file://me.png');

  test('an input shows the picked picture until the stored one is there', async () => {
    const service = fakeService({ 'POST /uploads': () => stored });
    const store = makeStore();
    const done = store.dispatch(upload());
    expect(getValue(store.getState(), 'photo')).toMatchObject({ preview: 'file://me.png' });
    expect(getFinalValue(store.getState(), 'photo')).toBeUndefined();
    expect((await done).value.request.data).toEqual(stored);
    expect(getFinalValue(store.getState(), 'photo')).toEqual(stored);
    expect(service.requests[0]?.body).toEqual({ filename: 'me.png', data: 'AAAA' });
  });

  test('a failed upload brings the value from before back, also after a second try', async () => {
    fakeService({ 'POST /uploads': () => new Refusal(413) });
    const store = makeStore();
    store.dispatch(changeValue('photo', 'old.png'));
    // The second upload takes 'old.png' over from the pending first one. The first failure then
    // finds another upload in place and changes nothing; the second brings 'old.png' back.
    const both = [store.dispatch(upload()), store.dispatch(upload())];
    await Promise.allSettled(both);
    expect(getValue(store.getState(), 'photo')).toBe('old.png');
  });

  test('an upload that has been removed in the meantime stays away', async () => {
    fakeService({ 'POST /uploads': () => stored });
    const store = makeStore();
    const done = store.dispatch(upload());
    // The answer no longer finds its pending value in the input, so it writes nothing.
    store.dispatch(resetValue('photo'));
    await done;
    expect(getValue(store.getState(), 'photo')).toBeUndefined();
  });
});

test('neither passwords nor unfinished uploads are saved', () => {
  // This answer never comes, so the upload is still pending when the inputs are saved.
  fakeService({ 'POST /uploads': () => new Promise(() => undefined) });
  const store = makeStore();
  store.dispatch(changeValue('email', 'a@b.co'));
  store.dispatch(changeValue('password', 'hunter2', { secret: true }));
  // The secret mark stays with the key, so this value is left out too.
  store.dispatch(changeValue('password', 'hunter3'));
  void store.dispatch(uploadImage(BASE_URL, 'photo', 'me.png', 'AAAA', 'file://me.png'));
  const saved = JSON.stringify(getSavedInputs(store.getState().formInputs));
  expect(JSON.parse(saved).values).toEqual({ email: 'a@b.co' });
  expect(saved).not.toMatch(/hunter|me\.png/);
});
