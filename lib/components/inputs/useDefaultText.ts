import { useEffect, useRef, useState } from 'react';
import { useRuntime, useStoreValue } from '../../context';
import { getValue, isChanged, setDefaultValue } from '../../data/slices/formInputs';
import type { RootState } from '../../data/state';
import type { Value } from '../../types';

const hasUnansweredWrites = ({ data }: RootState): boolean => data.ahead !== undefined;

// Drawn anew, a random number would replace what the user has made of the first one.
const doesBindingContainRandomFormula = (value: Value | undefined) =>
  JSON.stringify(value ?? null).includes('"random"');

/**
 * Gives a field its default text, which is made from `definition`, and each later one, until the user
 * changes it. Once what they have typed is stored, the field follows its default again.
 */
export function useDefaultText(
  inputKey: string,
  text: string,
  definition: Value | undefined,
): void {
  const { dispatch, getState } = useRuntime().getStore();
  const isWriting = useStoreValue(hasUnansweredWrites);
  const offered = useRef<string>(undefined);
  const [found] = useState(() => getValue(getState(), inputKey));

  useEffect(() => {
    const before = offered.current;
    // A typed text that is still on its way is no default yet: the service may refuse it.
    if (isWriting && isChanged(getState(), inputKey)) return;
    if (before && doesBindingContainRandomFormula(definition)) return;
    if (text === (before ?? '')) return;
    offered.current = text;
    // A draft that was left here may have had another default. Who types on has made it theirs.
    const isFirst = before === undefined && getValue(getState(), inputKey) === found;
    dispatch(setDefaultValue(inputKey, text || undefined, { isFirst }));
  }, [definition, dispatch, found, getState, inputKey, isWriting, text]);
}
