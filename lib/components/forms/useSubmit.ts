import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useRuntime } from '../../context';
import { executeAction, hasLink } from '../../data/actions/executeAction';
import type { RuntimeGetters, StoredRecord } from '../../data/context';
import { getValue, resetValue } from '../../data/slices/formInputs';
import { dataTypes, DEBOUNCE_TIME } from '../../platformConstants';
import type { FormObject } from '../../types';
import { createSubmitGroup } from './createSubmitGroup';
import { getFieldInputId } from './fieldObjects';
import { validateForm, type FieldErrors } from './validateForm';

/** A form that changes a record goes on showing it, but not the password that it has set. */
function forgetPasswords(form: FormObject, runtime: RuntimeGetters): void {
  for (const field of form.attributes.fields.filter(({ type }) => type === dataTypes.PASSWORD)) {
    runtime.getStore().dispatch(resetValue(getFieldInputId(form, field, runtime)));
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

  const run = async (): Promise<FieldErrors> => {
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
    if (!failed) forgetPasswords(form, runtime);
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
    const found = await run();
    running.current = false;
    setErrors(found);
    setSubmitting(false);
    return found;
  };
  return { errors, submitting, submit };
}
