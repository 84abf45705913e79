import { cartTab } from './cartTab';
import { pickOptions } from './pickOptions';

export const screens = [cartTab, pickOptions];
