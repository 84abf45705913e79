import { editProfile } from './editProfile';
import { eulaAgreement, eulaAgreement2 } from './eulaAgreement';
import { myAccount } from './myAccount';
import { settings } from './settings';
import { signUp } from './signUp';
import { termsOfUse } from './termsOfUse';
import { welcome } from './welcome';
import { welcomeLogIn } from './welcomeLogIn';
import { welcomeScreen } from './welcomeScreen';

export const accountScreens = [
  welcomeScreen,
  welcome,
  signUp,
  welcomeLogIn,
  eulaAgreement,
  eulaAgreement2,
  myAccount,
  settings,
  editProfile,
  termsOfUse,
];
