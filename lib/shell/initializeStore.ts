import AsyncStorage from '@react-native-async-storage/async-storage';
import {
  applyMiddleware,
  combineReducers,
  legacy_createStore as createStore,
  type Reducer,
} from 'redux';
import { createTransform, persistReducer, persistStore } from 'redux-persist';
import promise from 'redux-promise-middleware';
import { thunk } from 'redux-thunk';
import type { AppStore } from '../data/context';
import { endSessions } from '../data/middleware/endSessions';
import { keepTokens } from '../data/protocol/storedTokens';
import { writeQueue } from '../data/middleware/writeQueue';
import { getSavedInputs } from '../data/slices/formInputs';
import { reducers, type RootState } from '../data/state';

/** What comes back after a restart. Records are fetched anew, sessions are kept with the secrets. */
const isSaved: Record<keyof RootState, boolean> = {
  data: false,
  auth: false,
  notifications: true,
  formInputs: true,
  creations: true,
  toasts: false,
  random: true,
  location: false,
  pushTreeMap: false,
  images: false,
};

const rootReducer = combineReducers(reducers);

function buildStore<S extends RootState>(reducer: Reducer<S>, preloadedState?: Partial<S>) {
  const middleware = applyMiddleware(thunk, writeQueue, endSessions, promise);
  const store = createStore(reducer, preloadedState as S, middleware) as unknown as AppStore;
  keepTokens(store);
  return store;
}

/** Builds a store that saves nothing: the one for tests. */
export const makeStore = (preloadedState?: Partial<RootState>): AppStore =>
  buildStore<RootState>(rootReducer, preloadedState);

/** Builds the store of the app, which gets its saved slices back from the device. */
export function initializeStore() {
  const settings = {
    key: 'root',
    storage: AsyncStorage,
    // Giving up on a slow device would overwrite what it has saved.
    timeout: 0,
    whitelist: Object.entries(isSaved).flatMap(([slice, saved]) => (saved ? slice : [])),
    transforms: [createTransform(getSavedInputs, null, { whitelist: ['formInputs'] })],
  };
  const store = buildStore(persistReducer<RootState>(settings, rootReducer));
  return { store, persistor: persistStore(store) };
}
