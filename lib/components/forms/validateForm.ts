import { validate as validateEmail } from 'email-validator';
import { getExternalQuery } from '../../data/bindings/externalCollections';
import { isRecord } from '../../data/model/sources';
import type { EvaluationContext, RuntimeGetters } from '../../data/context';
import type { StoredRecord } from '../../data/model/StoredRecord';
import { buildURL } from '../../data/protocol/buildURL';
import { getFailureAnswer } from '../../data/protocol/failures';
import { request } from '../../data/protocol/request';
import { fields } from '../../platformConstants';
import type { FormAttributes, FormField } from '../../types';

/** What is wrong with the values, in words, by field id. */
export type FieldErrors = Readonly<Record<string, string>>;

const isEmpty = (value: unknown) =>
  typeof value === 'string'
    ? !value.trim()
    : value === undefined || value === null || value === false;

function checkField({ fieldId, required, requiredText }: FormField, value: unknown) {
  const isEmail = fieldId === fields.EMAIL;
  if (isEmpty(value)) {
    return required || isEmail ? requiredText || 'This field is required.' : undefined;
  }
  const isValid = !isEmail || validateEmail(String(value));
  return isValid ? undefined : 'Please enter a valid email address.';
}

/** A log-in form of which the author has forgotten the name that users log in with. */
function checkNames(visible: FormField[]): FieldErrors {
  const hasName = visible.some(
    ({ fieldId }) => fieldId === fields.EMAIL || fieldId === fields.USERNAME,
  );
  return hasName ? {} : { [fields.EMAIL]: 'Please add a username or email field to your form' };
}

const isText = (entry: [string, unknown]): entry is [string, string] =>
  typeof entry[1] === 'string';

const getMethodFromReference = (reference: FormAttributes['reference']) =>
  reference === 'new' || reference === 'signup' ? 'post' : 'put';

/** Has the service check the values of a new record, or those of the record that changes. */
async function askService(
  { collection, reference }: FormAttributes,
  values: Record<string, unknown>,
  record: StoredRecord | undefined,
  context: RuntimeGetters & EvaluationContext,
): Promise<FieldErrors> {
  const { datasourceId, tableId } = collection;
  const method = getMethodFromReference(reference);
  const datasource = context.getDatasources()[datasourceId];
  const url = buildURL(context.getBaseURL(), {
    datasourceId,
    tableId,
    id: method === 'put' ? record?.id : undefined,
    validateMode: true,
    external: getExternalQuery({ datasource, tableId }, context),
  });
  try {
    await request(datasourceId, url, method, values);
    return {};
  } catch (failure) {
    // Only a record tells of fields. Whatever else went wrong will show when the form is sent.
    const errors = getFailureAnswer(failure)?.data;
    const told = isRecord(errors) ? Object.entries(errors) : [];
    return Object.fromEntries(told.filter(isText));
  }
}

/**
 * Checks a form's values, given by field id: first here, then at the service, except for a log-in and
 * without a context.
 */
export async function validateForm(
  form: FormAttributes,
  values: Record<string, unknown>,
  record: StoredRecord | undefined,
  context: (RuntimeGetters & EvaluationContext) | false,
): Promise<FieldErrors> {
  const found = form.fields.map((field) => [
    field.fieldId,
    checkField(field, values[field.fieldId]),
  ]);
  const errors = Object.fromEntries(found.filter(([, error]) => error)) as FieldErrors;
  if (form.reference === 'login') return { ...checkNames(form.fields), ...errors };
  return { ...(context && (await askService(form, values, record, context))), ...errors };
}
