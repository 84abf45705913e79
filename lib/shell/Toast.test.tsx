/*
 * Checks on a fake clock how long toasts and banners stay and what a tap does. start() renders
 * both over one store and returns a function that dispatches a message; pass() then moves the
 * clock.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { Provider } from 'react-redux';
import { showNotification } from '../data/slices/notificationBanner';
import { showToast } from '../data/slices/toasts';
import { makeStore } from './initializeStore';
import { NotificationBanner } from './NotificationBanner';
import { Toast } from './Toast';

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

const showBanner = (title: string) => showNotification({ title }, () => undefined);

function start(tell: typeof showToast | typeof showBanner = showToast) {
  jest.useFakeTimers();
  // Elsewhere the phone itself runs the animations, and a test has none.
  jest.replaceProperty(Platform, 'OS', 'web');
  const store = makeStore();
  render(
    <Provider store={store}>
      <Toast footerHeight={0} />
      <NotificationBanner layoutGuides={{ top: 0, bottom: 0 }} />
    </Provider>,
  );
  return (text: string) => act(() => void store.dispatch(tell(text)));
}

test.each([
  ['toast', 6000, showToast],
  ['banner', 8000, showBanner],
])('a %s stays for its time, and a newer one gets all of it too', (_, time, tell) => {
  const show = start(tell);
  show('First');
  pass(time - 2000);
  show('Second');
  expect(screen.queryByText('First')).toBeNull();
  // For the toast, "Second" comes at 4000 ms and still stands at 9800, though the time of "First"
  // was up at 6000. At 10200 it is gone.
  pass(time - 200);
  screen.getByText('Second');
  pass(400);
  expect(screen.queryByText('Second')).toBeNull();
});

test('a tapped toast leaves at once, without taking a newer one along', () => {
  const show = start();
  show('First');
  pass(200);
  fireEvent.press(screen.getByText('First'));
  // The tap at 200 ms starts a fade of 250, so "First" is still leaving when "Second" arrives at
  // 300. "Second" must still be there to be tapped at 1300.
  pass(100);
  show('Second');
  pass(1000);
  fireEvent.press(screen.getByText('Second'));
  pass(300);
  expect(screen.queryByText('Second')).toBeNull();
});
