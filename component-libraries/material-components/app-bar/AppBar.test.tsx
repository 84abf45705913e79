/*
 * Checks with fake timers that an icon of the bar ignores taps while its action runs, and that
 * unusable slots draw no button.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ActivityIndicator } from 'react-native';
import { PATIENCE } from '../../shared/useRun';
import { AppBar } from './AppBar';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** An action that lasts for a time. */
const createAction = (duration: number) =>
  jest.fn(() => new Promise<void>((resolve) => setTimeout(resolve, duration)));
/**
 * The async form lets promises settle between timers, and act applies the state updates that
 * follow.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const isLoading = () => screen.UNSAFE_queryAllByType(ActivityIndicator).length > 0;

// The flag decides about the spinner alone; the limit of one run at a time is expected either way.
test.each([true, false])('an icon runs once at a time; loading states on: %s', async (flag) => {
  const action = createAction(2000);
  const getFlags = () => ({ hasUpdatedLoadingStates: flag });
  render(<AppBar leftIcon={{ enabled: true, icon: 'arrow-back', action }} getFlags={getFlags} />);
  const press = () => fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  press();
  await wait(PATIENCE);
  expect(isLoading()).toBe(flag);
  // Falls within the 2000 ms of the first run, so the count must stay at 1.
  press();
  expect(action).toHaveBeenCalledTimes(1);
  await wait(2000);
  expect(isLoading()).toBe(false);
  press();
  expect(action).toHaveBeenCalledTimes(2);
  // Lets the second run end before the real timers return.
  await wait(2000);
});

test('a slot that is off or empty draws nothing that can be tapped', () => {
  // The left slot is on but has no icon, and the right one has an icon but is off.
  render(<AppBar leftIcon={{ enabled: true }} rightIcon1={{ icon: 'home', enabled: false }} />);
  expect(screen.queryByRole('button')).toBeNull();
});
