/*
 * Tests how a toggle shows, saves and takes back taps. createInput supplies a stored value with a
 * write that stays pending until finish settles it, so a test can look at the toggle during the
 * write and after it. The mocked write stores nothing itself; a change of the stored value is
 * played by rendering again with another one.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { EditableValue } from '../../props';
import { IconToggle } from './IconToggle';

const icons = { activeIcon: 'favorite', inactiveIcon: 'favorite-border' };
/**
 * The label comes from the active icon in both states, so the same query finds the switch before
 * and after a tap.
 */
const tap = () => fireEvent.press(screen.getByRole('switch', { name: 'Like' }));

/** A write that ends when the test says how. */
function createInput(value: boolean) {
  // Each call of onChange puts the resolver of its own promise here, so finish settles the latest
  // write and does nothing before the first.
  let end: (failed: boolean) => void = () => undefined;
  const onChange = jest.fn<ReturnType<EditableValue<boolean>['onChange']>, [boolean]>(
    () => new Promise((resolve) => (end = (failed) => resolve({ failed }))),
  );
  // The async act lets the state updates that follow the write happen before the next expectation.
  return { input: { value, onChange }, finish: (failed: boolean) => act(async () => end(failed)) };
}

test('a tap shows at once, and is taken back when it cannot be saved', async () => {
  const { input, finish } = createInput(false);
  const activeActions = jest.fn();
  render(<IconToggle {...icons} input={input} activeActions={activeActions} />);
  tap();
  expect(input.onChange).toHaveBeenCalledWith(true);
  expect(screen.getByRole('switch')).toBeChecked();
  // The stored value is still false, so the failed write leads back to it.
  await finish(true);
  expect(screen.getByRole('switch')).not.toBeChecked();
  expect(activeActions).not.toHaveBeenCalled();
});

test('taps during a write are ignored, and the actions of the new state follow it', async () => {
  const { input, finish } = createInput(true);
  const [activeActions, inactiveActions] = [jest.fn(), jest.fn()];
  render(<IconToggle {...icons} {...{ input, activeActions, inactiveActions }} />);
  // The second tap falls into the pending write. The toggle's flip has no guard against that, so
  // the single call expected below relies on the touchable under it.
  tap();
  tap();
  expect(input.onChange).toHaveBeenCalledTimes(1);
  await finish(false);
  expect(screen.getByRole('switch')).not.toBeChecked();
  expect(inactiveActions).toHaveBeenCalledTimes(1);
  expect(activeActions).not.toHaveBeenCalled();
});

test('a saved tap stays when an action after it fails', async () => {
  const { input, finish } = createInput(false);
  // With an input the write alone decides whether the tap stays. The action runs after it, and its
  // result is not looked at.
  render(<IconToggle {...icons} input={input} activeActions={async () => ({ failed: true })} />);
  tap();
  await finish(false);
  expect(screen.getByRole('switch')).toBeChecked();
});

test('what is stored wins over an earlier tap', async () => {
  const { input, finish } = createInput(false);
  const { rerender } = render(<IconToggle {...icons} input={input} />);
  tap();
  await finish(false);
  // The step through true is needed: the toggle notices only changes of the stored value, which
  // was false all along. At true it takes that over, and at false it gives up the tap.
  for (const value of [true, false]) {
    rerender(<IconToggle {...icons} input={{ ...input, value }} />);
  }
  expect(screen.getByRole('switch')).not.toBeChecked();
});

test('without a stored value it remembers its own state, without any use it takes no taps', async () => {
  const { rerender } = render(<IconToggle {...icons} activeActions={jest.fn()} />);
  await act(async () => tap());
  expect(screen.getByRole('switch')).toBeChecked();
  // With neither input nor actions the toggle passes no action on, and the switch can no longer be
  // found by its role.
  rerender(<IconToggle {...icons} />);
  expect(screen.queryByRole('switch')).toBeNull();
});

test('a write that waits for the network leaves it as that has set it', async () => {
  const { input, finish } = createInput(false);
  const { rerender } = render(<IconToggle {...icons} input={input} />);
  tap();
  // The stored value turns true while the write is pending, so the failure falls back to true and
  // not to the value from before the tap.
  rerender(<IconToggle {...icons} input={{ ...input, value: true }} />);
  await finish(true);
  expect(screen.getByRole('switch')).toBeChecked();
});
