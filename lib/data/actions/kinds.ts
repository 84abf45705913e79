import { actionTypes } from '../../platformConstants';
import type { Action, ActionGroup, ActionType } from '../../types';

export type Group = Pick<ActionGroup, 'actions'>;

const WRITING = new Set<ActionType>([
  actionTypes.CREATE_OBJECT,
  actionTypes.UPDATE_OBJECT,
  actionTypes.DELETE_OBJECT,
  actionTypes.CREATE_ASSOCIATION,
  actionTypes.DELETE_ASSOCIATION,
  actionTypes.AUTHENTICATE,
  actionTypes.SIGNUP,
  actionTypes.CALL_API,
  actionTypes.CUSTOM,
]);

const CHANGING = new Set<ActionType>([...WRITING, actionTypes.LOGOUT, actionTypes.SET_INPUT_VALUE]);

/** Actions after which the inputs that they have read are empty. */
const CONSUMING = new Set<ActionType>([
  actionTypes.CREATE_OBJECT,
  actionTypes.AUTHENTICATE,
  actionTypes.SIGNUP,
]);

const SIGNING = new Set<ActionType>([
  actionTypes.AUTHENTICATE,
  actionTypes.AUTHENTICATE_API,
  actionTypes.AUTHENTICATE_EXTERNAL,
  actionTypes.SIGNUP,
  actionTypes.SIGNUP_API,
  actionTypes.SIGNUP_EXTERNAL,
  actionTypes.LOGOUT,
]);

/** Whether an action signs somebody in or out. */
export const isSigning = ({ actionType }: Action): boolean => SIGNING.has(actionType);

/** Whether an action writes at a service. */
export const isWriting = ({ actionType }: Action): boolean => WRITING.has(actionType);

export const isConsuming = ({ actionType }: Action): boolean => CONSUMING.has(actionType);

/** Whether a group may change what a screen shows. */
export const hasDataAction = ({ actions }: Group): boolean =>
  actions.some(({ actionType }) => CHANGING.has(actionType));

/** Whether a group may lead to another screen. */
export const hasLink = ({ actions }: Group): boolean =>
  actions.some(({ actionType }) => actionType === actionTypes.NAVIGATE);
