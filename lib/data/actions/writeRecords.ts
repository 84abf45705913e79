import { actionTypes } from '../../platformConstants';
import type { Action, FieldWrite, RecordId, Source } from '../../types';
import { isRecordId } from '../model/getRecordId';
import { getExternalQuery } from '../bindings/externalCollections';
import { getTableKey } from '../bindings/selectorResolvers';
import type { StoredRecord } from '../context';
import type { ActionValues } from '../dependencies/getSingleActionDependencies';
import { isPostponed, LOG_IN_FIRST } from '../protocol/failures';
import { unsafeGetToken } from '../protocol/tokens';
import {
  createAssociation,
  createObject,
  deleteAssociation,
  deleteObject,
  isRepeatable,
  requiresValidation,
  updateObject,
} from '../slices/data';
import { ActionFailure, type ActionRun, type OptionsOf, type Runner } from './ActionRun';
import { createRequestObject } from './createRequestObject';
import { getSourceTable } from '../model/getSourceTable';

const NOT_AFTER_FAILURE = 'Your last change was not saved. Please check, and try again.';

const { CREATE_ASSOCIATION, DELETE_ASSOCIATION } = actionTypes;

interface Target {
  datasourceId: string;
  tableId: string;
  objectId: RecordId;
}

/**
 * The record that an action works on. Inside list rows the row's own record is given beside the
 * source: it stands in only where the source leads to the same table.
 */
function getTarget(
  source: Source | undefined,
  value: unknown,
  row: Partial<Target> = {},
): Target | undefined {
  const { datasourceId = '', tableId = '' } = source ? getSourceTable(source) : row;
  const given = row.tableId === tableId ? row.objectId : undefined;
  const objectId = isRecordId(value) ? value : given;
  return isRecordId(objectId) ? { datasourceId, tableId, objectId } : undefined;
}

/** What a write needs to know of its table. */
function describeTable({ datasourceId, tableId }: Omit<Target, 'objectId'>, run: ActionRun) {
  const datasource = run.runtime.getDatasources()[datasourceId];
  const external = getExternalQuery({ datasource, tableId }, run.getContext());
  return { datasourceId, tableId, datasource, external };
}

const links = {
  [CREATE_ASSOCIATION]: createAssociation,
  [DELETE_ASSOCIATION]: deleteAssociation,
};

/** Links or unlinks two records; without both of them nothing is sent. */
async function changeLink(
  operation: keyof typeof links,
  first: Target | undefined,
  fieldId: string,
  second: Target | undefined,
  { dispatch, runtime }: ActionRun,
): Promise<void | 'skipped'> {
  if (!first || !second) return 'skipped';
  const change = links[operation];
  await dispatch(
    change({
      baseURL: runtime.getBaseURL(),
      datasourceId: first.datasourceId,
      table1Id: first.tableId,
      object1Id: first.objectId,
      table2Id: second.tableId,
      object2Id: second.objectId,
      fieldId,
    }),
  );
}

/** Creates a record of the values' fields, and gives it as the service has stored it. */
export async function executeCreate(
  table: Omit<Target, 'objectId'>,
  { fields = {} }: ActionValues,
  run: ActionRun,
): Promise<StoredRecord> {
  const lasting = Object.entries(fields).filter(([, { isFleeting }]) => !isFleeting);
  const { value } = await run.dispatch(
    createObject(run.runtime.getBaseURL(), {
      ...describeTable(table, run),
      object: createRequestObject(fields),
      identity: createRequestObject(Object.fromEntries(lasting)),
    }),
  );
  return value.data;
}

export const createRecord: Runner<'createObject'> = async (options, values, run) => {
  const { id } = await executeCreate(options, values, run);
  run.createdObjects[getTableKey(options)] = id;
};

/** The operation of a field that links records instead of writing a value. */
function getOperation({ source }: FieldWrite) {
  const isSource = typeof source === 'object' && source !== null && 'options' in source;
  const options = isSource ? (source.options as { operation?: keyof typeof links }) : undefined;
  return options?.operation;
}

/** A change that finds no service is kept: the run still writes the rest, which is kept too. */
async function keepOrFail(
  write: Parameters<typeof isRepeatable>[0],
  run: ActionRun,
  operation: ReturnType<typeof updateObject>,
): Promise<void> {
  try {
    await run.dispatch(operation);
  } catch (failure) {
    if (!isPostponed({ isRepeatable: isRepeatable(write) }, failure)) throw failure;
    run.isPostponed = true;
  }
}

export const updateRecord: Runner<'updateObject'> = async (options, values, run) => {
  const { fields = [], bindingId } = options;
  const target = getTarget(bindingId, values.bindingId?.value, options);
  if (!target) return bindingId ? undefined : 'skipped';

  const table = describeTable(target, run);
  const object = createRequestObject(values.fields);
  // What only the service can judge, such as placing an order, rests on all that was done before.
  if (run.isAfterFailure && requiresValidation(table, object)) {
    throw new ActionFailure('An earlier run has failed.', NOT_AFTER_FAILURE);
  }
  for (const field of fields) {
    const { fieldId, size } = field;
    const written = object[fieldId];
    if (size && written && typeof written === 'object') object[fieldId] = { ...written, size };
    const operation = getOperation(field);
    if (operation) {
      delete object[fieldId];
      const second = getTarget(field.source as Source, values.fields?.[fieldId]?.value);
      await changeLink(operation, target, fieldId, second, run);
    }
  }
  const write = { ...target, ...table, object, isPartial: !run.canWait };
  await keepOrFail(write, run, updateObject(run.runtime.getBaseURL(), write));
};

export const deleteRecord: Runner<'deleteObject'> = async ({ bindingId }, values, run) => {
  if (!bindingId) return 'skipped';
  const target = getTarget(bindingId, values.bindingId?.value);
  if (!target) return undefined;
  const write = { ...target, ...describeTable(target, run), isPartial: !run.canWait };
  await keepOrFail(write, run, deleteObject(run.runtime.getBaseURL(), write));
  return undefined;
};

/** Whether all that an action writes could be sent later. */
export function canWait({ actionType, options }: Action, run: ActionRun): boolean {
  if (actionType !== actionTypes.UPDATE_OBJECT && actionType !== actionTypes.DELETE_OBJECT) {
    return false;
  }
  const fields = 'fields' in options ? options.fields : undefined;
  if (!options.bindingId || fields?.some(getOperation)) return false;
  const { datasourceId = '', tableId = '' } = getSourceTable(options.bindingId);
  const object = fields && Object.fromEntries(fields.map(({ fieldId }) => [fieldId, null]));
  return isRepeatable({ ...describeTable({ datasourceId, tableId }, run), object });
}

const changeAssociation =
  (operation: keyof typeof links): Runner<'createAssociation'> =>
  async (options: OptionsOf<'createAssociation'>, values, run) => {
    const { object1, object2, fieldId } = options;
    if (!object1 || !object2 || !fieldId) return 'skipped';
    const first = getTarget(object1, values.object1?.value, options);
    const second = getTarget(object2, values.object2?.value);
    if ((!first || !second) && !unsafeGetToken(object1.datasourceId)) {
      throw new ActionFailure('Nobody is signed in.', LOG_IN_FIRST);
    }
    if (first?.datasourceId !== second?.datasourceId) return 'skipped';
    return changeLink(operation, first, fieldId, second, run);
  };

export const linkRecords = changeAssociation(CREATE_ASSOCIATION);
export const unlinkRecords = changeAssociation(DELETE_ASSOCIATION);
