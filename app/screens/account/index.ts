import { editProfile } from './editProfile';
import { eulaAgreement, eulaAgreement2 } from './eulaAgreement';
import { settings } from './settings';
import { signUp } from './signUp';
import { termsOfUse } from './termsOfUse';
import { welcome } from './welcome';
import { welcomeLogIn } from './welcomeLogIn';
import { welcomeScreen } from './welcomeScreen';

export const screens = [
  welcomeScreen,
  welcome,
  signUp,
  welcomeLogIn,
  eulaAgreement,
  eulaAgreement2,
  settings,
  editProfile,
  termsOfUse,
];
