/*
 * Gathers the product screens into one list. The product pages arrive as a list themselves and are
 * therefore spread, while the others are single entries; a new screen has to be added here to be
 * included.
 */
import { addItemsToOrder, suggestedItems } from './beforeCheckout';
import { likedProducts } from './likedProducts';
import { productDescription } from './productDescription';
import { productGrid } from './productGrid';
import { productPages } from './productPage';
import { reviewPage } from './reviews';
import { storeProductDetail } from './storeProductDetail';
import { writeReview } from './writeReview';
import { zoomIn } from './zoomIn';

export const screens = [
  ...productPages,
  productDescription,
  zoomIn,
  reviewPage,
  writeReview,
  suggestedItems,
  addItemsToOrder,
  likedProducts,
  productGrid,
  storeProductDetail,
];
