import type { Action, ActionType, RecordId } from '../../types';
import type { AppDispatch, EvaluationContext, RuntimeGetters } from '../context';
import type { ActionValues } from '../dependencies/getSingleActionDependencies';
import { describeFailure } from '../protocol/failures';
import type { AlertContent } from '../services/alert';

/** One run of an action group: what its actions share. */
export interface ActionRun {
  runtime: RuntimeGetters;
  dispatch: AppDispatch;
  /** What the next action reads: the store as it is now, and the inputs as they were at the tap. */
  getContext(): EvaluationContext;
  /** Gives an input another value, also for the actions that follow. */
  fillIn(inputId: string, value: unknown): void;
  /** An earlier run for which this one has waited has failed. */
  isAfterFailure: boolean;
  /** Whether all that the run has still to write could be sent later. */
  canWait: boolean;
  /** A change has found no service, and is sent later. */
  isPostponed: boolean;
  /** Ids of the records created so far, under "datasource.table". */
  createdObjects: Record<string, RecordId>;
  /** What custom actions have given so far, by their ids. */
  customActionOutputs: Record<string, unknown>;
  /** Uploaded files that stand in for those that a library component has handed over, by position. */
  storedArguments: Map<number, unknown>;
}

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
