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

/** The action, with the records and the row that it stands with: only the latest creation there counts. */
const getPlace = (actionId: string, { getSubject, getBindings }: RuntimeGetters): string =>
  JSON.stringify([actionId, getSubject(), getBindings()]);

/** What is written, except for secrets and for what the clock or chance has given. */
function getContent({ fields = {} }: ActionValues, { getStore }: RuntimeGetters): string {
  const { secrets } = getStore().getState().formInputs;
  const lasting = Object.entries(fields).filter(
    ([fieldId, { isFleeting, inputKey = '' }]) =>
      !isFleeting && fieldId !== builtInFields.PASSWORD && !secrets[inputKey],
  );
  return JSON.stringify(createRequestObject(Object.fromEntries(lasting)));
}

/**
 * What a creation is known by. It has a key already after an earlier try whose run has not ended well:
 * the record may be there.
 */
export function describeCreation(actionId: string, values: ActionValues, runtime: RuntimeGetters) {
  const { creations = {} } = runtime.getStore().getState().formInputs;
  const [place, content] = [getPlace(actionId, runtime), getContent(values, runtime)];
  const begun = creations[place];
  return { place, content, key: begun?.content === content ? begun.key : undefined };
}

/** Creates a record of the values' fields. The same one gets the same key until its run has ended well. */
export async function executeCreate(
  table: WrittenTable,
  values: ActionValues,
  run: ActionRun,
): Promise<StoredRecord> {
  const { dispatch, runtime, step, usedInputs } = run;
  const object = createRequestObject(values.fields);
  const { place, content, key = createKey() } = describeCreation(step.id, values, runtime);
  const { state } = run.getContext();
  // One that copies from the record before it goes with the same text.
  const inputKey = [...step.inputKeys, ...usedInputs.keys()].find((each) => getValue(state, each));
  dispatch(beginCreation(place, { content, key, inputKey }));
  run.creations.push(place);
  try {
    const creation = createObject(runtime.getBaseURL(), {
      ...describeTable(table, run),
      object,
      key,
    });
    return (await dispatch(creation)).value.data;
  } catch (failure) {
    // What the service has turned down is not there.
    if (isRefused(failure)) dispatch(endCreations([place]));
    throw failure;
  }
}

export const createRecord: Runner<'createObject'> = async (options, values, run) => {
  const { id } = await executeCreate(options, values, run);
  run.createdObjects[getTableKey(options)] = id;
};
