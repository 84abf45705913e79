import { actionTypes } from '../../platformConstants';
import type { ActionType } from '../../types';
import type { Runner } from './ActionRun';
import { callAPI, executeAPICustomAction, signInByAPI, signUpByAPI } from './callAPI';
import { createRecord } from './createRecords';
import {
  askForPushMessages,
  findLocation,
  sendPushMessage,
  setInputValue,
  shareValue,
} from './deviceActions';
import { linkRecords, unlinkRecords } from './linkRecords';
import { openAddress, openForgotPassword, openScreen } from './openScreens';
import { executeSignup, signIn, signInExternally, signOut, signUpExternally } from './signIn';
import { deleteRecord, updateRecord } from './writeRecords';

/** What carries out each kind of action. */
export const runners: { [T in ActionType]: Runner<T> } = {
  [actionTypes.CREATE_OBJECT]: createRecord,
  [actionTypes.UPDATE_OBJECT]: updateRecord,
  [actionTypes.DELETE_OBJECT]: deleteRecord,
  [actionTypes.CREATE_ASSOCIATION]: linkRecords,
  [actionTypes.DELETE_ASSOCIATION]: unlinkRecords,
  [actionTypes.NAVIGATE]: openScreen,
  [actionTypes.EXTERNAL_LINK]: openAddress,
  [actionTypes.AUTHENTICATE]: signIn,
  [actionTypes.SIGNUP]: executeSignup,
  [actionTypes.LOGOUT]: signOut,
  [actionTypes.FORGOT_PASSWORD]: openForgotPassword,
  [actionTypes.AUTHENTICATE_EXTERNAL]: signInExternally,
  [actionTypes.SIGNUP_EXTERNAL]: signUpExternally,
  [actionTypes.AUTHENTICATE_API]: signInByAPI,
  [actionTypes.SIGNUP_API]: signUpByAPI,
  [actionTypes.SHARE]: shareValue,
  [actionTypes.SET_INPUT_VALUE]: setInputValue,
  [actionTypes.PUSH_NOTIFICATION]: sendPushMessage,
  [actionTypes.NOTIFICATION_PERMISSION]: askForPushMessages,
  [actionTypes.CALL_API]: callAPI,
  [actionTypes.CUSTOM]: executeAPICustomAction,
  [actionTypes.LOCATION_PERMISSION]: findLocation,
};
