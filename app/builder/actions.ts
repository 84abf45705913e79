import { actionTypes, NAVIGATION_BACK, transitions } from '../../lib/platformConstants';
import type { ActionType } from '../../lib/types';
import { isRelation, type FieldHandle, type TableHandle } from '../definition/tables/defineTable';
import { datasourceId } from '../definition/tables/tableIds';
import { screens, type ScreenKey } from '../screens/ids';
import type { Test } from './conditions';
import { INPUT, type Content, type Read } from './values';

/** One step of what a tap does. Its values get their ids from the screen that it stands on. */
export interface Step {
  step: ActionType;
  options: Record<string, unknown>;
  condition?: Test;
}

/** What a tap does: its steps run one after another. */
export type Tap = Step | Step[];

type TransitionName = Lowercase<keyof typeof transitions>;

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
export const pass = ({ tableId }: TableHandle, record: Content): Record<string, Content> => ({
  [`${datasourceId}.${tableId}`]: record,
});

export const back = (): Step => ({
  step: actionTypes.NAVIGATE,
  options: { target: NAVIGATION_BACK },
});

/** A field with its new value, or with a record to link to it or to unlink from it. */
export type Write = { fieldId: string; source: unknown };

export const set = ({ fieldId }: FieldHandle, value: Content): Write => ({
  fieldId,
  source: value,
});

const operate =
  (operation: typeof actionTypes.CREATE_ASSOCIATION | typeof actionTypes.DELETE_ASSOCIATION) =>
  (field: FieldHandle, record: Read): Write => {
    if (!isRelation(field)) throw new Error(`"${field.name}" is no relation: use set() for it.`);
    return { fieldId: field.fieldId, source: { link: record.source, operation } };
  };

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
export const fillIn = (input: string, text: Content): Step => ({
  step: actionTypes.SET_INPUT_VALUE,
  options: { inputId: `${INPUT}${input}`, source: text },
});

export const share = (value: Content): Step => ({
  step: actionTypes.SHARE,
  options: { source: value },
});

export const logOut = (): Step => ({ step: actionTypes.LOGOUT, options: {} });

export const resetPassword = (): Step => ({ step: actionTypes.FORGOT_PASSWORD, options: {} });

/** Takes the step only while the condition holds. */
export const when = (condition: Test, step: Step): Step => ({ ...step, condition });
