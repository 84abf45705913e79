import { actionTypes } from '../../platformConstants';
import type { Action, ActionGroup, ActionType } from '../../types';

export type Group = Pick<ActionGroup, 'actions'>;

/**
 * What a kind of action does: it writes at a service, and so takes its turn; it makes a record, or
 * deletes one; it signs somebody in or out; it uses up the inputs that it reads, which are empty
 * afterwards.
 */
type Effect = 'writes' | 'makes' | 'signs' | 'usesUp';

const effects: Record<ActionType, readonly Effect[]> = {
  [actionTypes.CREATE_OBJECT]: ['writes', 'makes', 'usesUp'],
  [actionTypes.UPDATE_OBJECT]: ['writes'],
  [actionTypes.DELETE_OBJECT]: ['writes', 'makes'],
  [actionTypes.CREATE_ASSOCIATION]: ['writes'],
  [actionTypes.DELETE_ASSOCIATION]: ['writes'],
  [actionTypes.CALL_API]: ['writes'],
  [actionTypes.CUSTOM]: ['writes'],

  [actionTypes.SIGNUP]: ['writes', 'signs', 'usesUp'],
  [actionTypes.SIGNUP_API]: ['signs'],
  [actionTypes.SIGNUP_EXTERNAL]: ['signs'],
  [actionTypes.AUTHENTICATE]: ['writes', 'signs', 'usesUp'],
  [actionTypes.AUTHENTICATE_API]: ['signs'],
  [actionTypes.AUTHENTICATE_EXTERNAL]: ['signs'],
  [actionTypes.LOGOUT]: ['signs'],

  [actionTypes.SET_INPUT_VALUE]: [],
  [actionTypes.NAVIGATE]: [],
  [actionTypes.EXTERNAL_LINK]: [],
  [actionTypes.FORGOT_PASSWORD]: [],
  [actionTypes.SHARE]: [],
  [actionTypes.PUSH_NOTIFICATION]: [],
  [actionTypes.NOTIFICATION_PERMISSION]: [],
  [actionTypes.LOCATION_PERMISSION]: [],
};

const has =
  (effect: Effect) =>
  ({ actionType }: Action): boolean =>
    // A definition may be newer than the app, and name a kind that is unknown here.
    effects[actionType]?.includes(effect) ?? false;

export const isWriting = has('writes');
export const isMaking = has('makes');
export const isSigning = has('signs');
export const isConsuming = has('usesUp');

/** Whether a group may lead to another screen. */
export const hasLink = ({ actions }: Group): boolean =>
  actions.some(({ actionType }) => actionType === actionTypes.NAVIGATE);
