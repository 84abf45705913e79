import { useCallback, useEffect, useRef, useState } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { getScreenPlace, rememberPlace, type ScreenPlace } from '../../data/slices/pushTree';
import type { RootState } from '../../data/state';

const top: ScreenPlace = { height: 0, offset: 0 };

/**
 * Where the body of a screen stood when this visit of it was last drawn, and a function that keeps
 * where it stands now.
 */
export function usePlace(visit: string): [ScreenPlace, (place: Partial<ScreenPlace>) => void] {
  const store = useStore<RootState>();
  const dispatch = useDispatch();
  const [last] = useState(() => getScreenPlace(store.getState(), visit) ?? top);
  const current = useRef(last);
  useEffect(() => () => void dispatch(rememberPlace(visit, current.current)), [dispatch, visit]);
  const keep = useCallback((place: Partial<ScreenPlace>) => {
    current.current = { ...current.current, ...place };
  }, []);
  return [last, keep];
}
