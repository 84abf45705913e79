import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { RuntimeContext, ScreenContext, type ScreenState } from '../../context';
import { getValue } from '../../data/slices/formInputs';
import { makeRuntime } from '../../data/testing/makeRuntime';
import { makeStore } from '../../shell/initializeStore';
import { useInput } from './useInput';

test.each([
  ['a screen that is left', { awake: true, secret: false }, undefined],
  ['a screen that others cover', { awake: false, secret: false }, 'Anna'],
  ['a covered screen, as a password', { awake: false, secret: true }, undefined],
])('the value of an input that goes with %s', (_, { awake, secret }, value) => {
  const store = makeStore();
  const { runtime } = makeRuntime(store);
  const screen = { isAwake: () => awake } as ScreenState;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <RuntimeContext.Provider value={runtime}>
      <ScreenContext.Provider value={screen}>{children}</ScreenContext.Provider>
    </RuntimeContext.Provider>
  );
  const { result, unmount } = renderHook(() => useInput('input', { secret }), { wrapper });
  act(() => result.current.change('Anna'));
  unmount();
  expect(getValue(store.getState(), 'input')).toBe(value);
});
