/*
 * Gathers the catalogue screens into one flat list. `tagSearches` is an array of screens and is
 * therefore spread.
 */
import { category, category2 } from './category';
import { newCollection, specialCollection } from './collections';
import { categoryPage, categoryProductList, shopCategoryPage, subcategoryPage } from './listings';
import { tagSearches } from './productTags';

export const screens = [
  category,
  category2,
  categoryPage,
  categoryProductList,
  shopCategoryPage,
  subcategoryPage,
  ...tagSearches,
  newCollection,
  specialCollection,
];
