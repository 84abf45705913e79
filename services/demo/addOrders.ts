/*
 * Builds the past of one demo buyer: coupons, an address, four orders, a filled cart, likes and an
 * order in the second shop. Rows are tied together by the ids that add returns, and prices and
 * names are read back with getValue, so the products, their colors and sizes and the rows of
 * addStorefront have to be in the collector beforehand. Order and cart lines both come from
 * addLine, and an order's total is summed from its lines. The returned map has the form that
 * addReviews takes to tie reviews to lines.
 */
import { tables } from '../../app/definition/tables';
import { DAYS, getTimeAgo, HOURS, type Chooser } from './createChooser';
import type { Collector } from './createCollector';
import { demoAccounts } from './people';

const { coupon, order, orderInformation, orderItems, product, productColors, sizes, users } =
  tables;

/** Code and name of a coupon, and what it takes off. */
const coupons: [
  code: number,
  name: string,
  percent: number,
  color: 'Mustard' | 'Lilac' | 'Sage',
][] = [
  [36150486613, 'WELCOME15', 15, 'Mustard'],
  [730047713004, 'FIRSTPOST10', 10, 'Lilac'],
  [48112073355, 'SPRING20', 20, 'Sage'],
  [90557310264, 'FRIENDS5', 5, 'Mustard'],
];

/** What fits the demo account. */
const ownSizes = ['S', '38', 'One size'];

/**
 * Factors and sums leave long fractions, so amounts are cut to two decimals: 19.99 at 5% off is
 * 18.9905 and becomes 18.99.
 */
const toCents = (price: number) => Math.round(price * 100) / 100;

/**
 * Coupons, and what the demo account has bought, liked and put into its cart. Gives the lines of what
 * has been delivered, by their products.
 */
export function addOrders(
  { add, change, getLinked, getPicture, getValue, link }: Collector,
  { between, pick, pickSome }: Chooser,
  buyer: number,
  products: number[],
): Map<number, number> {
  const couponIds = coupons.map(([code, name, percent, color]) =>
    add(coupon, {
      code,
      name,
      factor: (100 - percent) / 100,
      percentOff: `${percent}% OFF`,
      status: 'Active',
      image: getPicture('coupon', color, percent),
      squareImage: getPicture('stamp', color, percent),
    }),
  );
  // A fixed id, not one taken from couponIds. It stands for the last coupon, 5% off, as long as
  // ids count from 1 and the table was empty before; reordering the list changes which discount
  // the second order gets.
  const usedCoupon = 4;
  link(users.coupons, buyer, couponIds.slice(2));
  link(users.usedCoupons, buyer, [usedCoupon]);

  const address = {
    firstName: 'Mia',
    lastName: 'Laurent',
    phoneNumber: '33472001122',
    addressLine1: '12 Rue des Teinturiers',
    city: 'Lyon',
    state: 'Rhône',
    postcode: '69002',
    contactEmail: demoAccounts.shopper,
  };
  // phoneNumber has to follow the spread to replace the full number, because the user row keeps
  // the prefix 33 in areaCode. The order information below keeps the number with its prefix.
  change(users, buyer, {
    ...address,
    areaCode: '33',
    phoneNumber: '472001122',
    country: 'France',
    hasShippingAddress: true,
  });
  const information = add(orderInformation, {
    ...address,
    countryName: 'France',
    standardShipping: true,
    user: buyer,
  });

  /** A line with a colour and a size of the product, reduced by the coupon if there is one. */
  function addLine(
    productId: number,
    createdAt: string,
    orderId?: number,
    couponId?: number,
  ): number {
    const price = Number(getValue(product, productId, 'price'));
    const factor = couponId ? Number(getValue(coupon, couponId, 'factor')) : 1;
    const amount = toCents(price * factor);
    const [color = 0] = getLinked(product.colors, productId);
    // Takes the first linked size that fits, such as S for clothes or 38 for shoes. Without a
    // match, size and sizeName both stay undefined.
    const size = getLinked(product.sizes, productId).find((id) =>
      ownSizes.includes(String(getValue(sizes, id, 'size'))),
    );
    return add(orderItems, {
      name: getValue(product, productId, 'name'),
      image: getValue(product, productId, 'image'),
      price,
      quantity: 1,
      amount,
      itemAmount: amount,
      coupon: couponId,
      hasCoupon: couponId !== undefined,
      ordered: false,
      color,
      colorName: getValue(productColors, color, 'name'),
      size,
      sizeName: size && getValue(sizes, size, 'size'),
      product: productId,
      user: buyer,
      order: orderId,
      createdAt,
    });
  }

  // Orders are made from the oldest to the newest and set overwrites, so a product bought twice
  // keeps its latest delivered line.
  const delivered = new Map<number, number>();
  for (const age of [64, 31, 12, 3]) {
    const time = getTimeAgo(age * DAYS + between(0, 10 * HOURS));
    // The order comes before its lines because they need its id. Its total is only known
    // afterwards and is filled in by change.
    const id = add(order, {
      buyer,
      orderedBy: buyer,
      information,
      addressAdded: true,
      completed: true,
      time,
      createdAt: time,
    });
    const bought = pickSome(products, between(1, 3));
    // Only the first line of order 2 is reduced, which relies on the order ids starting at 1.
    const lines = bought.map((productId, index) =>
      addLine(productId, time, id, id === 2 && index === 0 ? usedCoupon : undefined),
    );
    const total = toCents(
      lines.reduce((sum, line) => sum + Number(getValue(orderItems, line, 'amount')), 0),
    );
    change(order, id, { orderId: id, number: String(id), total });
    add(tables.checkouts, { total, amount: lines.length, order: id, user: buyer });
    // The orders that are 64, 31 and 12 days old count as delivered, the one from 3 days ago does
    // not.
    if (age > 10) bought.forEach((productId, index) => delivered.set(productId, lines[index] ?? 0));
  }

  const inCart = pickSome(products, 2);
  // A cart line is one without an order id. The first is two hours old, the second one hour.
  inCart.forEach((productId, index) => addLine(productId, getTimeAgo((2 - index) * HOURS)));
  link(users.cartProducts, buyer, inCart);
  link(users.likedProducts, buyer, pickSome(products, 7));
  link(users.favoriteProducts, buyer, pickSome(products, 4));
  link(users.seenProducts, buyer, pickSome(products, 8));
  add(tables.wishlists, { owner: buyer, products: pickSome(products, 3) });
  add(tables.supportMessages, {
    name: 'Mia Laurent',
    email: demoAccounts.shopper,
    subject: 'Gift wrapping',
    message: 'Hello! Can you wrap the scarf as a gift? Thank you!',
    user: buyer,
  });
  const storeOrder = add(tables.storeOrders, { buyer, closed: false });
  // Ids 1 and 3 follow the order of storeProducts in addStorefront: Canvas Tote at 14.9 and Team
  // Tee at 22.9.
  for (const id of [1, 3]) {
    add(tables.storeOrderItems, {
      order: storeOrder,
      product: id,
      text: pick(['Gift wrapped', 'As it is']),
      amount: Number(getValue(tables.storeProducts, id, 'price')),
    });
  }
  return delivered;
}
