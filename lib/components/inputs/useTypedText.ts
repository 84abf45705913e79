import { useLayoutEffect, useRef, useState } from 'react';
import { useValue } from '../../context';
import { noteTyping, unsavedFields } from '../../data/actions/unsavedFields';
import { bindingTypes, DEBOUNCE_TIME, inputTypes } from '../../platformConstants';
import type { InputObject } from '../../types';
import { sanitizeValue } from './typing';
import { useDefaultText } from './useDefaultText';
import { useInput } from './useInput';

const toText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

/**
 * The text of a field. While the user types, the field leads and the store follows a moment later,
 * or when the field is left; at all other times the field shows what the store holds.
 *
 * What is made of a text, such as the digits of a phone number, goes to the store, and shows only once
 * the field is left: a phone's keyboard composes whole words, and a text that changes under it doubles.
 */
export function useTypedText({ id, attributes, dataBinding }: InputObject, bindingData: unknown) {
  const secret = attributes.inputType === inputTypes.PASSWORD;
  const { inputKey, value: stored, change } = useInput(id, { secret });
  const isTextBound = dataBinding?.bindingType === bindingTypes.SET_TEXT;
  const defaultValue =
    toText(useValue(attributes.defaultValue)) || (isTextBound ? toText(bindingData) : '');

  const accept = (text: string) => sanitizeValue(text, attributes);
  const [field, setField] = useState(() => ({
    text: accept(stored === undefined ? defaultValue : toText(stored)) ?? '',
    stored,
    typing: false,
  }));
  if (field.stored !== stored) {
    const text = field.typing ? field.text : (accept(toText(stored)) ?? field.text);
    setField({ ...field, stored, text });
  }

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A field that hides, or whose screen is gone, has what was typed last in the store first.
  useLayoutEffect(() => () => unsavedFields.get(inputKey)?.(), [inputKey]);

  const handleFormStateUpdate = (text: string) => {
    clearTimeout(timer.current);
    unsavedFields.delete(inputKey);
    change(text);
    setField((last) => ({ ...last, stored: text, typing: false }));
  };

  const type = (typed: string) => {
    const text = accept(typed);
    if (text === undefined) return;
    setField((last) => ({ ...last, text: typed, typing: true }));
    clearTimeout(timer.current);
    timer.current = setTimeout(handleFormStateUpdate, DEBOUNCE_TIME, text);
    noteTyping(inputKey, text, () => handleFormStateUpdate(text));
    // An emptied field is told at once: what is typed next is something new.
    if (!text) handleFormStateUpdate(text);
  };
  const leave = () => {
    unsavedFields.get(inputKey)?.();
    setField((last) => ({ ...last, text: accept(last.text) ?? last.text }));
  };

  useDefaultText(inputKey, defaultValue, attributes.defaultValue);
  return { text: field.text, type, leave };
}
