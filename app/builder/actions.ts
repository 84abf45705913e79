import { actionTypes, NAVIGATION_BACK, transitions } from '../../lib/platformConstants';
import type { ActionType } from '../../lib/types';
import {
  getRouteParam,
  type FieldHandle,
  type RelationHandle,
  type TableHandle,
} from '../definition/tables/defineTable';
import { datasourceId } from '../definition/tables/tableIds';
import { screens, type ScreenKey } from '../screens/ids';
import { both, type Rule } from './conditions';
import { getInputId } from './makeId';
import { nameInput, type Content, type Entry, type Read, type Test } from './values';

/** One step of what a tap does. Its values get their ids from the screen that it stands on. */
export interface Step {
  step: ActionType;
  options: Record<string, unknown>;
  /** It is taken if all tests of one of these lists hold. */
  condition?: Test[][];
}

/** What a tap does: its steps run one after another. */
export type Tap = Step | Step[];

export type TransitionName = Lowercase<keyof typeof transitions>;

/** Opens a screen: `go('cartTab', 'none')`. */
export function go(
  screen: ScreenKey,
  transition: TransitionName = 'push',
  params?: Record<string, Content>,
): Step {
  const stored = transitions[transition.toUpperCase() as keyof typeof transitions];
  return {
    step: actionTypes.NAVIGATE,
    options: { target: screens[screen].id, transition: stored, ...(params && { params }) },
  };
}

/** Opens the next screen for a certain record, in place of one that the route holds already. */
export const pass = (table: TableHandle, record: Content): Record<string, Content> => ({
  [getRouteParam(table)]: record,
});

export const back = (): Step => ({
  step: actionTypes.NAVIGATE,
  options: { target: NAVIGATION_BACK },
});

/** Goes to the screen with which the app starts, and leaves nothing to go back to. */
export const startOver = (): Step => ({ step: actionTypes.NAVIGATE, options: { target: '' } });

/** A field with its new value, or with a record to link to it or to unlink from it. */
export interface Write {
  field: FieldHandle;
  value: Content;
  operation?: typeof actionTypes.CREATE_ASSOCIATION | typeof actionTypes.DELETE_ASSOCIATION;
}

export const set = (field: FieldHandle, value: Content): Write => ({ field, value });

const operate =
  (operation: Write['operation']) =>
  (field: RelationHandle, record: Read): Write => ({ field, value: record, operation });

export const link = operate(actionTypes.CREATE_ASSOCIATION);
export const unlink = operate(actionTypes.DELETE_ASSOCIATION);

/** Changes a record: `update(me(users), set(users.agreed, true))`. */
export const update = (record: Read, ...fields: Write[]): Step => ({
  step: actionTypes.UPDATE_OBJECT,
  options: { bindingId: record, fields },
});

export const create = (table: TableHandle, ...fields: Write[]): Step => ({
  step: actionTypes.CREATE_OBJECT,
  options: { datasourceId, tableId: table.tableId, fields },
});

export const remove = (record: Read): Step => ({
  step: actionTypes.DELETE_OBJECT,
  options: { bindingId: record },
});

/** Puts a text into an input of this screen. */
export const fillIn = (input: Entry, text: Content): Step => ({
  step: actionTypes.SET_INPUT_VALUE,
  options: { inputId: nameInput(input), source: text },
});

/** Empties an input of another screen. Both screens must be about no record. */
export const emptyOn = (screen: ScreenKey, input: string): Step => ({
  step: actionTypes.SET_INPUT_VALUE,
  options: { inputId: getInputId(screen, input) },
});

export const share = (value: Content): Step => ({
  step: actionTypes.SHARE,
  options: { source: value },
});

export const logOut = (): Step => ({ step: actionTypes.LOGOUT, options: {} });

export const resetPassword = (): Step => ({ step: actionTypes.FORGOT_PASSWORD, options: {} });

/** Takes a step only if the rule holds, besides any that it has. Each step asks anew. */
export function when(rule: Rule, step: Step): Step;
export function when(rule: Rule, steps: Step[]): Step[];
export function when(rule: Rule, tap: Tap): Tap {
  if (Array.isArray(tap)) return tap.map((step) => when(rule, step));
  return { ...tap, condition: both(rule, tap.condition) };
}
