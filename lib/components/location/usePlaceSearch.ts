import { useCallback, useEffect, useRef, useState } from 'react';
import { useRuntime } from '../../context';
import type { LocationValue } from '../../types';
import {
  createSessionToken,
  fetchAutocompleteResults,
  fetchPlaceDetails,
  type SearchFailure,
  type Suggestion,
} from './placeSearch';

export interface Search {
  /** The last answer, which stays until the next one has come. */
  found?: Suggestion[] | SearchFailure;
  waitsFor?: 'pause' | 'suggestions' | 'details';
}

/** Asks for one thing at a time: whatever is asked, or cancelled, ends the wait for what was before. */
export function usePlaceSearch() {
  const runtime = useRuntime();
  const [state, setState] = useState<Search>({});
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const newest = useRef(0);
  // The service counts the searches up to a pick as one session.
  const token = useRef<string>(undefined);
  const getToken = () => (token.current ??= createSessionToken());

  /** What comes back tells whether nothing newer has been asked since. */
  const endEarlier = useCallback(() => {
    clearTimeout(timer.current);
    const own = ++newest.current;
    return () => own === newest.current;
  }, []);
  useEffect(() => () => void endEarlier(), [endEarlier]);

  const wait = (waitsFor: Search['waitsFor']) => setState(({ found }) => ({ found, waitsFor }));

  function fetchOptions(text: string, delay: number) {
    const isNewest = endEarlier();
    wait('pause');
    timer.current = setTimeout(async () => {
      wait('suggestions');
      const found = await fetchAutocompleteResults(runtime, getToken(), text);
      if (isNewest()) setState({ found });
    }, delay);
  }

  /** The place behind a suggestion. Whoever waits for it gets it, also after something newer. */
  async function lookUp({ id }: Suggestion): Promise<LocationValue> {
    const isNewest = endEarlier();
    wait('details');
    const answer = await fetchPlaceDetails(runtime, getToken(), id);
    if ('errorMessage' in answer) {
      if (isNewest()) setState({ found: answer });
      throw new Error(answer.errorMessage);
    }
    token.current = undefined;
    if (isNewest()) setState({});
    return answer.place;
  }

  const cancel = useCallback(() => {
    endEarlier();
    setState({});
  }, [endEarlier]);

  return { ...state, fetchOptions, lookUp, cancel };
}
