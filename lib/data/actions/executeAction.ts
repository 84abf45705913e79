import { actionTypes, sourceTypes } from '../../platformConstants';
import type { Action, ActionGroup, ActionType, FieldWrite } from '../../types';
import { getFieldValue } from '../bindings/getRecord';
import type { AppStore, RuntimeGetters } from '../context';
import { searchForSource } from '../dependencies/actionSources';
import { getActionDependencies } from '../dependencies/getActionDependencies';
import { getInputs } from '../dependencies/getInputs';
import {
  getSingleActionDependencies,
  type ActionValues,
} from '../dependencies/getSingleActionDependencies';
import { describeFailure, FAILURE_TEXT, getErrorMessage } from '../protocol/failures';
import { showAlert } from '../services/alert';
import { logAppAction, logEvent } from '../services/analytics';
import { setCurrentLocation } from '../services/location';
import { fetchDependency } from '../dependencies/fetchDependency';
import { getNewest } from '../slices/dataSelectors';
import { getValue } from '../slices/formInputs';
import { showToast } from '../slices/toasts';
import { ActionFailure, type ActionRun, type Runner } from './ActionRun';
import { getInputIds } from './actionValues';
import { runners } from './runners';
import { takeOut } from './unsavedFields';
import { uploadArguments } from './uploadArguments';
import { waitForInputs } from './waitForInputs';

type Group = Pick<ActionGroup, 'actions'>;

interface RunOptions {
  /** Values that the caller has made already, by action id: these actions evaluate nothing. */
  values?: Record<string, ActionValues>;
  /** The screen itself starts the group. */
  screen?: boolean;
  /** What a library component has handed to its action, by position. */
  getActionArguments?(index: number): unknown;
}

/** Actions after which the inputs that they have read are empty. */
const CONSUMING = new Set<ActionType>([
  actionTypes.CREATE_OBJECT,
  actionTypes.AUTHENTICATE,
  actionTypes.SIGNUP,
]);

const doUnknown =
  ({ actionType }: Action) =>
  () =>
    console.error(`I don't know how to "${actionType}"`);

/**
 * Runs the actions of a group, one after the other. A failure ends the run: the user is told, and the
 * caller learns it from the result.
 */
export async function executeAction(
  { actions }: Group,
  runtime: RuntimeGetters,
  options: RunOptions = {},
): Promise<{ failed: boolean }> {
  const store = runtime.getStore();
  const run = createRun(runtime, options);
  /** The inputs to empty, with the values that have been used. */
  const used = new Map<string, unknown>();
  let hasNavigated = false;
  try {
    if (searchForSource(actions, sourceTypes.DEVICE_LOCATION)) {
      const { id } = runtime.getApp();
      await store.dispatch(setCurrentLocation(runtime.getBaseURL(), id, false));
    }
    for (const action of actions) {
      const isNavigate = action.actionType === actionTypes.NAVIGATE;
      if (isNavigate && hasNavigated) continue;
      const { isAllowed, values, inputIds } = await prepare(action, run, options.values);
      if (!isAllowed) continue;
      hasNavigated ||= isNavigate;

      const before = store.getState();
      const carryOut = (runners[action.actionType] ?? doUnknown(action)) as Runner<ActionType>;
      if ((await carryOut(action.options as never, values, run)) === 'skipped') continue;
      if (CONSUMING.has(action.actionType)) {
        for (const id of [...inputIds, ...getInputIds(values)]) used.set(id, getValue(before, id));
      }
      logEvent(action, runtime);
      logAppAction(action, runtime, options.screen);
    }
  } catch (failure) {
    tellFailure(failure, store);
    return { failed: true };
  }
  used.forEach((value, inputId) => takeOut(store, inputId, value));
  return { failed: false };
}

function createRun(runtime: RuntimeGetters, { getActionArguments }: RunOptions): ActionRun {
  const store = runtime.getStore();
  // The lists that actions fetch are kept by route parameters: each row gets its own.
  const params = { ...runtime.getParams(), '#rows': runtime.getBindingsList() };
  const run: ActionRun = {
    runtime,
    dispatch: store.dispatch,
    createdObjects: {},
    customActionOutputs: {},
    storedArguments: new Map(),
    getContext: () => ({
      ...runtime,
      state: store.getState(),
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
  return run;
}

/** Makes the values of an action from the store as it is now that all that it reads is there. */
async function prepare(action: Action, run: ActionRun, given: RunOptions['values'] = {}) {
  const { runtime, getContext } = run;
  const values = given[action.id];
  if (values) return { isAllowed: true, values, inputIds: [] };

  await waitForInputs(runtime.getStore(), getInputs(action, getContext()));
  try {
    const lists = getActionDependencies(action, getContext());
    await Promise.all(lists.map((list) => fetchDependency(list, runtime)));
    const result = getSingleActionDependencies(action, getContext());
    const { fields = [] } = action.options as { fields?: FieldWrite[] };
    const hasNewValues = result.isAllowed && (await uploadArguments(fields, run));
    return hasNewValues ? getSingleActionDependencies(action, getContext()) : result;
  } catch (failure) {
    throw new ActionFailure(failure, getErrorMessage(failure) || FAILURE_TEXT);
  }
}

/** The one place that turns a failure into what the user sees. Refused writes have their toast. */
function tellFailure(failure: unknown, { dispatch }: AppStore): void {
  console.warn('An action has failed:', describeFailure(failure));
  if (!(failure instanceof ActionFailure)) return;
  if (typeof failure.told === 'string') dispatch(showToast(failure.told));
  else showAlert(failure.told);
}

/** Whether a group may lead to another screen. */
export const hasLink = ({ actions }: Group): boolean =>
  actions.some(({ actionType }) => actionType === actionTypes.NAVIGATE);

const CHANGING = new Set<ActionType>([
  actionTypes.CREATE_OBJECT,
  actionTypes.UPDATE_OBJECT,
  actionTypes.DELETE_OBJECT,
  actionTypes.CREATE_ASSOCIATION,
  actionTypes.DELETE_ASSOCIATION,
  actionTypes.AUTHENTICATE,
  actionTypes.LOGOUT,
  actionTypes.SIGNUP,
  actionTypes.SET_INPUT_VALUE,
  actionTypes.CUSTOM,
]);

/** Whether a group may change what a screen shows. */
export const hasDataAction = ({ actions }: Group): boolean =>
  actions.some(({ actionType }) => CHANGING.has(actionType));
