/*
 * Gathers the checkout's screens in one flat array: lists of screens are spread into it, single
 * screens are put in as they are.
 */
import { deliveryDetails } from './deliveryDetails';
import { orderReviews } from './orderReviews';
import { payment3 } from './payment3';
import { privacyPolicy } from './privacyPolicy';
import { shippingAddress } from './shippingAddress';
import { shippingDetails } from './shippingDetails';
import { summaries } from './summaries';

export const screens = [
  shippingAddress,
  ...shippingDetails,
  ...summaries,
  ...orderReviews,
  payment3,
  deliveryDetails,
  privacyPolicy,
];
