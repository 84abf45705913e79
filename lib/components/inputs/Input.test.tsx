/*
 * Tests the text field together with a real store, under fake timers. Typed text shows in the
 * field at once, but reaches the store when `DEBOUNCE_TIME` has passed or the field is left. Most
 * cases look at the time in between, when the two differ: changes from outside, a field that is
 * unmounted, a default that changes, or a run that takes its text out.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { saveTyping, takeOut } from '../../data/actions/unsavedFields';
import { changeValue, getValue } from '../../data/slices/formInputs';
import { makeStore } from '../../shell/initializeStore';
import { DEBOUNCE_TIME, inputTypes, objectTypes } from '../../platformConstants';
import type { InputAttributes, InputObject } from '../../types';
import { drawObject } from '../testing/drawObject';

const createInput = (attributes: Partial<InputAttributes> = {}): InputObject => ({
  id: 'input',
  type: objectTypes.INPUT,
  attributes: { x: 0, y: 0, width: 200, height: 44, placeholder: 'Name', ...attributes },
});

const type = (text: string) => fireEvent.changeText(field(), text);
const field = () => screen.getByLabelText('Name');

// With fake timers a test decides itself when the delay has passed, and can look at the store just
// before.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the field leads while the user types, and the store follows', () => {
  const store = makeStore();
  drawObject(createInput(), store);
  const stored = () => getValue(store.getState(), 'input');

  type('An');
  // A change from outside comes in between: nothing that was typed is lost.
  act(() => void store.dispatch(changeValue('input', 'Bob')));
  // For now the field shows Ann while the store holds Bob. When the delay is over, the typed text
  // replaces the one from outside.
  type('Ann');
  expect(field().props.value).toBe('Ann');
  expect(stored()).toBe('Bob');
  act(() => void jest.advanceTimersByTime(DEBOUNCE_TIME));
  expect(stored()).toBe('Ann');

  type('Anna');
  // Leaving the field stores its text without waiting for the delay.
  fireEvent(field(), 'blur');
  expect(stored()).toBe('Anna');

  // Whoever types the same again means something new.
  type('');
  // An emptied field is stored at once: no timer has moved since it was typed.
  expect(stored()).toBe('');

  // A number from outside is shown as its text.
  act(() => void store.dispatch(changeValue('input', 42)));
  expect(field().props.value).toBe('42');
});

test('a text from outside that the field refuses is not shown', () => {
  const store = makeStore();
  drawObject(createInput({ maxLength: 4 }), store);
  act(() => void store.dispatch(changeValue('input', 'Anna')));
  // Annabel has seven letters where four are allowed, so the field keeps the last text that
  // fitted.
  act(() => void store.dispatch(changeValue('input', 'Annabel')));
  expect(field().props.value).toBe('Anna');
});

test('each row of a list has a value of its own, which goes with the screen', () => {
  const store = makeStore();
  const { unmount } = drawObject(createInput(), store, {
    // The row's id 7 is put before the object's id in the key. With `isOpen` answering false, the
    // screen counts as closed when the field unmounts.
    getBindingsList: () => [7],
    isOpen: () => false,
  });
  type('Anna');
  fireEvent(field(), 'blur');
  expect(store.getState().formInputs.values).toEqual({ '7.input': 'Anna' });
  type('Annabel');
  unmount();
  // Annabel was still waiting for its delay at the unmount. Running the timers shows that it is
  // not written afterwards, and Anna, stored earlier, is gone too.
  act(() => void jest.runAllTimers());
  expect(store.getState().formInputs.values).toEqual({});
});

test('what was typed last stays when only the field has gone', () => {
  const store = makeStore();
  // The counterpart of the case before: the screen is still open, so the text that was waiting
  // must reach the store although its field has gone.
  const { unmount } = drawObject(createInput(), store, { isOpen: () => true });
  type('Anna');
  unmount();
  act(() => void jest.runAllTimers());
  expect(getValue(store.getState(), 'input')).toBe('Anna');
});

test('a field follows its default until the user types', () => {
  const store = makeStore();
  const fromOther = {
    type: 'binding',
    id: 'default',
    bindingType: 'setText',
    source: { type: 'input', dataType: 'text', objectId: 'other' },
  } as const;
  const setOther = (text: string) => act(() => void store.dispatch(changeValue('other', text)));

  drawObject(createInput({ defaultValue: fromOther }), store);
  // The empty text counts as a default like the others: it replaces Earlier.
  for (const text of ['Early', 'Earlier', '']) {
    setOther(text);
    expect(field().props.value).toBe(text);
  }
  type('Typed');
  setOther('Late');
  expect(field().props.value).toBe('Typed');
  // Late arrives while the typed text is still waiting, Last once it is stored. Neither may
  // replace it.
  act(() => void jest.runAllTimers());
  setOther('Last');
  expect(field().props.value).toBe('Typed');
  expect(getValue(store.getState(), 'input')).toBe('Typed');
});

test('a phone number stands as it is typed until the field is left', () => {
  const store = makeStore();
  drawObject(createInput({ inputType: inputTypes.PHONE }), store);
  // The store gets a cleaned number: `+33 (0)4 7` becomes 3347, without the zero in brackets. If
  // the field showed the stored text during typing, the plus sign and an open bracket would vanish
  // as soon as the delay had passed.
  for (const text of ['+', '+33', '+33 (', '+33 (0)4', '+33 (0)4 7']) {
    type(text);
    act(() => void jest.advanceTimersByTime(DEBOUNCE_TIME));
    expect(field().props.value).toBe(text);
  }
  expect(getValue(store.getState(), 'input')).toBe('3347');
  fireEvent(field(), 'blur');
  expect(field().props.value).toBe('3347');
});

test('what is typed into a password field is never saved', () => {
  const store = makeStore();
  drawObject(createInput({ inputType: inputTypes.PASSWORD }), store);
  type('hunter2');
  fireEvent(field(), 'blur');
  // The store holds the password like any other value, but marks its key under `secrets`.
  expect(store.getState().formInputs).toMatchObject({
    values: { input: 'hunter2' },
    secrets: { input: true },
  });
});

// Each case types No, saves it, types the listed texts and then takes No out; the last column is
// what remains. No one loses its first two letters and leaves ` one`. Once the field has been
// emptied, what follows is new: Not today stays whole, although it also begins with No. Going back
// only to N does not count as emptying, so the corrected No is taken out.
test.each([
  ['types on', ['No one'], ' one'],
  ['types on, and corrects it', ['Now', 'No', 'No '], ' '],
  ['deletes it and begins anew', ['N', '', 'N', 'No', 'Not today'], 'Not today'],
  ['deletes it and types the same again', ['', 'No'], 'No'],
  ['corrects a letter to the same', ['N', 'No'], ''],
])('what a run leaves in a field whose user %s', (_, texts, left) => {
  const store = makeStore();
  drawObject(createInput(), store);
  type('No');
  act(saveTyping);
  texts.forEach(type);
  // The map gives, by the field's key, the text to take out.
  act(() => takeOut(store, new Map([['input', 'No']])));
  expect(field().props.value).toBe(left);
});
