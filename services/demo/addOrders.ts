import { tables } from '../../app/definition/tables';
import { DAYS, getTimeAgo, type Chooser } from './createChooser';
import type { Collector } from './createCollector';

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

const toCents = (price: number) => Math.round(price * 100) / 100;

/** Coupons, and what the demo account has bought, liked and put into its cart. */
export function addOrders(
  { add, change, getLinked, getPicture, getValue, link }: Collector,
  { between, pick, pickSome }: Chooser,
  buyer: number,
  products: number[],
): void {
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
  link(users.coupons, buyer, couponIds.slice(2));
  link(users.usedCoupons, buyer, couponIds.slice(3));

  const information = add(orderInformation, {
    firstName: 'Mia',
    lastName: 'Laurent',
    phoneNumber: 33472001122,
    addressLine1: '12 Rue des Teinturiers',
    city: 'Lyon',
    postcode: '69002',
    contactEmail: 'mia.laurent@example.com',
    countryName: 'France',
    standardShipping: true,
    user: buyer,
  });

  /** A line with a colour and a size of the product. */
  function addLine(productId: number, orderId?: number): number {
    const amount = Number(getValue(product, productId, 'price'));
    const [color = 0] = getLinked(product.colors, productId);
    const size = pick(getLinked(product.sizes, productId));
    add(orderItems, {
      name: getValue(product, productId, 'name'),
      image: getValue(product, productId, 'image'),
      price: amount,
      quantity: 1,
      amount,
      itemAmount: amount,
      color,
      colorName: getValue(productColors, color, 'name'),
      size,
      sizeName: getValue(sizes, size, 'size'),
      product: productId,
      user: buyer,
      order: orderId,
    });
    return amount;
  }

  for (const age of [64, 31, 12, 3]) {
    const time = getTimeAgo(age * DAYS);
    const id = add(order, {
      buyer,
      orderedBy: buyer,
      information,
      addressAdded: true,
      completed: true,
      time,
      createdAt: time,
    });
    const amounts = pickSome(products, between(1, 3)).map((productId) => addLine(productId, id));
    const total = toCents(amounts.reduce((sum, amount) => sum + amount, 0));
    change(order, id, { orderId: id, number: String(id), total });
    add(tables.checkouts, { total, amount: amounts.length, order: id, user: buyer });
  }

  const inCart = pickSome(products, 2);
  inCart.forEach((productId) => addLine(productId));
  link(users.cartProducts, buyer, inCart);
  link(users.likedProducts, buyer, pickSome(products, 7));
  link(users.favoriteProducts, buyer, pickSome(products, 4));
  link(users.seenProducts, buyer, pickSome(products, 8));
  add(tables.wishlists, { owner: buyer, products: pickSome(products, 3) });
  add(tables.supportMessages, {
    name: 'Mia Laurent',
    email: 'mia.laurent@example.com',
    subject: 'Gift wrapping',
    message: 'Hello! Can you wrap the scarf as a gift? Thank you!',
    user: buyer,
  });
  const storeOrder = add(tables.storeOrders, { buyer, closed: false });
  for (const id of [1, 3]) {
    add(tables.storeOrderItems, {
      order: storeOrder,
      product: id,
      text: pick(['Gift wrapped', 'As it is']),
      amount: Number(getValue(tables.storeProducts, id, 'price')),
    });
  }
}
