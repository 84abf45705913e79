/*
 * Gathers the screens of this folder into a single array, so that they can be taken together
 * through one import.
 */
import { discover } from './discover';
import { home, home3 } from './home';
import { home2 } from './home2';
import { myAccount } from './myAccount';
import { productSearch, search, search3 } from './searches';
import { searchResults } from './searchResults';
import { shopHome } from './shopHome';

/**
 * These ten entries are the same ten screens that `folders.home` lists in the ids, though in
 * another order.
 */
export const screens = [
  home,
  home2,
  home3,
  shopHome,
  search,
  search3,
  productSearch,
  searchResults,
  discover,
  myAccount,
];
