/*
 * Takes the app's store through a save and a restart and checks what survives. Calling start()
 * twice in a test stands for the restart, since both stores use the same AsyncStorage.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { setAuthToken } from '../data/slices/auth';
import { changeValue, getFormInputs } from '../data/slices/formInputs';
import { getNotification, showNotification } from '../data/slices/notificationBanner';
import { showToast } from '../data/slices/toasts';
import { initializeStore } from './initializeStore';

// Restoring has a time-out, which would outlive the test.
beforeEach(() => void jest.useFakeTimers());

/** A start of the app: the store, once it has what was saved. */
async function start() {
  const { store, persistor } = initializeStore();
  await new Promise<void>((resolve) => {
    const check = () => persistor.getState().bootstrapped && resolve();
    persistor.subscribe(check);
    // Covers a store that was ready before the subscription. Resolving a promise again has no
    // effect.
    check();
  });
  return { store, persistor };
}

test('typed texts come back after a restart; secrets, messages and records do not', async () => {
  const { store, persistor } = await start();
  store.dispatch(changeValue('search', 'coat'));
  store.dispatch(changeValue('password', 'hunter2', { secret: true }));
  store.dispatch(setAuthToken('shop', 'a-session'));
  store.dispatch(showToast('Saved'));
  store.dispatch(showNotification({ title: 'Hello' }, () => undefined));
  // Writes what is pending now, since the fake clock would hold back the timed writes. The key is
  // redux-persist's prefix "persist:" and the store's "root".
  await persistor.flush();
  expect(await AsyncStorage.getItem('persist:root')).not.toMatch(/hunter2|a-session/);

  const { store: restarted } = await start();
  expect(getFormInputs(restarted.getState())).toEqual({ search: 'coat' });
  expect(restarted.getState().toasts.toast).toBeNull();
  expect(getNotification(restarted.getState())).toBeNull();
});
