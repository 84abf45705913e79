import { cartTab } from './cartTab';
import { pickOptions } from './pickOptions';

export const cartScreens = [pickOptions, cartTab];
