import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { Provider } from 'react-redux';
import { showToast } from '../data/slices/toasts';
import { makeStore } from './initializeStore';
import { Toast } from './Toast';

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

function start() {
  jest.useFakeTimers();
  // Elsewhere the phone itself runs the animations, and a test has none.
  jest.replaceProperty(Platform, 'OS', 'web');
  const store = makeStore();
  render(
    <Provider store={store}>
      <Toast />
    </Provider>,
  );
  return (text: string) => act(() => void store.dispatch(showToast(text)));
}

test('a toast stays for its time, and a newer one gets all of it too', () => {
  const show = start();
  show('First');
  pass(4000);
  show('Second');
  expect(screen.queryByText('First')).toBeNull();
  pass(5800);
  screen.getByText('Second');
  pass(400);
  expect(screen.queryByText('Second')).toBeNull();
});

test('a tapped toast leaves at once, without taking a newer one along', () => {
  const show = start();
  show('First');
  pass(200);
  fireEvent.press(screen.getByText('First'));
  pass(100);
  show('Second');
  pass(1000);
  fireEvent.press(screen.getByText('Second'));
  pass(300);
  expect(screen.queryByText('Second')).toBeNull();
});
