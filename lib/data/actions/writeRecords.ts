import { actionTypes } from '../../platformConstants';
import type { Action, FieldWrite, Source } from '../../types';
import { getActionDependencies } from '../dependencies/getActionDependencies';
import { getSourceTable } from '../model/getSourceTable';
import { isPostponed } from '../protocol/failures';
import { getUserId } from '../protocol/tokens';
import { deleteObject, isRepeatable, requiresValidation, updateObject } from '../slices/data';
import { ActionFailure, type ActionRun, type Runner } from './ActionRun';
import { createRequestObject } from './createRequestObject';
import { changeLink, type LinkOperation } from './linkRecords';
import { describeTable, getTarget, type Target } from './targets';

const NOT_AFTER_FAILURE = 'Your last change was not saved. Please check, and try again.';

/** The operation of a field that links records instead of writing a value. */
function getOperation({ source }: FieldWrite) {
  const isSource = typeof source === 'object' && source !== null && 'options' in source;
  const options = isSource ? (source.options as { operation?: LinkOperation }) : undefined;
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
    run.stateAtOutage = held;
  }
}

/** What a write to a record tells. What follows a change that is kept is kept for the same user. */
const describeWrite = (target: Target, run: ActionRun) => ({
  ...target,
  ...describeTable(target, run),
  isPartial: !run.step.canWait(),
  userId: run.stateAtOutage && getUserId(run.tokens[target.datasourceId]),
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
