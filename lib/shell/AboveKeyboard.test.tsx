/*
 * Drives the box with the keyboard events that a phone would send, and reads the resulting bottom
 * padding from its style.
 */
import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';

const tell = (name: string, endCoordinates: object) =>
  act(async () => void DeviceEventEmitter.emit(name, { endCoordinates, duration: 0 }));

/** What a phone of 844 points tells whose bars take 40 and 24. */
const open = () => tell('keyboardDidShow', { screenY: 520, height: 300 });
const close = () => tell('keyboardDidHide', { screenY: 780, height: 0 });

const getRoom = () => StyleSheet.flatten(screen.getByTestId('foot').props.style).paddingBottom;

test('the foot of the app rises with the keyboard, and comes all the way down again', async () => {
  const { rerender } = render(<AboveKeyboard testID="foot" />);
  await open();
  expect(getRoom()).toBe(300);
  rerender(<AboveKeyboard testID="foot" barHeight={24} />);
  // 300 of keyboard plus 24 of bar: the keyboard told above ends at 520 + 300 = 820, which is 24
  // short of the screen's 844.
  expect(getRoom()).toBe(324);
  await close();
  expect(getRoom()).toBe(0);
});

// The event comes before the first render, so the box can't hear it and must read the keyboard's
// present state.
test('a box that is drawn while the keyboard is open, or must stay in place', async () => {
  await open();
  const { rerender } = render(<AboveKeyboard testID="foot" />);
  expect(getRoom()).toBe(300);
  rerender(<AboveKeyboard testID="foot" enabled={false} />);
  expect(getRoom()).toBe(0);
  await close();
});
