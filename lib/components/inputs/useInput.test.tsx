/*
 * Sets a value through useInput, unmounts the hook and reads what the store still holds. The value
 * survives only if the screen is still open and the input is not secret.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { RuntimeContext } from '../../context';
import { getValue } from '../../data/slices/formInputs';
import { makeRuntime } from '../../data/testing/makeRuntime';
import { makeStore } from '../../shell/initializeStore';
import { useInput } from './useInput';

test.each([
  ['with a screen that is left', { isOpen: false, secret: false }, undefined],
  ['for a moment', { isOpen: true, secret: false }, 'Anna'],
  ['for a moment, as a password', { isOpen: true, secret: true }, undefined],
])('the value of an input that goes %s', (_, { isOpen, secret }, value) => {
  // Made outside the hook, so it can still be read after the unmount.
  const store = makeStore();
  // The cleanup asks isOpen when the input goes: false resets the value, true keeps it.
  const { runtime } = makeRuntime(store, { isOpen: () => isOpen });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <RuntimeContext.Provider value={runtime}>{children}</RuntimeContext.Provider>
  );
  const { result, unmount } = renderHook(() => useInput('input', { secret }), { wrapper });
  act(() => result.current.change('Anna'));
  unmount();
  expect(getValue(store.getState(), 'input')).toBe(value);
});
