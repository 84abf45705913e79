import { fields as builtInFields } from '../../platformConstants';
import { getTableKey } from '../bindings/selectorResolvers';
import type { RuntimeGetters } from '../context';
import type { StoredRecord } from '../model/StoredRecord';
import type { ActionValues } from '../dependencies/getSingleActionDependencies';
import { createKey } from '../protocol/createKey';
import { isRefused } from '../protocol/failures';
import { beginCreation, endCreations } from '../slices/creations';
import { createObject } from '../slices/data';
import { getValue } from '../slices/formInputs';
import type { ActionRun, Runner } from './ActionRun';
import { createRequestObject } from './createRequestObject';
import { describeTable, type WrittenTable } from './targets';

/**
 * What a creation is known by: its action, the records and the row that this stands with, and what it
 * writes, except for secrets and for what the clock or chance has given. Whatever differs is another record.
 */
function nameCreation(
  actionId: string,
  { fields = {} }: ActionValues,
  { getStore, getSubject, getBindings }: RuntimeGetters,
): string {
  const { secrets } = getStore().getState().formInputs;
  const lasting = Object.entries(fields).filter(
    ([fieldId, { isFleeting, inputKey = '' }]) =>
      !isFleeting && fieldId !== builtInFields.PASSWORD && !secrets[inputKey],
  );
  const content = createRequestObject(Object.fromEntries(lasting));
  return JSON.stringify([actionId, getSubject(), getBindings(), content]);
}

const findBegun = (name: string, { getStore }: RuntimeGetters) =>
  getStore().getState().formInputs.creations?.[name];

/** Whether an earlier try, whose run has not ended well, may have created the very same record. */
export const isBegun = (actionId: string, values: ActionValues, runtime: RuntimeGetters): boolean =>
  findBegun(nameCreation(actionId, values, runtime), runtime) !== undefined;

/** Creates a record of the values' fields. The same one gets the same key until its run has ended well. */
export async function executeCreate(
  table: WrittenTable,
  values: ActionValues,
  run: ActionRun,
): Promise<StoredRecord> {
  const { dispatch, runtime, step } = run;
  const object = createRequestObject(values.fields);
  const name = nameCreation(step.id, values, runtime);
  const key = findBegun(name, runtime)?.key ?? createKey();
  const { state } = run.getContext();
  const inputKey = step.inputKeys.find((each) => getValue(state, each));
  dispatch(beginCreation(name, { key, inputKey }));
  run.creations.push(name);
  try {
    const creation = createObject(runtime.getBaseURL(), {
      ...describeTable(table, run),
      object,
      key,
    });
    return (await dispatch(creation)).value.data;
  } catch (failure) {
    // What the service has turned down is not there.
    if (isRefused(failure)) dispatch(endCreations([name]));
    throw failure;
  }
}

export const createRecord: Runner<'createObject'> = async (options, values, run) => {
  const { id } = await executeCreate(options, values, run);
  run.createdObjects[getTableKey(options)] = id;
};
