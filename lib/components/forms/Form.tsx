/*
 * Draws a form's fields, its errors and its buttons, and decides when it may be sent. The values
 * live in the store under one key per field, not in this component: useRecordValues fills them
 * from the record, and useSubmit reads and sends them. A submit gives back the refused fields, and
 * the first of these that can take the focus gets it. Errors for fields that are not drawn are
 * listed below the others.
 */
import { useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useRuntime, useStoreValue } from '../../context';
import type { StoredRecord } from '../../data/model/StoredRecord';
import { getValue, isPending } from '../../data/slices/formInputs';
import type { FormObject } from '../../types';
import type { ObjectProps } from '../ObjectProps';
import { getFieldInputKey } from './fieldObjects';
import { SecondaryButton, SubmitButton } from './FormButtons';
import { ErrorText, FormField } from './FormField';
import { useRecordValues } from './useRecordValues';
import { useSubmit } from './useSubmit';

// Until it has been fetched, a record holds nothing but its id.
const isLoaded = (value: unknown): value is StoredRecord =>
  typeof value === 'object' && value !== null && Object.keys(value).length > 1;

/** Asks for a record's fields, then creates or updates the record, signs in or signs up. */
export function Form({ object, bindingData, renderObject }: ObjectProps<FormObject>) {
  const { fields, reference, secondaryButton, submitButton } = object.attributes;
  const runtime = useRuntime();
  const record = isLoaded(bindingData) ? bindingData : undefined;
  // Only an update has an object as its reference; the other kinds of form have no record to wait
  // for.
  const isWaiting = typeof reference === 'object' && !record;
  const { errors, submitting, submit } = useSubmit(object, record);
  // While a submit runs, the hook leaves the fields alone, so a record that arrives meanwhile does
  // not change them.
  useRecordValues(object, record, submitting);
  // One pending field is enough to hold back the whole form.
  const uploading = useStoreValue((state) =>
    fields.some((field) => isPending(getValue(state, getFieldInputKey(object, field, runtime)))),
  );

  const inputs = useRef<Record<string, { focus(): void } | null>>({});
  // Passes over fields that have no input to focus, and tells whether it found one.
  const focusFirst = (fieldIds: string[]) => {
    const fieldId = fieldIds.find((id) => inputs.current[id]);
    if (fieldId) inputs.current[fieldId]?.focus();
    return Boolean(fieldId);
  };
  const busy = submitting || uploading;
  const send = async () => {
    // The button is disabled while busy, but Enter in the last field comes here directly, so the
    // check is needed here too.
    if (busy || isWaiting) return;
    const refused = await submit();
    // Goes by the order on the screen: if email and name are refused and name is drawn first, name
    // gets the focus.
    focusFirst(fields.map(({ fieldId }) => fieldId).filter((fieldId) => fieldId in refused));
  };

  const drawnIds = new Set(fields.map(({ fieldId }) => fieldId));
  const otherErrors = Object.entries(errors).filter(([fieldId]) => !drawnIds.has(fieldId));
  return (
    // Before its record is there, typed text would be lost to it.
    <View role="form" style={isWaiting && styles.waiting}>
      {fields.map((field, index) => {
        // Enter moves to the next later field that can be focused; if there is none, it closes the
        // keyboard.
        const following = fields.slice(index + 1).map(({ fieldId }) => fieldId);
        const isLast = following.length === 0;
        return (
          <FormField
            key={field.fieldId}
            form={object}
            field={field}
            error={errors[field.fieldId]}
            renderObject={renderObject}
            inputRef={(input) => {
              inputs.current[field.fieldId] = input;
            }}
            onEnter={() => {
              if (isLast) void send();
              else if (!focusFirst(following)) Keyboard.dismiss();
            }}
            returnKeyType={isLast ? 'go' : 'next'}
          />
        );
      })}
      {otherErrors.map(([fieldId, error]) => (
        <ErrorText key={fieldId} form={object}>
          {error}
        </ErrorText>
      ))}
      <View style={styles.buttons}>
        <SubmitButton button={submitButton} onSubmit={send} busy={busy} />
        {secondaryButton?.enabled && <SecondaryButton form={object} busy={busy} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { opacity: 0.5, pointerEvents: 'none' },
  buttons: { gap: 12, marginTop: 8 },
});
