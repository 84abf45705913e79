import {
  useCallback,
  useEffect,
  useLayoutEffect,
  useMemo,
  useState,
  useSyncExternalStore,
} from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { getInputKey } from '../../data/bindings/getInputKey';
import type { RuntimeGetters } from '../../data/context';
import {
  getInputDependencies,
  getSearchInputs,
} from '../../data/dependencies/getInputDependencies';
import { changeValue, getValue } from '../../data/slices/formInputs';
import type { RootState } from '../../data/state';
import type { ScreenDefinition } from '../../types';
import { createScreenData, type ScreenDataState } from './createScreenData';

const initialState: ScreenDataState = {
  loaded: false,
  loading: false,
  refreshing: false,
  failed: false,
  gone: false,
};

/** Kept outside React, as the records are: a screen then shows in the frame in which they come. */
function createStatus() {
  let state = initialState;
  let tell: (() => void) | undefined;
  return {
    get: () => state,
    subscribe(listener: () => void) {
      tell = listener;
      return () => (tell = undefined);
    },
    change(change: Partial<ScreenDataState>) {
      const next = { ...state, ...change };
      // A pass that changes nothing does not draw the screen again.
      if (shallowEqual(next, state)) return;
      state = next;
      tell?.();
    },
  };
}

/** For so long a screen stays empty, so that it stands still once it is seen. */
const PATIENCE = 1000;

/**
 * Keeps the data of a drawn screen: a pass of fetches runs when it is mounted, when it comes to the
 * top, after writes, when a session starts or ends, and when an input changes that its lists
 * filter by.
 */
export function useScreenData(
  screen: ScreenDefinition,
  runtime: RuntimeGetters,
  topScreen: boolean,
  updateVersion: number,
) {
  const [{ get, subscribe, change }] = useState(createStatus);
  const state = useSyncExternalStore(subscribe, get);
  // One for the whole visit: the getters are made anew when the insets change, and fetch the same.
  const [data] = useState(() => createScreenData(screen, runtime, change));

  const store = runtime.getStore();
  const inputIds = useMemo(() => getInputDependencies(screen), [screen]);
  const inputs = useSelector(
    (store: RootState) => inputIds.map((id) => getValue(store, getInputKey(id, runtime))),
    shallowEqual,
  );

  // What is searched for stays in memory: after a restart, a search begins anew.
  const searches = useMemo(() => getSearchInputs(screen), [screen]);
  useLayoutEffect(() => {
    for (const key of searches.map((id) => getInputKey(id, runtime))) {
      const { values, secrets } = store.getState().formInputs;
      if (values[key] !== undefined && !secrets[key])
        store.dispatch(changeValue(key, values[key], { secret: true }));
    }
  }, [inputs, runtime, searches, store]);

  const sessions = useSelector((store: RootState) => store.auth.tokens);

  // The requests are on their way while the screen is laid out and painted.
  useLayoutEffect(() => {
    data.setup(topScreen);
  }, [data, inputs, sessions, topScreen]);
  useLayoutEffect(() => void data.fetchChanges(), [data, updateVersion]);

  useLayoutEffect(() => data.leave, [data, topScreen]);
  useLayoutEffect(() => data.close, [data]);

  const [wasComplete] = useState(data.isComplete);
  const isComplete = wasComplete || state.loaded;
  const isShown = useHasWaited(!isComplete) || isComplete;
  const { checkPagination, refresh, takeOverRequest } = data;
  return useMemo(
    () => ({ ...state, isShown, checkPagination, refresh, takeOverRequest }),
    [checkPagination, isShown, refresh, state, takeOverRequest],
  );
}

/** Turns true when a screen has kept the user waiting for long enough. */
function useHasWaited(isWaiting: boolean): boolean {
  const [hasWaited, setHasWaited] = useState(false);
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setHasWaited(true), PATIENCE);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return hasWaited;
}

/** A number that goes up with each call of the function beside it. */
export function useVersion(): [number, () => void] {
  const [updateVersion, setUpdateVersion] = useState(0);
  return [updateVersion, useCallback(() => setUpdateVersion((old) => old + 1), [])];
}
