/*
 * Ties a location input to its value in the form store. A settled record there counts as the
 * place, and the evaluated default is dispatched from an effect. Picks, the device's location and
 * clearing all write to that same value, so a pick that waited for its details looks at the store
 * again before it reports success.
 */
import { useEffect } from 'react';
import { useEvaluation, useRuntime, useStoreValue } from '../../context';
import { evaluateBinding } from '../../data/bindings/evaluateBinding';
import type { EvaluationContext } from '../../data/context';
import { isRecord } from '../../data/model/sources';
import { getValue, isPending, pickPlace, setDefaultValue } from '../../data/slices/formInputs';
import { getCurrentLocation } from '../../data/slices/location';
import { DEVICE_LOCATION_UNAVAILABLE, triggerToast } from '../../data/slices/toasts';
import { locationTypes } from '../../platformConstants';
import type { LocationDefault, LocationInputObject, LocationValue } from '../../types';
import { useInput } from '../inputs/useInput';

/**
 * A bound default that evaluates to something falsy, such as an empty text or 0, gives way to the
 * fallback, or to undefined where hasFallback is off.
 */
function getDefault(setting: LocationDefault | undefined, context: EvaluationContext): unknown {
  if (setting?.defaultType !== locationTypes.BINDING) return setting?.value;
  const fallback = setting.hasFallback ? setting.fallbackValue : undefined;
  return evaluateBinding(setting.value, context) || fallback;
}

/** The place that an input holds, which stands in the store alone; null for none. */
export function usePickedPlace({ id, attributes }: LocationInputObject) {
  const { inputKey, value, change } = useInput(id);
  const store = useRuntime().getStore();
  const place: LocationValue | null = isRecord(value) && !isPending(value) ? value : null;
  // Compared by identity, so a place with equal coordinates from a search does not count.
  const currentLocation = useStoreValue((state) => getCurrentLocation(state).location === place);

  const defaultValue = useEvaluation(attributes.defaultValue, getDefault);
  useEffect(() => {
    if (attributes.defaultValue) store.dispatch(setDefaultValue(inputKey, defaultValue));
  }, [attributes.defaultValue, defaultValue, inputKey, store]);

  function pickCurrentLocation() {
    const { location, code } = getCurrentLocation(store.getState());
    // A location that comes with a code counts as unknown, and the input is then set to null.
    const isKnown = location && code === undefined;
    change(isKnown ? location : null);
    if (!isKnown) store.dispatch(triggerToast(DEVICE_LOCATION_UNAVAILABLE));
  }

  /** Holds a place once its details have come. Tells whether the user still wants it by then. */
  async function pick(details: Promise<LocationValue>): Promise<boolean> {
    try {
      const { value: answer } = await store.dispatch(pickPlace(inputKey, details));
      // If the input changed during the wait, the store holds another value than this answer's
      // data, and the result is false.
      return getValue(store.getState(), inputKey) === answer.request.data;
    } catch {
      // Details that could not be had end here as false, so the caller need not catch anything.
      return false;
    }
  }

  return {
    place,
    currentLocation,
    pick,
    pickCurrentLocation,
    /** From now on the field is the user's: no default fills it. */
    drop: () => value !== null && change(null),
  };
}
