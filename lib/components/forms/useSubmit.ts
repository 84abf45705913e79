import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useRuntime } from '../../context';
import { executeAction, hasLink } from '../../data/actions/executeAction';
import type { RuntimeGetters, StoredRecord } from '../../data/context';
import { getValue, resetValue, setDefaultValue } from '../../data/slices/formInputs';
import type { RootState } from '../../data/state';
import { dataTypes, DEBOUNCE_TIME } from '../../platformConstants';
import type { FormObject } from '../../types';
import { createSubmitGroup } from './createSubmitGroup';
import { getFieldInputId } from './fieldObjects';
import { validateForm, type FieldErrors } from './validateForm';

/**
 * A form that changes a record goes on showing it, but not the password that it has set. What it has
 * sent follows the record again.
 */
function settleFields(form: FormObject, sent: RootState, runtime: RuntimeGetters): void {
  const { dispatch, getState } = runtime.getStore();
  for (const field of form.attributes.fields) {
    const key = getFieldInputId(form, field, runtime);
    const value = getValue(getState(), key);
    const isPassword = field.type === dataTypes.PASSWORD;
    const isShown = typeof form.attributes.reference === 'object' && value === getValue(sent, key);
    if (!isPassword && !isShown) continue;
    dispatch(resetValue(key));
    if (!isPassword) dispatch(setDefaultValue(key, value));
  }
}

/**
 * Sends a form: checks its values, then runs its actions, one submit at a time. What was typed is
 * cleared by a run that succeeded, and stays after one that failed.
 */
export function useSubmit(form: FormObject, record: StoredRecord | undefined) {
  const runtime = useRuntime();
  const running = useRef(false);
  const [submitting, setSubmitting] = useState(false);
  const [errors, setErrors] = useState<FieldErrors>({});

  const handleSubmit = async (): Promise<FieldErrors> => {
    // The last letters are still on their way into the store.
    await new Promise((resolve) => setTimeout(resolve, DEBOUNCE_TIME));
    const context = { ...runtime, state: runtime.getStore().getState(), isAction: true };
    const values = form.attributes.fields.map((field) => [
      field.fieldId,
      getValue(context.state, getFieldInputId(form, field, runtime)),
    ]);
    const found = await validateForm(form.attributes, Object.fromEntries(values), record, context);
    if (Object.keys(found).length > 0) return found;

    const { group, values: actionValues } = createSubmitGroup(form, record, context);
    const { failed } = await executeAction(group, runtime, { values: actionValues });
    if (!failed) settleFields(form, context.state, runtime);
    runtime.setDirty();
    if (hasLink(group)) Keyboard.dismiss();
    return {};
  };

  /** Answers what was refused. */
  const submit = async (): Promise<FieldErrors> => {
    if (running.current) return {};
    running.current = true;
    setSubmitting(true);
    setErrors({});
    const found = await handleSubmit();
    running.current = false;
    setErrors(found);
    setSubmitting(false);
    return found;
  };
  return { errors, submitting, submit };
}
