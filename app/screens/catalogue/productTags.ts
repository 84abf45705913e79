/*
 * Builds search pages that start from the tag in the route and match it against the tag text of
 * the products. The first page also offers tag chips, and tapping one opens `productTags2`, which
 * has the results without chips.
 */
import { go } from '../../builder/actions';
import { includes } from '../../builder/conditions';
import { all } from '../../builder/lists';
import { around, stack, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { route } from '../../builder/values';
import { product, productTags } from '../../definition/tables/products';
import type { ScreenKey } from '../ids';
import { likesIcon, productGrid, type Caption } from '../shared/products';
import { nothingFound, searchRow, searchText, tagChips } from '../shared/search';

/**
 * Used for both the grid and `nothingFound`, so the notice and the results rest on the same test.
 */
const where = includes(product.tagText, searchText);

const matches = (caption: Caption): Part =>
  around('results', [
    productGrid('matches', {
      products: all(product, { where, paged: true }),
      onPress: go('tagProductPage'),
      caption,
    }),
    nothingFound(where),
  ]);

/**
 * The search row comes first and the given parts follow. With no parts, as for `productTags3`, the
 * page has just the search row.
 */
const tagSearch = (key: ScreenKey, ...parts: Part[]) =>
  screen(key, {
    body: stack(24, 12, [searchRow(likesIcon('modal'), route(productTags.tag)), ...parts]),
  });

/** Searches that begin with the tag that was tapped. */
export const tagSearches = [
  tagSearch('productTags', tagChips(go('productTags2')), matches('priceFirst')),
  tagSearch('productTags2', matches('nameFirst')),
  tagSearch('productTags2Copy', matches('nameFirst')),
  tagSearch('productTags3'),
];
