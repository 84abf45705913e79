/*
 * Gathers the shop's screens into one flat array; productPages is spread because it is itself an
 * array of screens.
 */
import { category } from './category';
import { categoryPage } from './categoryPage';
import { home } from './home';
import { productDescription } from './productDescription';
import { productPages } from './productPage';
import { search } from './search';
import { zoomIn } from './zoomIn';

export const shopScreens = [
  home,
  search,
  category,
  categoryPage,
  ...productPages,
  productDescription,
  zoomIn,
];
