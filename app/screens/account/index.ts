/*
 * Collects account screens into one list; a screen added to this folder joins it only when it is
 * imported and entered here.
 */
import { deleteAccount } from './deleteAccount';
import { editProfile } from './editProfile';
import { eulaAgreement, eulaAgreement2 } from './eulaAgreement';
import { login, welcomeLogIn } from './logIn';
import { settings } from './settings';
import { signUp } from './signUp';
import { support } from './support';
import { termsOfUse } from './termsOfUse';
import { welcome } from './welcome';
import { welcomeScreen } from './welcomeScreen';

/**
 * Ten modules give twelve entries, because `logIn` and `eulaAgreement` export two each.
 */
export const screens = [
  welcomeScreen,
  welcome,
  signUp,
  welcomeLogIn,
  login,
  eulaAgreement,
  eulaAgreement2,
  settings,
  editProfile,
  deleteAccount,
  support,
  termsOfUse,
];
