/*
 * Gathers the coupon screens into one list; claimed is itself a list, so it is spread among the
 * single screens.
 */
import { claimed } from './claimed';
import { firstPostCoupon, newsletterCoupon } from './claims';
import { applyCoupon, couponPicker, myCoupons, ownedCoupons } from './heldCoupons';
import { allCoupons, couponList, popUp2 } from './offers';

export const screens = [
  allCoupons,
  couponList,
  popUp2,
  newsletterCoupon,
  firstPostCoupon,
  ...claimed,
  ownedCoupons,
  couponPicker,
  myCoupons,
  applyCoupon,
];
