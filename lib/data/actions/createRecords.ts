import equal from 'fast-deep-equal';
import { getTableKey } from '../bindings/selectorResolvers';
import type { RuntimeGetters } from '../context';
import type { StoredRecord } from '../model/StoredRecord';
import type { ActionValues } from '../dependencies/getSingleActionDependencies';
import { createKey } from '../protocol/createKey';
import { isGone, isRefused } from '../protocol/failures';
import { beginCreation, endCreations, type BegunCreation } from '../slices/creations';
import { createObject, requiresValidation, updateObject } from '../slices/data';
import type { ActionRun, Runner } from './ActionRun';
import { createRequestObject } from './createRequestObject';
import { describeTable, type WrittenTable } from './targets';

type Fields = Record<string, unknown>;

/** What a creation is remembered by: its action, and the records and the row that it stands with. */
const nameCreation = (actionId: string, { getSubject, getBindingsList }: RuntimeGetters) =>
  [...getSubject(), ...getBindingsList(), actionId].join('.');

/** An earlier try of the same creation, if its run has not ended well. */
export function findBegun(
  actionId: string,
  runtime: RuntimeGetters,
  email?: unknown,
): BegunCreation | undefined {
  const { creations = {} } = runtime.getStore().getState().formInputs;
  const earlier = creations[nameCreation(actionId, runtime)];
  // Another address is another account.
  return earlier?.fields.email === email ? earlier : undefined;
}

/** Once a run has ended well, the next tap creates records of its own. */
export function forgetCreations({ creations: names, runtime, dispatch }: ActionRun): void {
  const { creations = {} } = runtime.getStore().getState().formInputs;
  if (names.some((name) => creations[name])) dispatch(endCreations(names));
}

/** A created record, as the service has stored it. */
interface Created {
  record: StoredRecord;
  /** What has been entered since an earlier try of the same tap has created it. */
  changes: Fields;
}

/** Creates a record of the values' fields, or finds the one that an earlier try has created. */
export async function executeCreate(
  table: WrittenTable,
  { fields = {} }: ActionValues,
  run: ActionRun,
): Promise<Created> {
  const { dispatch, runtime, step } = run;
  const target = describeTable(table, run);
  const object = createRequestObject(fields);
  const lasting = Object.fromEntries(
    Object.entries(object).filter(
      ([id, value]) => !fields[id]?.isFleeting && !requiresValidation(target, { [id]: value }),
    ),
  );
  const name = nameCreation(step.id, runtime);
  const earlier = findBegun(step.id, runtime, object.email);
  const key = earlier?.key ?? createKey();
  if (!earlier) dispatch(beginCreation(name, { key, fields: lasting, inputKeys: step.inputKeys }));
  run.creations.push(name);
  try {
    const creation = createObject(runtime.getBaseURL(), { ...target, object, key });
    const { data: record } = (await dispatch(creation)).value;
    const changes = Object.entries(earlier ? lasting : {}).filter(
      ([id, value]) => !equal(value, earlier?.fields[id]) && !equal(value, record[id]),
    );
    return { record, changes: Object.fromEntries(changes) };
  } catch (failure) {
    // What the service has turned down is not there.
    if (isRefused(failure)) dispatch(endCreations([name]));
    // What has been deleted since is not the record that is meant.
    if (earlier && isGone(failure)) return executeCreate(table, { fields }, run);
    throw failure;
  }
}

/** Brings what has been entered since into a record that an earlier try has created. */
export async function catchUp(
  table: WrittenTable,
  { record, changes: object }: Created,
  run: ActionRun,
): Promise<void> {
  if (!Object.keys(object).length) return;
  const write = { ...describeTable(table, run), objectId: record.id, object, isPartial: true };
  try {
    await run.dispatch(updateObject(run.runtime.getBaseURL(), write));
  } catch (failure) {
    // A record that can no longer be changed is not the one that is meant.
    if (isRefused(failure)) run.dispatch(endCreations(run.creations));
    throw failure;
  }
}

export const createRecord: Runner<'createObject'> = async (options, values, run) => {
  const created = await executeCreate(options, values, run);
  run.createdObjects[getTableKey(options)] = created.record.id;
  await catchUp(options, created, run);
};
