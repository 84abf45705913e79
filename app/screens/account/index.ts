import { welcome } from './welcome';
import { welcomeScreen } from './welcomeScreen';

export const accountScreens = [welcomeScreen, welcome];
