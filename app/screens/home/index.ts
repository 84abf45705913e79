import { home } from './home';
import { myAccount } from './myAccount';
import { search } from './search';

export const screens = [home, myAccount, search];
