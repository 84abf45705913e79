import { getActionSourceValue } from '../../data/bindings/getActionSourceValue';
import type { EvaluationContext, RuntimeGetters, StoredRecord } from '../../data/context';
import { actionTypes, authTypes, events, fields, sourceTypes } from '../../platformConstants';
import type { Action, ActionGroup, FormField, FormObject, InputSource } from '../../types';
import { getInputId } from '../inputs/useInput';
import { getFieldObjectId } from './fieldObjects';

/** Names the one action that a form makes up itself. */
const SUBMIT = 'submit';

const hasField = (form: FormObject, fieldId: string) =>
  form.attributes.fields.some((field) => field.fieldId === fieldId);

function createAction(form: FormObject, record: StoredRecord | undefined): Action {
  const { collection, reference, submitButton } = form.attributes;
  const { errorMessage } = submitButton;
  const options = { ...collection, fields: [] };
  if (reference === 'new') return { id: SUBMIT, actionType: actionTypes.CREATE_OBJECT, options };
  if (reference === 'login') {
    const authType = hasField(form, fields.EMAIL) ? authTypes.EMAIL : authTypes.USERNAME;
    return {
      id: SUBMIT,
      actionType: actionTypes.AUTHENTICATE,
      options: { ...collection, authType, errorMessage },
    };
  }
  if (reference === 'signup') {
    return { id: SUBMIT, actionType: actionTypes.SIGNUP, options: { ...options, errorMessage } };
  }
  return {
    id: SUBMIT,
    actionType: actionTypes.UPDATE_OBJECT,
    options: { ...options, objectId: record?.id },
  };
}

/** What a submit does: the form's own action with the values for it, then those of the button. */
export function createSubmitGroup(
  form: FormObject,
  record: StoredRecord | undefined,
  context: RuntimeGetters & EvaluationContext,
) {
  const { fields: visible, hiddenFields, reference, submitButton } = form.attributes;
  const readField = (field: FormField): InputSource => ({
    type: sourceTypes.INPUT,
    objectId: getInputId(getFieldObjectId(form, field), context),
    dataType: typeof field.type === 'string' ? field.type : 'object',
  });
  const sources = [
    ...hiddenFields.flatMap(({ fieldId, value }) =>
      value === undefined ? [] : [[fieldId, value] as const],
    ),
    ...visible.map((field) => [field.fieldId, readField(field)] as const),
  ];
  const values = Object.fromEntries(
    sources.map(([fieldId, source]) => [fieldId, getActionSourceValue(source, context)]),
  );

  const next = form.actions?.[submitButton.action?.actionId ?? ''];
  const group: ActionGroup = {
    type: 'action',
    eventType: events.TAP,
    actions: [createAction(form, record), ...(next?.actions ?? [])],
  };
  return { group, values: { [SUBMIT]: reference === 'login' ? values : { fields: values } } };
}
