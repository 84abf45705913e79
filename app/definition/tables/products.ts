/*
 * Declares the tables of the main shop as data: `product` in the centre, around it colours,
 * pictures, sizes, tags, categories, brands, reviews and wishlists. A relation is named by its id,
 * not by its label, and where both ends are declared they carry the same id: `hasMany` faces
 * `belongsTo`, and `manyToMany` faces `manyToManyReverse`. Such a pair has to change together, or
 * its two fields no longer name one relation. The other table is given as a string, so tables can
 * point at each other whatever the order of declaration, and at tables such as `users` without an
 * import.
 */
import {
  belongsTo,
  boolean,
  defineTable,
  hasMany,
  image,
  manyToMany,
  manyToManyReverse,
  number,
  text,
} from './defineTable';

/** What the shop sells. */
export const product = defineTable('product', {
  name: text('c_bkqyon264sgizu0hp1dx1jp85', 'Name'),
  description: text('c_8b5rls63ks64x1yjcve7xjs80', 'Description'),
  price: number('c_3k9c7ueaz5iknyjin6nzyzy2a', 'Price'),
  image: image('c_dlnn7r1mqipg0edm6b5v34mtq', 'Image'),
  categories: manyToMany('c_ajev86699or5ne0of54pi78hg', 'Categories', 'categories'),
  rating: number('c_df54sp3wuqzevtdmrjh33z015', 'Rating'),
  reviews: hasMany('c_0zs9hwsmgcc97flw21f0bj77x', 'Reviews', 'review'),
  forumPosts: manyToManyReverse('c_5sbf8rqi6u8sxeryuumqvbifa', 'Forum Posts', 'forumPost'),
  lines: hasMany('c_6krwao20fhf19t2u4hxo56o4t', 'Order Items', 'orderItems'),
  postsLinked1: manyToManyReverse('c_971ofqa6yxg11wvuper4x2wz5', 'Posts', 'post'),
  images: hasMany('c_cypksp9dw575y3rvsb80sity9', 'Product Images', 'productImages'),
  colors: manyToManyReverse('c_233vztalxc0zco1aimr43ibw1', 'Product Colors', 'productColors'),
  sizes: manyToMany('c_38rdo9odnaxxeeeyk2gt6actg', 'Sizes', 'sizes'),
  favoriteOf: manyToManyReverse('c_3nlk0mosuhozd5av33ujrbfqh', 'Users Favorite', 'users'),
  alreadyBought: boolean('c_06g6utv3lswut9m9n668vx920', 'Already Bought?'),
  recentlySeen: boolean('c_ejadw5rjsrd6oq9vx3a569a3a', 'Recently Seen?'),
  hasSize: boolean('c_2btoa1lxzqssmokeb978zkp6m', 'Has Size?'),
  hasColor: boolean('c_a947mcn8s2zsxsxf2ro59i0pa', 'Has Color?'),
  orders: manyToManyReverse('c_7ow0ulihtphn9ut772gwrbb5u', 'Orders', 'order'),
  addedToOrder: boolean('c_269e578717866dzk4l8cgztn0', 'Added to Order'),
  likedBy: manyToMany('c_0iksrk5p8afgmx4003lloqvpd', 'Users likes', 'users'),
  inCartOf: manyToMany('c_32qb69q4jlzkdhy4sblzksfl3', 'Users Cart', 'users'),
  quantity: number('c_esxvkzmjxn6j7odqc8bttmzox', 'Product Quantity'),
  weight: number('c_8p17muy9pus92c46vx06ls2tx', 'Weight lb'),
  seenBy: manyToManyReverse('c_701z702wayok54jrd1yw16pge', 'Recently Seen User', 'users'),
  postsLinked2: manyToManyReverse('c_3c4w5c321n6rs6r0guj0mj42g', 'Posts', 'post'),
  postsLinked3: manyToManyReverse('c_89oq42fze2xaex0xggasafgl5', 'Posts', 'post'),
  postsLinked4: manyToManyReverse('c_6vuxaw1pxf72ijubwzg3w6vm1', 'Posts', 'post'),
  suggestedProducts: manyToMany('c_0bty9rlmksgmzygpn3461af0h', 'Suggested Products', 'product'),
  tags: manyToManyReverse('c_56fp5jzsrws2v52gfgquofwyu', 'Product Tags', 'productTags'),
  tagText: text('c_earulergnr79u13058mgo29bm', 'Product Tags'),
  subcategories: manyToManyReverse('c_7m30xaom4wvpwii89g99cluyc', 'Subcategories', 'subcategories'),
  colorCount: number('c_d1ghzclkqa38s8abobpj9iv9h', 'Number of colors'),
  percentOff: image('c_c84mv2x7rax7o05fbkzaa6fl6', 'Percent Off'),
  ratingCount: number('c_b4brqgvsswj30wyr9vsnoa9ir', 'Number of Ratings'),
  brand: belongsTo('c_2c01hnmrmw3gfvuivrm5n0ubm', 'Brand', 'brands'),
  inventory: number('c_4iujaj9zocdadotugi6fxqao2', 'Inventory'),
  ordersReceived: manyToManyReverse(
    'c_aedupdo9bz6m750tg3kld1aug',
    'Order Receiveds',
    'orderReceived',
  ),
  colorList: image('c_6gsnhdye60uq0q05xx4nscgeo', 'Color List'),
  colorCountText: text('c_abij27ewv8hxnxq41tgf2btcy', 'Number of Colors'),
  specialCollectionId: number('c_bkkulv7xhba8g98mb78uo7xkb', 'Special Collection ID'),
  markdownPrice: number('c_3ydxfv8fovny1gix5sghc6o2r', 'Price Markdown'),
  displayPrice: number('c_89vfqaf2r7qvrpagjuuhdf74q', 'Display Price'),
});

/**
 * A colour can belong to several products, and a product can have several colours; `products`
 * shares its id with `product.colors`. The fields `colorCount`, `colorCountText` and `hasColor` on
 * the product are plain columns, and nothing in these definitions derives them from this relation.
 */
export const productColors = defineTable('productColors', {
  name: text('c_4c6w9d7qcx8sgzyxagx42jr2a', 'Name'),
  products: manyToMany('c_233vztalxc0zco1aimr43ibw1', 'Products', 'product'),
  images: hasMany('c_7ve9r15jw7edmvjg1nt3ykksk', 'Product Images', 'productImages'),
  icon: image('c_9fdigp18gsujbgis9lm8u6iep', 'Icon'),
  lines: hasMany('c_4f10jao112oo4ci60d8b6sq0s', 'Order Items', 'orderItems'),
});

/**
 * One picture with at most one product and one colour. The two links are independent: `product`
 * puts it into `product.images`, and `color` puts it into `productColors.images`. A picture of a
 * shirt in red needs both set; with only `product` set it is missing from the colour's list.
 */
export const productImages = defineTable('productImages', {
  image: image('c_7o6l8sy3jsealebi1e3ufgmhf', 'Image'),
  color: belongsTo('c_7ve9r15jw7edmvjg1nt3ykksk', 'Product Color', 'productColors'),
  product: belongsTo('c_cypksp9dw575y3rvsb80sity9', 'Product', 'product'),
});

/**
 * The text and the number of a size are separate columns, and neither is computed from the other
 * here. `products` is the far end of `product.sizes`, so linking a size to a product shows on both
 * sides.
 */
export const sizes = defineTable('sizes', {
  size: text('c_b8nxawqfc6nonp0ksvghk49rp', 'Size'),
  numeralSize: number('c_2h8rx0cnciu3oq9ubmi5194ks', 'Numeral Size'),
  products: manyToManyReverse('c_38rdo9odnaxxeeeyk2gt6actg', 'Products', 'product'),
  lines: hasMany('c_cu2q1gz1zroiq2b31t9ukap09', 'Order Items', 'orderItems'),
  orders: hasMany('c_aqhhrymtrwb8xzmi04l291g7u', 'Orders', 'order'),
});

/**
 * Tags that are records, linked through `product.tags`. The product also has `tagText`, a text
 * column with the same label, which this relation does not touch; only the id tells the two apart.
 */
export const productTags = defineTable('productTags', {
  tag: text('c_aw072ai4pni4ibv548a99ksrt', 'Tags'),
  sortNumber: number('c_55ey9gyq9n4kysriv4o6ysliu', 'Sort Number'),
  products: manyToMany('c_56fp5jzsrws2v52gfgquofwyu', 'Products', 'product'),
});

/**
 * The reverse end of `product.categories`. A product may stand in several categories, so adding up
 * the products of each category can count one twice.
 */
export const categories = defineTable('categories', {
  name: text('c_1p5dfwbxa9vcx2q4l67q5hrvd', 'Name'),
  image: image('c_bme7ndsshk29aqbr0jxsx45u5', 'Category Image'),
  sortNumber: number('c_2yhgmjo66w2mfrnfgx6job1i2', 'Sort Number'),
  products: manyToManyReverse('c_ajev86699or5ne0of54pi78hg', 'Products', 'product'),
});

/**
 * `categoryTitle` is text and not a link to `categories`, so renaming a category leaves the old
 * title here. Products are linked to a subcategory directly, apart from their links to categories.
 */
export const subcategories = defineTable('subcategories', {
  name: text('c_egqhsun5hnpt29jdya7v22aw5', 'Name'),
  categoryTitle: text('c_abqh2zf9244l2zo3jw8b39j0z', 'Category Title'),
  image: image('c_509m2xcf4hbxo00x14yz9auck', 'Subcategory Image'),
  products: manyToMany('c_7m30xaom4wvpwii89g99cluyc', 'Products', 'product'),
});

/**
 * A product has one brand at most, unlike its categories: `products` is the list side of
 * `product.brand`.
 */
export const brands = defineTable('brands', {
  name: text('c_f478mtj88yllucqhd15u7to7z', 'Brand Name'),
  products: hasMany('c_2c01hnmrmw3gfvuivrm5n0ubm', 'Products', 'product'),
});

/**
 * Belongs to one product, one author and one order item. `rating` is the score of this review
 * alone; `rating` and `ratingCount` on the product are number columns of their own, and no
 * definition here ties them to the list of reviews.
 */
export const review = defineTable('review', {
  content: text('c_85ilt8sjm04decr0ezb7l5eeu', 'Content'),
  rating: number('c_ba7cok4r1yr2ygnhv61c57d3w', 'Rating'),
  title: text('c_1j4dkxjfgapgxcfe9l5me8to2', 'Title'),
  image: image('c_3b24877n12rxc2ahj806pg8wk', 'Image'),
  product: belongsTo('c_0zs9hwsmgcc97flw21f0bj77x', 'Product', 'product'),
  author: belongsTo('c_1okax70tx41uviefltgcfse1y', 'User', 'users'),
  line: belongsTo('c_f5180f526b9141fa941e97f133598fab', 'Order Item', 'orderItems'),
});

/** Only the link to the owner is in use; the products of a list know nothing of it. */
export const wishlists = defineTable('wishlists', {
  owner: belongsTo('c_2vt17el5goic7exw5vh8cth1u', 'User', 'users'),
  products: hasMany('c_eem0ecp59e8o69fxwyhbbm3fq', 'Products', 'product'),
});
