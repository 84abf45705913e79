import { useRef, useState } from 'react';
import { useRuntime } from '../../context';
import { describeCreation } from '../../data/actions/createRecords';
import { runInTurn } from '../../data/actions/executeAction';
import { takeTurn, type Turn } from '../../data/actions/takeTurn';
import type { RuntimeGetters } from '../../data/context';
import type { StoredRecord } from '../../data/model/StoredRecord';
import {
  getValue,
  resetValue,
  setDefaultValue,
  type FormInputsState,
} from '../../data/slices/formInputs';
import { showToast } from '../../data/slices/toasts';
import { dataTypes } from '../../platformConstants';
import type { FormObject } from '../../types';
import { showChanges } from '../showChanges';
import { createSubmitGroup, getSubmitId } from './createSubmitGroup';
import { getFieldInputKey } from './fieldObjects';
import { validateForm, type FieldErrors } from './validateForm';

/**
 * A form that changes a record goes on showing it, but not the password that it has set. What it has
 * sent follows the record again.
 */
function settleFields(form: FormObject, sent: FormInputsState, runtime: RuntimeGetters): void {
  const { dispatch, getState } = runtime.getStore();
  for (const field of form.attributes.fields) {
    const key = getFieldInputKey(form, field, runtime);
    const value = getValue(getState(), key);
    const isPassword = field.type === dataTypes.PASSWORD;
    const isShown = typeof form.attributes.reference === 'object' && value === sent.values[key];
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

  const handleSubmit = async (turn: Turn) => {
    const { inputs } = turn;
    const state = { ...runtime.getStore().getState(), formInputs: inputs };
    const context = { ...runtime, state, isAction: true };
    const values = form.attributes.fields.map((field) => [
      field.fieldId,
      inputs.values[getFieldInputKey(form, field, runtime)],
    ]);
    const entered = Object.fromEntries(values);
    const { group, values: actionValues } = createSubmitGroup(form, record, context);
    // The service would find that an earlier try has taken the name, or the address.
    const id = getSubmitId(form);
    const asksService = !describeCreation(id, actionValues[id] ?? {}, runtime).key;
    const found = await validateForm(form.attributes, entered, record, asksService && context);
    const [error] = Object.values(found);
    if (error) {
      // The fields that would say so are gone.
      if (!runtime.isOpen()) runtime.getStore().dispatch(showToast(`Not saved. ${error}`));
      return { failed: true, found };
    }

    const { failed } = await runInTurn(group, runtime, turn, { values: actionValues });
    if (!failed && runtime.isOpen()) settleFields(form, inputs, runtime);
    showChanges([group], runtime);
    return { failed, found };
  };

  /** Answers what was refused. */
  const submit = async (): Promise<FieldErrors> => {
    if (running.current) return {};
    running.current = true;
    setSubmitting(true);
    setErrors({});
    const { found } = await takeTurn(runtime, handleSubmit);
    running.current = false;
    setErrors(found);
    setSubmitting(false);
    return found;
  };
  return { errors, submitting, submit };
}
