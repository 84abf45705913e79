import { actionTypes, sourceTypes } from '../../platformConstants';
import type { Action, ActionType, FieldWrite } from '../../types';
import type { AppStore, RuntimeGetters } from '../context';
import { searchForSource } from '../dependencies/actionSources';
import { fetchDependency } from '../dependencies/fetchDependency';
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
import { endCreations } from '../slices/creations';
import { getValue } from '../slices/formInputs';
import { showToast } from '../slices/toasts';
import {
  ActionFailure,
  createRun,
  hasLeft,
  type ActionRun,
  type Runner,
  type RunOrigin,
} from './ActionRun';
import { getInputKeys } from './actionValues';
import { describeCreation } from './createRecords';
import { isConsuming, isMaking, isSigning, isWriting, type Group } from './kinds';
import { runners } from './runners';
import { beginTurn, takeTurn, type Outcome, type Turn } from './takeTurn';
import { takeOut } from './unsavedFields';
import { uploadArguments } from './uploadArguments';
import { canWait } from './writeRecords';

interface RunOptions extends RunOrigin {
  /** Values that the caller has made already, by action id: these actions evaluate nothing. */
  values?: Record<string, ActionValues>;
}

const SIGNED_OUT = 'You signed out before your last change was saved.';

/**
 * Runs the actions of a group, one after the other: what a tap does. A group that writes begins when its
 * turn has come (`takeTurn`). Its actions share an `ActionRun`, and `runners` names what each kind does.
 *
 * A run ends in one of two ways.
 *
 * It succeeds when all is written, or kept on the device to be sent later. The user has been led on, and
 * the inputs that have gone into new records are empty. What fails behind the next screen, such as a
 * note of the visit, is left out with all that follows it, and changes nothing about that.
 *
 * It fails with its first failure. The user is told, and what they have entered stays. The same tap then
 * goes on where this run has stopped: the record that it has created is found again, and whatever else
 * it has written can be written twice. Any other tap makes records of its own (`creations`).
 */
export const executeAction = (
  group: Group,
  runtime: RuntimeGetters,
  options?: RunOptions,
): Promise<Outcome> =>
  group.actions.some(isWriting)
    ? takeTurn(runtime, (turn) => runInTurn(group, runtime, turn, options))
    : runInTurn(group, runtime, beginTurn(runtime), options);

/** The same for a caller whose turn it is already. */
export async function runInTurn(
  { actions }: Group,
  runtime: RuntimeGetters,
  turn: Turn,
  options: RunOptions = {},
): Promise<Outcome> {
  const run = createRun(runtime, turn, options);
  let hasMade = false;
  try {
    await waitForDevice(actions, run);
    for (const [index, action] of actions.entries()) {
      const given = options.values?.[action.id];
      const isDone = await carryOut(action, actions.slice(index + 1), run, given);
      if (!isDone) continue;
      hasMade ||= run.isAsked() && isMaking(action);
      logEvent(action, runtime);
      logAppAction(action, runtime, options.screen);
    }
  } catch (failure) {
    console.warn('An action has failed:', describeFailure(failure));
    if (!run.hasLedOn) {
      tellFailure(failure, runtime.getStore());
      return { failed: true };
    }
  }
  // A screen that has been left took its inputs along: what stands there now is new.
  if (runtime.isOpen()) takeOut(runtime.getStore(), run.usedInputs);
  if (hasMade) run.dispatch(endCreations());
  return { failed: false };
}

/** Waits for the place where the user is, and for files: a run that lacks them writes nothing. */
async function waitForDevice(actions: readonly Action[], run: ActionRun): Promise<void> {
  const { runtime, dispatch } = run;
  if (searchForSource(actions, sourceTypes.DEVICE_LOCATION)) {
    await dispatch(setCurrentLocation(runtime.getBaseURL(), runtime.getApp().id, false));
  }
  await run.waitForUploads(actions.flatMap((action) => getInputs(action, runtime)));
}

/** Carries out one action, and tells whether there was anything to do. */
async function carryOut(
  action: Action,
  later: readonly Action[],
  run: ActionRun,
  given?: ActionValues,
): Promise<boolean> {
  const { runtime, getContext } = run;
  const isNavigate = action.actionType === actionTypes.NAVIGATE;
  if (isNavigate && run.hasLedOn) return false;
  // What one person has begun is not written in the name of the next.
  if (isWriting(action) && !run.stateAtOutage && hasLeft(run)) {
    throw new ActionFailure('The session has ended.', SIGNED_OUT);
  }
  const { isAllowed, values, inputKeys } = given
    ? { isAllowed: true, values: given, inputKeys: [] }
    : await prepare(action, run);
  // What has been begun goes on: its own record may speak against it by now.
  if (!isAllowed && !describeCreation(action.id, values, runtime).key) return false;

  run.step = {
    id: action.id,
    inputKeys: [...inputKeys, ...getInputKeys(values)],
    canWait: () => later.filter(isWriting).every((next) => canWait(next, run)),
  };
  const { state } = getContext();
  const runner = (runners[action.actionType] ?? doUnknown(action)) as Runner<ActionType>;
  if ((await runner(action.options as never, values, run)) === 'skipped') return false;

  if (isSigning(action)) run.tokens = runtime.getStore().getState().auth.tokens;
  if (isConsuming(action)) {
    for (const key of run.step.inputKeys) run.usedInputs.set(key, getValue(state, key));
  }
  run.hasLedOn ||= isNavigate;
  return true;
}

const doUnknown =
  ({ actionType }: Action) =>
  () =>
    console.error(`I don't know how to "${actionType}"`);

/** Makes the values of an action from the store as it is now that all that it reads is there. */
async function prepare(action: Action, run: ActionRun) {
  const { runtime, getContext } = run;
  try {
    const lists = getActionDependencies(action, getContext());
    const fetched = Promise.all(lists.map((list) => fetchDependency(list, runtime)));
    // Where the service is out of reach already, what is held will do.
    await (run.stateAtOutage ? fetched.catch(() => undefined) : fetched);
    const result = getSingleActionDependencies(action, getContext());
    const { fields = [] } = action.options as { fields?: FieldWrite[] };
    const hasNewValues = result.isAllowed && (await uploadArguments(fields, run));
    return hasNewValues ? getSingleActionDependencies(action, getContext()) : result;
  } catch (failure) {
    throw new ActionFailure(failure, getErrorMessage(failure) || FAILURE_TEXT);
  }
}

/** Turns a failure into what the user sees. Refused writes have their toast: see `slices/toasts`. */
function tellFailure(failure: unknown, { dispatch }: AppStore): void {
  if (!(failure instanceof ActionFailure)) return;
  if (typeof failure.told === 'string') dispatch(showToast(failure.told));
  else showAlert(failure.told);
}
