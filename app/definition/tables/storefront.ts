/*
 * Declares the picture tables of the home pages and the tables of the simpler shop. In that shop
 * an order and a product meet only in `storeOrderItems`, which belongs to one of each.
 */
import { belongsTo, boolean, defineTable, hasMany, image, number, text } from './defineTable';

/** Banners of the home pages; each list picks its own by their code. */
export const sliderImages = defineTable('sliderImages', {
  code: text('c_55ddwi66e122lbh79n3qcd8xn', 'Code'),
  image: image('c_crba9xue0s003jd445km4jp6e', 'Image'),
});

/**
 * Has no code to pick by, unlike `sliderImages`, and no relation to a category or product.
 */
export const homeChips = defineTable('homeChips', {
  title: text('c_d7ea2c33c7374345b75afe6fa333ff63', 'Title'),
  image: image('c_63a8e04890b5466fa3c2cb4aaa47fe29', 'Image'),
});

/** A second, simpler shop with products, orders and lines of its own. */
export const storeProducts = defineTable('storeProducts', {
  name: text('c_42eb7ea600ef4122927f8b3d379039a5', 'Product Name'),
  description: text('c_f8249f9e65a747e4beacac79f34f34e0', 'Description'),
  price: number('c_140c11e029074093b36fbcb0ba65fce4', 'Price'),
  image: image('c_14e57ca5ce304045842e4e9ebdae9749', 'Image'),
  lines: hasMany('c_d1e69e60a52440c1a8d832839e442259', 'Store Order Items', 'storeOrderItems'),
});

/**
 * Holds no total and no product list; both have to be reached through `lines`.
 */
export const storeOrders = defineTable('storeOrders', {
  closed: boolean('c_8f7fff529c924bd6a4d8945cad542727', 'Closed?'),
  buyer: belongsTo('c_fd175696705445ffa3bf26ca8aecb087', 'User', 'users'),
  lines: hasMany('c_41f513bf0d6f411390db1b4de4566032', 'Store Order Items', 'storeOrderItems'),
});

/**
 * An order of two different products takes two of these records. There is no price column, so a
 * price read through `product` is the current one, not the one at the time of ordering.
 */
export const storeOrderItems = defineTable('storeOrderItems', {
  amount: number('c_0fb00326bccc48f5b206fd3ebbc87b1b', 'Amount'),
  text: text('c_2804630314fe48e9aeef003b901c3c3f', 'Item Text'),
  order: belongsTo('c_41f513bf0d6f411390db1b4de4566032', 'Store Order', 'storeOrders'),
  product: belongsTo('c_d1e69e60a52440c1a8d832839e442259', 'Store Product', 'storeProducts'),
});
