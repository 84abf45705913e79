/*
 * Mounts a page whose one input writes a value, takes the input away, and then the page, reading
 * the form store after each step. The hook lives in Page and reaches the input through the screen
 * context, so its set of kept keys outlives the input.
 */
import { render } from '@testing-library/react-native';
import { useEffect } from 'react';
import { RuntimeContext, ScreenContext, useScreen } from '../../context';
import { useInput } from '../../components/inputs/useInput';
import { getValue } from '../../data/slices/formInputs';
import { makeRuntime } from '../../data/testing/makeRuntime';
import { makeStore } from '../initializeStore';
import { useKeptInputs } from './useKeptInputs';

function Field() {
  const { change } = useInput('field');
  useEffect(() => change('Anna'), [change]);
  return null;
}

function Page({ hasField }: { hasField: boolean }) {
  const place = { ...useScreen(), keepInput: useKeptInputs() };
  return <ScreenContext.Provider value={place}>{hasField && <Field />}</ScreenContext.Provider>;
}

test('what stood in a field that has hidden is kept until the user leaves the screen', () => {
  const store = makeStore();
  let isOpen = true;
  // A function that reads the variable late: the hook holds on to its first runtime and asks
  // isOpen only when it is cleaned up.
  const { runtime } = makeRuntime(store, { isOpen: () => isOpen });
  const draw = (hasField: boolean) => (
    <RuntimeContext.Provider value={runtime}>
      <Page hasField={hasField} />
    </RuntimeContext.Provider>
  );
  const { rerender, unmount } = render(draw(true));
  rerender(draw(false));
  expect(getValue(store.getState(), 'field')).toBe('Anna');
  // This has to change before the unmount, since the cleanup resets the kept inputs only if the
  // screen is no longer open.
  isOpen = false;
  unmount();
  expect(getValue(store.getState(), 'field')).toBeUndefined();
});
