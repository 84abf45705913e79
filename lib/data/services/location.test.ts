/*
 * Runs `setCurrentLocation` in a store against a fake service and a mocked `expo-location`, then
 * looks at the location state, the toast, the requests and the count of changes. `setup` prepares
 * a lookup that succeeds; a test that needs another course replaces a single answer before it
 * calls `locate`.
 */
import {
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { makeStore } from '../../shell/initializeStore';
import { countChanges } from '../protocol/request';
import { getCurrentToast } from '../slices/toasts';
import { BASE_URL, fakeService, Refusal } from '../testing/fakeService';
import { setCurrentLocation } from './location';

// `Accuracy` has to be part of the mock, because the code under test reads `Accuracy.High` when it
// asks for the current position.
jest.mock('expo-location', () => ({
  Accuracy: { High: 4 },
  requestForegroundPermissionsAsync: jest.fn(),
  getCurrentPositionAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(),
}));

const LOOKUP = 'GET /device-location';
const rome = { name: 'Rome', coordinates: { latitude: 41.9, longitude: 12.5 } };

function setup(status = 'granted') {
  const service = fakeService({ [LOOKUP]: () => rome });
  jest.mocked(requestForegroundPermissionsAsync).mockResolvedValue({ status } as never);
  // Without a last known position the code goes on to ask for the current one, which the timeout
  // test depends on.
  jest.mocked(getLastKnownPositionAsync).mockResolvedValue(null);
  jest.mocked(getCurrentPositionAsync).mockResolvedValue({ coords: rome.coordinates } as never);
  const store = makeStore();
  const locate = (onlyIfMissing = false) =>
    store.dispatch(setCurrentLocation(BASE_URL, 'app', onlyIfMissing));
  return { service, store, locate, getLocation: () => store.getState().location };
}

test('the place is looked up once for screens, and anew for actions, whose screens then fetch by it', async () => {
  const { service, locate, getLocation } = setup();
  const before = countChanges();
  await locate(true);
  await locate(true);
  expect(getLocation()).toEqual({ location: rome });
  // The second call found a place in the state and returned before it asked for anything.
  expect(service.requests).toHaveLength(1);
  expect(service.requests[0]?.query.get('latitude')).toBe('41.9');
  expect(countChanges()).toBe(before);
  await locate();
  expect(service.requests).toHaveLength(2);
  // Only a lookup without `onlyIfMissing` notes a change.
  expect(countChanges()).toBe(before + 1);
});

test('a refusal is no failure, and a later success makes up for it', async () => {
  const { store, locate, getLocation } = setup('denied');
  await locate();
  // `locate` resolves here although no place was found: a refused permission is stored as a
  // failure but not thrown.
  expect(getLocation()).toEqual({ code: 1, message: 'User denied geolocation' });
  expect(getCurrentToast(store.getState())).toBeNull();
  jest.mocked(requestForegroundPermissionsAsync).mockResolvedValue({ status: 'granted' } as never);
  await locate();
  expect(getLocation()).toEqual({ location: rome });
});

test('a lookup that fails is told', async () => {
  const { service, store, locate, getLocation } = setup();
  service.routes[LOOKUP] = () => new Refusal(404, { message: 'Nowhere' });
  await expect(locate()).rejects.toThrow();
  // The code is the status of the answer and the message comes from its body.
  expect(getLocation()).toEqual({ code: 404, message: 'Nowhere' });
  expect(getCurrentToast(store.getState())?.body).toBe('Location Data Is Not Available');
});

test('a position that takes too long is a failure', async () => {
  jest.useFakeTimers();
  const { locate, getLocation } = setup();
  // This promise never settles, so only the time limit can end the race.
  jest.mocked(getCurrentPositionAsync).mockReturnValue(new Promise(() => undefined));
  // The expectation is attached before the clock moves, so the rejection finds a handler. Awaiting
  // it at this point would hang, as nothing would advance the fake timers.
  const done = expect(locate()).rejects.toMatchObject({ code: 3 });
  await jest.advanceTimersByTimeAsync(15_000);
  await done;
  expect(getLocation().code).toBe(3);
});
