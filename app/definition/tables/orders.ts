/*
 * Describes the path of a purchase: cart lines, the order that collects them, its delivery
 * details, its checkouts and its coupons. A line copies name, image and price as values of its own
 * beside the link to the product, and keeps color and size both as text and as a link, so neither
 * form follows the other by itself. Several links between the same two tables exist side by side
 * and are told apart by field id alone, such as `order` and `formerOrder` on a line.
 */
import {
  belongsTo,
  boolean,
  date,
  defineTable,
  hasMany,
  image,
  manyToMany,
  manyToManyReverse,
  number,
  text,
} from './defineTable';

/** A line of a cart, later of an order: what was picked, and what it costs. */
export const orderItems = defineTable('orderItems', {
  name: text('c_dysc1rm67aqe7kxigt1shedl7', 'Name'),
  image: image('c_9lc8db39d3zrvrlcchfwhntcs', 'Image'),
  price: number('c_39khyltcvq7qfsaiuw6raic4c', 'Price'),
  quantity: number('c_04ss2zped3p8kd06uyzvlb5p8', 'Item Quantity'),
  colorName: text('c_4w8g4qkwkyelmiwacgabf2gz6', 'Color'),
  color: belongsTo('c_4f10jao112oo4ci60d8b6sq0s', 'Product Color', 'productColors'),
  sizeName: text('c_0t1jsz73tr013lthc46p6gocz', 'Size'),
  size: belongsTo('c_cu2q1gz1zroiq2b31t9ukap09', 'Size Option', 'sizes'),
  amount: number('c_5a7t11cwtb59v7x5sdboa5ug3', 'Sum'),
  itemAmount: number('c_478q3yxgnbssozaklkrrzgkcc', 'Line Total'),
  ordered: boolean('c_1ue4nwa2eyh3ui6uolhn78si6', 'Ordered?'),
  hasCoupon: boolean('c_97nnb8zkay497brgaxcccpdyd', 'Discount Applied?'),
  coupon: belongsTo('c_jucqf0fs6r2gaqdcrma28yaud', 'Coupon', 'coupon', {
    requiresValidation: true,
  }),
  product: belongsTo('c_6krwao20fhf19t2u4hxo56o4t', 'Product', 'product'),
  user: belongsTo('c_1qxwpglml8f8gm8gxtorirp9u', 'User', 'users'),
  order: belongsTo('c_59bvu6clm0c1mby00rsimlntl', 'Order', 'order'),
  reviewedBy: belongsTo('c_0cpwrbm0wdifrrl8t7x6qqbme', 'Reviewed By', 'users'),
  reviews: hasMany('c_f5180f526b9141fa941e97f133598fab', 'Reviews', 'review'),
  formerOrder: belongsTo('c_2x07annipvqhgy2hu98jwq66e', 'Former Order', 'order'),
  flag1: boolean('c_2ebc2856wq0hhx2wnyu8pduf0', 'Item Flag 1'),
  flag2: boolean('c_a6mlkzhdepe9w75z5kvudh5sm', 'Item Flag 2'),
});

/**
 * `lines` pairs with `orderItems.order` and `formerLines` with `orderItems.formerOrder`, so moving
 * a line between them means writing two different fields. `coupons` pairs with `coupon.order`,
 * while `coupon` is a link of its own that can be followed from the order only. `orderId` is a
 * number and comes first, which makes it the primary field; `number` is a text despite its name.
 */
export const order = defineTable('order', {
  orderId: number('c_cuy0lnscgzvna162k2wtdokoc', 'Order ID'),
  number: text('c_2tgvjlpktkzlwnmmjiw7dh8i0', 'Order Number'),
  time: date('c_1grcnq7x959qdk02rc1iaafhl', 'Order Time'),
  total: number('c_7iz4fknsm4tddulook7g4lgji', 'Total Price'),
  buyer: belongsTo('c_15ylhm1d1t5zwv7lwmdh3ggdm', 'Buyer', 'users'),
  orderedBy: belongsTo('c_b66j54dh2qtxxdh7y2jwqpv0p', 'Ordered By', 'users'),
  lines: hasMany('c_59bvu6clm0c1mby00rsimlntl', 'Order Items', 'orderItems'),
  information: belongsTo('c_3yby2anngbljofyccfq4prk8u', 'Order Information', 'orderInformation'),
  addressAdded: boolean('c_1g6z65au0u4b61bohcf1u3knv', 'Shipping Address Added'),
  couponApplied: boolean('c_9rs7te7kz3yzu9otp53ygtrq2', 'Coupon Applied?'),
  coupon: belongsTo('c_yjrjttezgk33rg24sdelsifiw', 'Coupon', 'coupon'),
  completed: boolean('c_2cq3xjh38nc7ehlwo2qsoui9d', 'Completed?', { requiresValidation: true }),
  amount: number('c_00gj18kmtkof6m8q2novcel0w', 'Order Amount'),
  size: belongsTo('c_aqhhrymtrwb8xzmi04l291g7u', 'Size', 'sizes'),
  color: belongsTo('c_cisb2c91vawmqenb6kdtg4rk2', 'Product Color', 'productColors'),
  checkouts: hasMany('c_1o5y8eznvjqyt1kh1ercpbd4v', 'Checkouts', 'checkouts'),
  coupons: hasMany('c_2j5n1ayaqmmhdk1nzo3i8mmm6', 'Coupons', 'coupon'),
  formerLines: hasMany('c_2x07annipvqhgy2hu98jwq66e', 'Former Order Items', 'orderItems'),
  products: hasMany('c_0ob9czyrth2bupiginxydlyya', 'Products', 'product'),
  linkedProducts: manyToMany('c_7ow0ulihtphn9ut772gwrbb5u', 'Linked Products', 'product'),
});

/** Where an order goes, and who receives it. */
export const orderInformation = defineTable('orderInformation', {
  firstName: text('c_3h2wbixibb5g0oauk74tnd85a', 'First Name'),
  lastName: text('c_czf9kflwrk26mxdm15fhyjxvh', 'Last Name'),
  phoneNumber: number('c_ax2jnc3qf1m3q4609g5tl4ds8', 'Phone Number'),
  addressLine1: text('c_6u6vqxzuqemz77w2cdd7h3yq8', 'Address Line 1'),
  addressLine2: text('c_5jgdvruxh3ka83ichrdtj4knh', 'Address Line 2'),
  state: text('c_24lwg8c7idtzp7psyc4dox6z2', 'State/Province'),
  city: text('c_12h6n5jiv2y02bkca07qt2bk1', 'City'),
  postcode: text('c_5jn5ooyayzwcckxdjcyo0t2a7', 'Post/Zip Code'),
  contactEmail: text('c_ar96x92g1q3ia5sqxzc5mvjot', 'Contact Email'),
  orders: hasMany('c_3yby2anngbljofyccfq4prk8u', 'Orders', 'order'),
  countryName: text('c_1kq5ds0dox98gt272mxgb0ujv', 'Country'),
  standardShipping: boolean('c_49ij7075kkw5p79ru291w2089', 'Standard Shipping'),
  shippingMethod: belongsTo('c_0fo5h03dz9u9md73wxk4nsyzi', 'Shipping Method', 'shippingMethods'),
  country: belongsTo('c_0qj5l6v1lguwt3jnypfkauc31', 'Country', 'countries'),
  user: belongsTo('c_157dpdt7e5voba9xufcia9se1', 'User', 'users'),
});

/**
 * `orderInformation` is the hasMany end of `orderInformation.country`. The delivery details also
 * hold `countryName` as text, which does not change when a country is renamed here.
 */
export const countries = defineTable('countries', {
  name: text('c_8831vdpnoxh1izx52i1g8oba4', 'Name'),
  orderInformation: hasMany('c_0qj5l6v1lguwt3jnypfkauc31', 'Order Information', 'orderInformation'),
});

/**
 * The only own field is the link back to the delivery details, so it is stored as primary and a
 * method has no name field to show.
 */
export const shippingMethods = defineTable('shippingMethods', {
  orderInformation: hasMany('c_0fo5h03dz9u9md73wxk4nsyzi', 'Order Information', 'orderInformation'),
});

/**
 * An order can have several checkouts, but a checkout leads to one order. `total` and `amount` are
 * two independent numbers, here as in the order, so code that writes one must decide about the
 * other.
 */
export const checkouts = defineTable('checkouts', {
  total: number('c_5rkhh8ejoibekzk550whnoplt', 'Total'),
  amount: number('c_946uu6bqptna92h9r1xcs0bgi', 'Amount'),
  order: belongsTo('c_1o5y8eznvjqyt1kh1ercpbd4v', 'Order', 'order'),
  user: belongsTo('c_46aufxr70kxhk2g3bi4rpazcm', 'User', 'users'),
});

/**
 * Holds nothing but products: no field leads to an order or a user. Its link has another id than
 * `order.linkedProducts`, so products added to one do not appear in the other.
 */
export const orderReceived = defineTable('orderReceived', {
  products: manyToMany('c_aedupdo9bz6m750tg3kld1aug', 'Products', 'product'),
});

/**
 * `usedBy` and `holders` both lead to users but under different ids, so adding a user to one
 * leaves the other as it was. The same goes for `used`, `usedAndPaid` and `status`, which nothing
 * here keeps in step. `factor` is a number, whereas `percentOff` is a text and has to be parsed
 * before it can be used in a calculation.
 */
export const coupon = defineTable('coupon', {
  name: text('c_4hhstqu0vth7u2rgvxrh6mdju', 'Name'),
  code: number('c_cb7bwc8465f0m14q6oyuafm2f', 'Coupon Code'),
  order: belongsTo('c_2j5n1ayaqmmhdk1nzo3i8mmm6', 'Order', 'order'),
  usedBy: manyToManyReverse('c_4xmm7vd69bb2834g9yfwilz74', 'Users Whom Have Used', 'users'),
  factor: number('c_1ik94bs9d7tzmcj66nszqumsw', 'Discount amount'),
  percentOff: text('c_dfwi2bvfjy2jqwbksf0pcd64c', 'Percent Off'),
  used: boolean('c_e2ns6t72o1g1oln0gmik8n5ea', 'Coupon Used?'),
  status: text('c_480otst438p7r23iqigsd0m7z', 'Status'),
  usedAndPaid: boolean('c_8l9zwy7r3m6ic92o7bg61215l', 'Coupon Used and Paid?'),
  holders: manyToManyReverse('c_4aif6ncuhsfp74bpx3r9mz5aa', 'Users', 'users'),
  image: image('c_ef6pyl8l29qca9zci8jvcbwfv', 'Coupon Image'),
  squareImage: image('c_0g0c7boclat207vzc3gd7laq4', 'Coupon Image Square'),
});
