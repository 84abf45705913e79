import { useEffect, useRef } from 'react';
import { useRuntime, useStoreValue } from '../../context';
import { getValue, resetValue, setDefaultValue } from '../../data/slices/formInputs';
import type { RootState } from '../../data/state';
import type { Value } from '../../types';

const hasUnansweredWrites = ({ data }: RootState): boolean => data.ahead !== undefined;

// Drawn anew, a random number would replace what the user has made of the first one.
const doesBindingContainRandomFormula = (value: Value | undefined) =>
  JSON.stringify(value ?? null).includes('"random"');

interface DefaultText {
  inputKey: string;
  text: string;
  /** What the text is made from. */
  definition: Value | undefined;
  /** The user has typed into the field. */
  isEdited: boolean;
}

/**
 * Gives a field its default text, and each later one in place of what stands there. A change that is
 * still on its way brings none: the service may refuse it. Once it has arrived, what the user has typed
 * in the meantime stays.
 */
export function useDefaultText({ inputKey, text, definition, isEdited }: DefaultText): void {
  const { dispatch, getState } = useRuntime().getStore();
  const isWriting = useStoreValue(hasUnansweredWrites);
  const applied = useRef('');
  /** The value of the field when the writing began. */
  const written = useRef<{ value: unknown }>(undefined);

  useEffect(() => {
    const value = getValue(getState(), inputKey);
    const before = applied.current;
    if (isWriting && (before || isEdited)) {
      written.current ??= { value };
      return;
    }
    const isTypedOn = written.current !== undefined && written.current.value !== value;
    written.current = undefined;
    if (text === before || (before && doesBindingContainRandomFormula(definition))) return;
    applied.current = text;
    if (before && !isTypedOn) dispatch(resetValue(inputKey));
    // The first default does not replace what has been typed, now or before the screen was covered.
    if (before || !isEdited) {
      dispatch(setDefaultValue(inputKey, text || undefined, { isFirst: !before }));
    }
  }, [definition, dispatch, getState, inputKey, isEdited, isWriting, text]);
}
