/*
 * Draws a text input whose default is the name of the logged-in user, and checks when a changed
 * record may replace the text in it. Fake timers decide when typing reaches the store and when the
 * service answers. The first table follows a save that is under way, the second a draft that was
 * in the store before the input was drawn.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { updateObject } from '../../data/slices/data';
import { changeValue, setDefaultValue } from '../../data/slices/formInputs';
import { bind, createSituation, field, me } from '../../data/testing/evaluation';
import { BASE_URL, fakeService, Refusal } from '../../data/testing/fakeService';
import { shop } from '../../data/testing/shop';
import { DEBOUNCE_TIME, objectTypes } from '../../platformConstants';
import type { InputObject } from '../../types';
import { drawObject } from '../testing/drawObject';

const input: InputObject = {
  id: 'input',
  type: objectTypes.INPUT,
  attributes: {
    ...{ x: 0, y: 0, width: 200, height: 44, placeholder: 'Name' },
    defaultValue: bind('default', field(me, 'name')),
  },
};

/**
 * Names the record behind the default, and gives the PUT path that the fake service answers.
 */
const user = { datasourceId: 'shop', datasource: shop, tableId: 'users', objectId: 7 };
const getText = () => screen.getByLabelText('Name').props.value;

/**
 * Waits out the debounce, so that the text is in the store and not just in the field.
 */
const type = (text: string) =>
  act(async () => {
    fireEvent.changeText(screen.getByLabelText('Name'), text);
    await jest.advanceTimersByTimeAsync(DEBOUNCE_TIME);
  });

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// The columns are the name before, the service's answer, the text in the field when that answer
// comes, and the text after the record has become 'Bob'. Only a text that was saved as it stands
// gives way.
test.each([
  ['a name is saved', 'Ann', { id: 7, name: 'Anna' }, 'Anna', 'Bob'],
  ['a first name is saved', undefined, { id: 7, name: 'Anna' }, 'Anna', 'Bob'],
  ['more is typed meanwhile', 'Ann', { id: 7, name: 'Anna' }, 'Anna B.', 'Anna B.'],
  ['it is refused', 'Ann', new Refusal(500), 'Anna', 'Anna'],
  ['a first name is refused', undefined, new Refusal(422), 'Anna', 'Anna'],
])(
  'what a later change elsewhere does to a field when %s',
  async (_, name, answer, typed, left) => {
    const { store, receive } = createSituation({ userId: 7 });
    // The answer takes five seconds, which leaves time to type on while the write is pending.
    fakeService({
      'PUT /databases/shop/tables/users/7': () =>
        new Promise((resolve) => setTimeout(resolve, 5_000, answer)),
    });
    receive('users', [{ id: 7, name }]);
    drawObject(input, store);
    await type('Anna');
    await act(async () => {
      const change = updateObject(BASE_URL, { ...user, object: { name: 'Anna' } });
      // A refusal rejects this promise; it is expected here and must not fail the test.
      store.dispatch(change).catch(() => undefined);
    });
    expect(getText()).toBe('Anna');
    if (typed !== 'Anna') await type(typed);
    await act(() => jest.advanceTimersByTimeAsync(5_000));
    expect(getText()).toBe(typed);
    act(() => receive('users', [{ id: 7, name: 'Bob' }]));
    expect(getText()).toBe(left);
  },
);

test.each([
  ['stays over the same record', '', 'Ann', 'Anna'],
  ['gives way to a newer one', '', 'Bob', 'Bob'],
  ['stays over a newer one, once it is gone on with', 'Anna B.', 'Bob', 'Anna B.'],
])('a draft that a restart has left %s, though that comes later', async (_, more, name, left) => {
  const { store, receive } = createSituation({ userId: 7 });
  // Both go into the store before the input is drawn, so the field finds 'Anna' as a change over
  // the default 'Ann'.
  store.dispatch(setDefaultValue('input', 'Ann'));
  store.dispatch(changeValue('input', 'Anna'));
  drawObject(input, store);
  expect(getText()).toBe('Anna');
  // Typing on makes the value differ from the one found at the first drawing, so the name that
  // comes next no longer counts as a first default.
  if (more) await type(more);
  act(() => receive('users', [{ id: 7, name }]));
  expect(getText()).toBe(left);
});
