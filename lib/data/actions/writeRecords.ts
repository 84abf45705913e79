import { actionTypes } from '../../platformConstants';
import type { Action, FieldWrite, RecordId, Source } from '../../types';
import { isRecordId } from '../model/getRecordId';
import { getExternalQuery } from '../bindings/externalCollections';
import { getActionDependencies } from '../dependencies/getActionDependencies';
import { isPostponed, LOG_IN_FIRST } from '../protocol/failures';
import { getUserId, unsafeGetToken } from '../protocol/tokens';
import {
  createAssociation,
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

/** Where an action writes. */
export interface WrittenTable {
  datasourceId: string;
  tableId: string;
  /** The caller tells of a failure itself. */
  isSilent?: boolean;
}

/** What a write needs to know of its table. */
export function describeTable(
  { datasourceId, tableId, isSilent }: WrittenTable,
  { runtime, getContext, step }: ActionRun,
) {
  const datasource = runtime.getDatasources()[datasourceId];
  const external = getExternalQuery({ datasource, tableId }, getContext());
  return { datasourceId, tableId, datasource, external, isSilent: isSilent ?? step.isAside };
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
  { dispatch, runtime, step }: ActionRun,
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
      isSilent: step.isAside,
    }),
  );
}

/** The operation of a field that links records instead of writing a value. */
function getOperation({ source }: FieldWrite) {
  const isSource = typeof source === 'object' && source !== null && 'options' in source;
  const options = isSource ? (source.options as { operation?: keyof typeof links }) : undefined;
  return options?.operation;
}

/** Writes a change. One that finds no service is kept for its user, and counts as done. */
async function writeOrKeep(
  write: Parameters<typeof isRepeatable>[0],
  run: ActionRun,
  operation: ReturnType<typeof updateObject>,
): Promise<void> {
  const written = run.dispatch(operation);
  const held = run.getContext().state;
  try {
    await written;
  } catch (failure) {
    if (!isPostponed({ isRepeatable: isRepeatable(write) }, failure)) throw failure;
    run.kept = held;
  }
}

/** What a write to a record tells. What follows a change that is kept is kept for the same user. */
const describeWrite = (target: Target, run: ActionRun) => ({
  ...target,
  ...describeTable(target, run),
  isPartial: !run.step.canWait(),
  userId: run.kept && getUserId(run.tokens[target.datasourceId]),
});

export const updateRecord: Runner<'updateObject'> = async (options, values, run) => {
  const { fields = [], bindingId } = options;
  const target = getTarget(bindingId, values.bindingId?.value, options);
  if (!target) return bindingId ? undefined : 'skipped';

  const object = createRequestObject(values.fields);
  // What only the service can judge, such as placing an order, rests on all that was done before.
  if (run.isAfterFailure && requiresValidation(describeTable(target, run), object)) {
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
  const write = { ...describeWrite(target, run), object };
  await writeOrKeep(write, run, updateObject(run.runtime.getBaseURL(), write));
};

export const deleteRecord: Runner<'deleteObject'> = async ({ bindingId }, values, run) => {
  if (!bindingId) return 'skipped';
  const target = getTarget(bindingId, values.bindingId?.value);
  if (!target) return undefined;
  const write = describeWrite(target, run);
  await writeOrKeep(write, run, deleteObject(run.runtime.getBaseURL(), write));
  return undefined;
};

/** Whether all that an action writes could be sent later. What rests on a list must see it first. */
export function canWait(action: Action, run: ActionRun): boolean {
  const { actionType, options } = action;
  if (actionType !== actionTypes.UPDATE_OBJECT && actionType !== actionTypes.DELETE_OBJECT) {
    return false;
  }
  const fields = 'fields' in options ? options.fields : undefined;
  if (!options.bindingId || fields?.some(getOperation)) return false;
  if (getActionDependencies(action, run.getContext()).length > 0) return false;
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
