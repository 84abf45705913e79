import { fields as builtInFields } from '../../platformConstants';
import { getTableKey } from '../bindings/selectorResolvers';
import type { RuntimeGetters } from '../context';
import type { StoredRecord } from '../model/StoredRecord';
import type { ActionValues } from '../dependencies/getSingleActionDependencies';
import { createKey } from '../protocol/createKey';
import { isRefused } from '../protocol/failures';
import { beginCreation, dropCreation } from '../slices/creations';
import { createObject } from '../slices/data';
import { getValue } from '../slices/formInputs';
import { hasLeft, type ActionRun, type Runner } from './ActionRun';
import { createRequestObject } from './createRequestObject';
import { describeTable, type WrittenTable } from './targets';

/** What is written, except for secrets and for what the clock or chance has given. */
function getContent({ fields = {} }: ActionValues, { getStore }: RuntimeGetters) {
  const { secrets } = getStore().getState().formInputs;
  const lasting = Object.entries(fields).filter(
    ([fieldId, { isFleeting, inputKey = '' }]) =>
      !isFleeting && fieldId !== builtInFields.PASSWORD && !secrets[inputKey],
  );
  return createRequestObject(Object.fromEntries(lasting));
}

/**
 * What a creation is known by: the action, the records and the row that it stands with, and what is
 * written. It has a key already where an earlier try may have made the record: see `slices/creations`.
 */
export function describeCreation(actionId: string, values: ActionValues, runtime: RuntimeGetters) {
  const place = [actionId, runtime.getSubject(), runtime.getBindings()];
  const what = JSON.stringify([...place, getContent(values, runtime)]);
  return { what, key: runtime.getStore().getState().creations[what]?.key };
}

/** Creates a record of the values' fields. */
export async function executeCreate(
  table: WrittenTable,
  values: ActionValues,
  run: ActionRun,
): Promise<StoredRecord> {
  const { dispatch, runtime, step, usedInputs, isAsked } = run;
  const object = createRequestObject(values.fields);
  const { what, key = createKey() } = describeCreation(step.id, values, runtime);
  const { state } = run.getContext();
  // One that copies from the record before it goes with the same text.
  const inputKey = [...step.inputKeys, ...usedInputs.keys()].find((each) => getValue(state, each));
  // Nobody taps again for what they have not asked for.
  const begin = () => isAsked() && dispatch(beginCreation(what, { key, inputKey }));
  begin();
  try {
    const creation = createObject(runtime.getBaseURL(), {
      ...describeTable(table, run),
      object,
      key,
    });
    return (await dispatch(creation)).value.data;
  } catch (failure) {
    if (isRefused(failure)) dispatch(dropCreation(what));
    // Something else may have been made in the meantime. Who has signed out leaves nothing behind.
    else if (!hasLeft(run)) begin();
    throw failure;
  }
}

export const createRecord: Runner<'createObject'> = async (options, values, run) => {
  const { id } = await executeCreate(options, values, run);
  run.createdObjects[getTableKey(options)] = id;
};
