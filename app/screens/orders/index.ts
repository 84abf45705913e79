/*
 * Gathers the order screens into one flat list, which the folder's loader searches by key; a
 * screen left out of it cannot be opened.
 */
import { myOrders } from './myOrders';
import { orderConfirmations } from './orderConfirmations';
import { orderDetails } from './orderDetails';
import { orderItems } from './orderItems';
import { orderReceipt } from './orderReceipt';
import { returnDetails } from './returnDetails';
import { thankYouPages } from './thankYouPages';

export const screens = [
  ...orderConfirmations,
  ...thankYouPages,
  myOrders,
  orderReceipt,
  orderDetails,
  orderItems,
  returnDetails,
];
