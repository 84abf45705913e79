/*
 * Turns a submit into an action group that can be run like that of any button. The form's own
 * action comes first, made to suit its purpose, and the actions of the submit button follow. The
 * values are not written into the action but returned beside it, under the id from getSubmitId, so
 * whoever runs the group must pass both on.
 */
import { getActionSourceValue, type ActionValue } from '../../data/bindings/getActionSourceValue';
import type { EvaluationContext, RuntimeGetters } from '../../data/context';
import type { StoredRecord } from '../../data/model/StoredRecord';
import { getValue, isChanged } from '../../data/slices/formInputs';
import {
  actionTypes,
  authTypes,
  dataTypes,
  events,
  fields,
  sourceTypes,
} from '../../platformConstants';
import type { Action, ActionGroup, FormAttributes, FormObject } from '../../types';
import { getFieldInputKey, getFieldObjectId } from './fieldObjects';

/** Names the one action that a form makes up itself. */
export const getSubmitId = ({ id }: FormObject): string => `${id}-submit`;

/**
 * A reference that is not a string points to a record, which makes the form an update.
 */
type Purpose = Extract<FormAttributes['reference'], string> | 'update';

const makers: Record<Purpose, (id: string, form: FormAttributes, record?: StoredRecord) => Action> =
  {
    new: (id, { collection }) => ({
      id,
      actionType: actionTypes.CREATE_OBJECT,
      options: { ...collection, fields: [] },
    }),
    // The id is undefined without a record; Form does not submit an update before its record is
    // there.
    update: (id, { collection }, record) => ({
      id,
      actionType: actionTypes.UPDATE_OBJECT,
      options: { ...collection, fields: [], objectId: record?.id },
    }),
    signup: (id, { collection, submitButton: { errorMessage } }) => ({
      id,
      actionType: actionTypes.SIGNUP,
      options: { ...collection, fields: [], errorMessage },
    }),
    // A form that shows an email field signs in by email, any other by username.
    login: (id, { collection, fields: visible, submitButton: { errorMessage } }) => {
      const hasEmail = visible.some(({ fieldId }) => fieldId === fields.EMAIL);
      const authType = hasEmail ? authTypes.EMAIL : authTypes.USERNAME;
      return {
        id,
        actionType: actionTypes.AUTHENTICATE,
        options: { ...collection, authType, errorMessage },
      };
    },
  };

/** What a submit does: the form's own action with the values for it, then those of the button. */
export function createSubmitGroup(
  form: FormObject,
  record: StoredRecord | undefined,
  context: RuntimeGetters & EvaluationContext,
) {
  const { fields: visible, hiddenFields, reference, submitButton } = form.attributes;
  const values: Record<string, ActionValue> = {};
  // Hidden values go in first, so a visible field with the same id that has been changed
  // overwrites its hidden value.
  for (const { fieldId, value } of hiddenFields) {
    if (value !== undefined) values[fieldId] = getActionSourceValue(value, context);
  }
  for (const field of visible) {
    const inputKey = getFieldInputKey(form, field, context);
    // A password that was typed and deleted again counts as changed, but sending it would replace
    // the stored one with nothing.
    const isBlank = field.type === dataTypes.PASSWORD && !getValue(context.state, inputKey);
    // What nobody has touched stays as it is: it may have been changed elsewhere in the meantime.
    if (!isChanged(context.state, inputKey) || isBlank) continue;
    // The type of a relation is an object and not a name, so it is read as OBJECT.
    const dataType = typeof field.type === 'string' ? field.type : dataTypes.OBJECT;
    // Tells apart the same form in different rows: with a bindings list of [3], the field name of
    // the form form is read at ['3', 'form-name'].
    const rows = context.getBindingsList().map(String);
    const objectId = [...rows, getFieldObjectId(form, field)];
    const source = { type: sourceTypes.INPUT, objectId, dataType };
    values[field.fieldId] = getActionSourceValue(source, context);
  }

  const purpose = typeof reference === 'string' ? reference : 'update';
  // A button without an action, or with one that the form does not hold, adds nothing to the
  // group.
  const next = form.actions?.[submitButton.action?.actionId ?? ''];
  const id = getSubmitId(form);
  const group: ActionGroup = {
    type: 'action',
    eventType: events.TAP,
    actions: [makers[purpose](id, form.attributes, record), ...(next?.actions ?? [])],
  };
  // A log-in takes its values directly, the others under fields: a new product gives {
  // 'form-submit': { fields: { name: 'Coat' } } }.
  return { group, values: { [id]: purpose === 'login' ? values : { fields: values } } };
}
