import type { Action, ActionType, RecordId } from '../../types';
import { getInputKey } from '../bindings/getInputKey';
import { getFieldValue } from '../bindings/getRecord';
import type { AppDispatch, EvaluationContext, RuntimeGetters } from '../context';
import type { ActionValues } from '../dependencies/getSingleActionDependencies';
import { describeFailure } from '../protocol/failures';
import type { AlertContent } from '../services/alert';
import { getNewest } from '../slices/dataSelectors';
import { changeValue, formInputsReducer, getArrived, isPending } from '../slices/formInputs';
import type { RootState } from '../state';
import { isSameUser, type Turn } from './takeTurn';

/** What a run knows of the action that it carries out. */
interface Step {
  id: string;
  /** The inputs that the action reads. */
  inputKeys: readonly string[];
  /** Whether all that the run has still to write could be sent later. */
  canWait(): boolean;
}

/** One run of an action group: what its actions share. */
export interface ActionRun extends Omit<Turn, 'inputs'> {
  runtime: RuntimeGetters;
  dispatch: AppDispatch;
  step: Step;
  /** The user has asked for what is done now: not so on a visit, nor behind the next screen. */
  isAsked(): boolean;
  /** All that was asked for is done, and the user led on: nobody is told of what fails now. */
  hasLedOn: boolean;
  /** What the next action reads: the store as it is now, and the inputs as they were at the tap. */
  getContext(): EvaluationContext;
  /** Gives an input another value, also for the actions that follow. */
  fillIn(inputId: string, value: unknown): void;
  /** Waits for the files and places that are on their way into some inputs. */
  waitForUploads(inputKeys: string[]): Promise<void>;
  /**
   * There once a change has found no service, and is kept to be sent later: the store as it was then.
   * What the run has still to write is kept with it, also if its user has signed out since.
   */
  stateAtOutage?: RootState;
  /** The inputs to empty when the run has succeeded, with the values that went into new records. */
  usedInputs: Map<string, unknown>;
  /** Ids of the records created so far, under "datasource.table". */
  createdObjects: Record<string, RecordId>;
  /** What custom actions have given so far, by their ids. */
  customActionOutputs: Record<string, unknown>;
  /** Uploaded files that stand in for those that a library component has handed over, by position. */
  storedArguments: Map<number, unknown>;
}

/** What has started a run. */
export interface RunOrigin {
  /** The screen itself starts the group. */
  screen?: boolean;
  /** What a library component has handed to its action, by position. */
  getActionArguments?(index: number): unknown;
}

/** Begins a run: from now on its inputs are its own. */
export function createRun(
  runtime: RuntimeGetters,
  { inputs: entered, ...turn }: Turn,
  { screen, getActionArguments }: RunOrigin,
): ActionRun {
  const store = runtime.getStore();
  // The lists that actions fetch are kept by route parameters: each row gets its own.
  const params = { ...runtime.getParams(), '#rows': runtime.getBindingsList() };
  let inputs = entered;
  const getState = () => {
    const now = store.getState();
    return run.stateAtOutage && !isSameUser(run.tokens, now.auth.tokens) ? run.stateAtOutage : now;
  };
  const run: ActionRun = {
    ...turn,
    runtime,
    dispatch: store.dispatch,
    step: { id: '', inputKeys: [], canWait: () => true },
    isAsked: () => !screen && !run.hasLedOn,
    hasLedOn: false,
    usedInputs: new Map(),
    createdObjects: {},
    customActionOutputs: {},
    storedArguments: new Map(),
    fillIn(inputId, value) {
      const change = changeValue(getInputKey(inputId, runtime), value);
      inputs = formInputsReducer(inputs, change);
      if (runtime.isOpen()) store.dispatch(change);
    },
    async waitForUploads(inputKeys) {
      for (const inputKey of inputKeys) {
        const upload = inputs.values[inputKey];
        if (!isPending(upload)) continue;
        const arrived = await getArrived(upload).catch((failure: unknown) => {
          const what = upload.filename ? 'The upload has failed' : 'The place has not been found';
          throw new ActionFailure(failure, `${what}, and nothing was saved.`);
        });
        inputs = formInputsReducer(inputs, changeValue(inputKey, arrived));
      }
    },
    getContext: () => ({
      ...runtime,
      state: { ...getState(), formInputs: inputs },
      isAction: true,
      getParams: () => params,
      // A row was drawn with its record as it was then; the actions before may have changed it.
      getBinding(listId) {
        const record = runtime.getBinding(listId);
        return record && getNewest(getState(), record);
      },
      createdObjects: run.createdObjects,
      getCustomActionOutput: (id, key) => getFieldValue(run.customActionOutputs[id], key),
      getActionArguments: (index) => run.storedArguments.get(index) ?? getActionArguments?.(index),
    }),
  };
  return run;
}

/** Whether somebody else is signed in by now, or nobody. */
export const hasLeft = ({ runtime, tokens }: ActionRun): boolean =>
  !isSameUser(tokens, runtime.getStore().getState().auth.tokens);

type ActionOf<T extends ActionType> = Action extends infer A
  ? A extends { actionType: infer U }
    ? T extends U
      ? A
      : never
    : never
  : never;

export type OptionsOf<T extends ActionType> = ActionOf<T>['options'];

/**
 * Carries out one kind of action. An action that has nothing to work on answers "skipped", and is not
 * reported. A failure ends the run.
 */
export interface OptionsRunner<O> {
  (options: O, values: ActionValues, run: ActionRun): Promise<void | 'skipped'> | void | 'skipped';
}

export type Runner<T extends ActionType> = OptionsRunner<OptionsOf<T>>;

/** A failure of which the user is told in a dialog, or by a toast. The store tells refused writes. */
export class ActionFailure extends Error {
  constructor(
    cause: unknown,
    readonly told: AlertContent | string,
  ) {
    super(describeFailure(cause), { cause });
  }
}
