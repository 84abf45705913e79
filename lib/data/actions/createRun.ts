import { getInputKey } from '../bindings/getInputKey';
import { getFieldValue } from '../bindings/getRecord';
import type { RuntimeGetters } from '../context';
import { getNewest } from '../slices/dataSelectors';
import { changeValue, formInputsReducer, getArrived, isPending } from '../slices/formInputs';
import { ActionFailure, type ActionRun } from './ActionRun';
import type { Turn } from './takeTurn';

/** Begins a run: from now on its inputs are its own. */
export function createRun(
  runtime: RuntimeGetters,
  turn: Turn,
  getActionArguments?: (index: number) => unknown,
) {
  const store = runtime.getStore();
  // The lists that actions fetch are kept by route parameters: each row gets its own.
  const params = { ...runtime.getParams(), '#rows': runtime.getBindingsList() };
  let { inputs } = turn;
  const run: ActionRun = {
    runtime,
    dispatch: store.dispatch,
    createdObjects: {},
    customActionOutputs: {},
    storedArguments: new Map(),
    isAfterFailure: turn.isAfterFailure,
    canWait: true,
    isPostponed: false,
    fillIn(inputId, value) {
      const change = changeValue(getInputKey(inputId, runtime), value);
      inputs = formInputsReducer(inputs, change);
      if (runtime.isOpen()) store.dispatch(change);
    },
    getContext: () => ({
      ...runtime,
      state: { ...store.getState(), formInputs: inputs },
      isAction: true,
      getParams: () => params,
      // A row was drawn with its record as it was then; the actions before may have changed it.
      getBinding(listId) {
        const record = runtime.getBinding(listId);
        return record && getNewest(store.getState(), record);
      },
      createdObjects: run.createdObjects,
      getCustomActionOutput: (id, key) => getFieldValue(run.customActionOutputs[id], key),
      getActionArguments: (index) => run.storedArguments.get(index) ?? getActionArguments?.(index),
    }),
  };

  /** Waits for the files and places that are on their way into some inputs. */
  async function waitForUploads(inputIds: string[]): Promise<void> {
    for (const inputId of inputIds) {
      const upload = inputs.values[inputId];
      if (!isPending(upload)) continue;
      const arrived = await getArrived(upload).catch((failure: unknown) => {
        const what = upload.filename ? 'The upload has failed' : 'The place has not been found';
        throw new ActionFailure(failure, `${what}, and nothing was saved.`);
      });
      inputs = formInputsReducer(inputs, changeValue(inputId, arrived));
    }
  }
  return { run, waitForUploads };
}
