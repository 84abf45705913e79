/*
 * Checks that a failed picture is taken off the screen and mounted again after its pause.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { Picture } from './Picture';

test('a picture that has failed is tried again', () => {
  jest.useFakeTimers();
  render(<Picture image="https://shop.example/coat.png" width={100} height={100} />);
  act(() => void screen.UNSAFE_getByType(Image).props.onError());
  expect(screen.UNSAFE_queryByType(Image)).toBeNull();
  // After a first failure the pause is 3000 × 2 ** 0, so this much time is just enough.
  act(() => jest.advanceTimersByTime(3_000));
  expect(screen.UNSAFE_queryByType(Image)).not.toBeNull();
});
