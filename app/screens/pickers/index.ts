/*
 * Gathers the picker and cart screens into one flat list for the folder's loader. Files that make
 * several screens export arrays, which are spread here.
 */
import { addedToCart } from './addedToCart';
import { cartTab } from './cartTab';
import { lineViews } from './lineViews';
import { optionData } from './optionData';
import { optionPickers, pickOptions, pickOptions2 } from './pickOptions';
import { pickerPages } from './productOptions';
import { storeCart } from './storeCart';
import { suggestingCarts } from './suggestingCarts';

export const screens = [
  pickOptions,
  pickOptions2,
  ...optionPickers,
  ...pickerPages,
  addedToCart,
  optionData,
  cartTab,
  ...lineViews,
  ...suggestingCarts,
  storeCart,
];
