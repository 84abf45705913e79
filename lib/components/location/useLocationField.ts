import { useCallback, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { DEBOUNCE_TIME } from '../../platformConstants';
import type { LocationInputObject } from '../../types';
import { formatLocation } from '../formatLocation';
import type { Suggestion } from './placeSearch';
import { usePickedPlace } from './usePickedPlace';
import { usePlaceSearch } from './usePlaceSearch';

/** What a location input shows, and what the user can do with it. A typed text is never its value. */
export function useLocationField(object: LocationInputObject) {
  const { place, currentLocation, pick, pickCurrentLocation, drop } = usePickedPlace(object);
  const { found, waitsFor, fetchOptions, lookUp, cancel } = usePlaceSearch();
  const [typed, setTyped] = useState('');
  const [showOptions, setShowOptions] = useState(false);
  /** The focus is in the field or in its menu. */
  const [hasFocus, setFocus] = useState(false);

  const close = useCallback(() => {
    cancel();
    setTyped('');
    setShowOptions(false);
  }, [cancel]);

  // The focus may be on its way to a row, or to a button that must not move away under the pointer.
  const isLeft = showOptions && !hasFocus && waitsFor !== 'details';
  useEffect(() => {
    if (!isLeft) return undefined;
    const timer = setTimeout(close, DEBOUNCE_TIME);
    return () => clearTimeout(timer);
  }, [close, isLeft]);

  function finish() {
    close();
    Keyboard.dismiss();
  }

  return {
    place,
    currentLocation,
    displayValue: place ? formatLocation(place) : typed,
    showOptions: showOptions && !place,
    found,
    waitsFor,
    open: () => setShowOptions(!place),
    setFocus,
    handleChange(text: string) {
      drop();
      setTyped(text);
      setShowOptions(true);
      if (text.trim()) fetchOptions(text, place ? 0 : DEBOUNCE_TIME);
      else cancel();
    },
    searchNow: () => waitsFor !== 'details' && fetchOptions(typed, 0),
    async handleSelect(suggestion: Suggestion) {
      if (await pick(lookUp(suggestion))) finish();
    },
    selectCurrentLocation() {
      pickCurrentLocation();
      finish();
    },
    clearInput() {
      drop();
      close();
    },
  };
}

export type LocationField = ReturnType<typeof useLocationField>;
