import { checkouts, order, orderInformation, orderItems } from '../../app/definition/tables/orders';
import type { FieldHandle } from '../../app/definition/tables/defineTable';
import { users } from '../../app/definition/tables/users';
import { getWritten, readRows } from '../database/guards';
import type { Context, Guard, LinkGuard } from '../database/rights';
import type { DatabaseRecord } from '../database/schema';
import { name, sql, type Sql } from '../database/sql';
import { Refusal } from '../refusal';
import { checkLines, get, readFactors, refuse, requirePrices, toCents } from './orderLine';

const column = ({ fieldId }: FieldHandle) => name(fieldId);
const isPlaced = (record: DatabaseRecord | undefined) => get(record, order.completed) === true;

function refuseChange(): never {
  throw new Refusal('forbidden', 'This order has been placed and can no longer be changed.');
}

const placedOrders = (condition: Sql) =>
  sql`select id from ${name(order.tableId)} where ${column(order.completed)} and ${condition}`;

const isOf = (buyer: unknown) => sql`${column(order.buyer)} = ${buyer}::int`;

async function hasPlacedOrder(condition: Sql, { queries }: Context): Promise<boolean> {
  return (await queries.query(sql`${placedOrders(condition)} limit 1`)).length > 0;
}

/** The coupons of placed orders and of their lines. */
const couponsOf = (orders: Sql) =>
  sql`select ${column(order.coupon)} as id from ${name(order.tableId)} where id in (${orders})
    union select ${column(orderItems.coupon)} from ${name(orderItems.tableId)}
      where ${column(orderItems.order)} in (${orders})`;

async function checkCoupons(placed: DatabaseRecord, lines: DatabaseRecord[], context: Context) {
  const onLines = lines.flatMap((line) => get(line, orderItems.coupon) ?? []);
  const onOrder = [get(placed, order.coupon) ?? []].flat();
  if (onOrder.length > 0 && onLines.length > 0) {
    refuse('Coupons cannot be combined. Please check out again from your cart.');
  }
  const ids = [...onLines, ...onOrder];
  const earlier = placedOrders(sql`${isOf(get(placed, order.buyer))} and id <> ${placed.id}`);
  const used = await context.queries.query(
    sql`select from (${couponsOf(earlier)}) used where id = any(${ids}::int[]) limit 1`,
  );
  if (new Set(ids).size < ids.length || used.length > 0) {
    refuse('A coupon can be used only once. Please check out again from your cart, without it.');
  }
}

/** What no parcel arrives without. */
const shippingFields = [
  orderInformation.lastName,
  orderInformation.addressLine1,
  orderInformation.city,
  orderInformation.postcode,
  orderInformation.countryName,
];

async function checkAddress(id: unknown, context: Context): Promise<void> {
  const address = (await readRows(orderInformation.tableId, [id], context)).get(id);
  if (!address) refuse('Please enter a shipping address first.');
  const missing = shippingFields.filter((field) => !get(address, field)).map((field) => field.name);
  if (missing.length === 0) return;
  refuse(`Please go back and complete your shipping address: ${missing.join(', ')}.`);
}

/** The shopper pays what was shown: an amount that is wrong is refused, never put right. */
async function checkPlacing(placed: DatabaseRecord, context: Context): Promise<void> {
  const lines = await context.queries.query<DatabaseRecord>(
    sql`select * from ${name(orderItems.tableId)} where ${column(orderItems.order)} = ${placed.id}`,
  );
  if (lines.length === 0) refuse('This order is empty. Please check out again from your cart.');
  await checkAddress(get(placed, order.information), context);
  await checkLines(lines, context);
  await checkCoupons(placed, lines, context);
  const sum = lines.reduce((cents, line) => cents + toCents(get(line, orderItems.amount)), 0);
  const couponId = get(placed, order.coupon);
  const due = sum * (await readFactors([couponId], context))(couponId);
  const total = get(placed, order.total);
  // Half a cent is rounded up or down, as the order of adding has it.
  if (total !== toCents(total) / 100 || Math.abs(toCents(total) - due) > 0.500_001) {
    refuse('Your cart has changed. Please check out again from your cart.');
  }
}

/** What stands on a placed order is used up, also when it is taken off another line later. */
const spendCoupons = (buyer: unknown, { queries }: Context) =>
  queries.query(sql`insert into ${column(users.usedCoupons)} (source, target)
    select ${buyer}::int, id from (${couponsOf(placedOrders(isOf(buyer)))}) used where id is not null
    on conflict do nothing`);

/** A product stays that another line in the cart holds, in another size perhaps. */
async function takeFromCart(placed: DatabaseRecord, { queries }: Context): Promise<void> {
  const buyer = get(placed, order.buyer);
  const productsOf = (lines: Sql) =>
    sql`select ${column(orderItems.product)} from ${name(orderItems.tableId)} where ${lines}`;
  await queries.query(sql`delete from ${column(users.cartProducts)} where target = ${buyer}::int
    and source in (${productsOf(sql`${column(orderItems.order)} = ${placed.id}`)})
    and not exists (${productsOf(sql`${column(orderItems.product)} = source
      and ${column(orderItems.user)} = ${buyer}::int and ${column(orderItems.ordered)} is not true
      and coalesce(${column(orderItems.order)}, 0) not in (${placedOrders(isOf(buyer))})`)})`);
}

/**
 * Placing is checked, and uses up what the order holds. A placed order stays as it is: placing it again
 * changes nothing.
 */
export const guardOrder: Guard = async (changes, context) => {
  for (const { before, after, fieldIds } of changes) {
    if (isPlaced(before) && fieldIds.length > 0) refuseChange();
    // A request completes no more than one order.
    if (!after || !isPlaced(after) || isPlaced(before)) continue;
    await checkPlacing(after, context);
    await spendCoupons(get(after, order.buyer), context);
    await takeFromCart(after, context);
  }
};

/** Nothing enters or leaves a placed order by these fields, or changes while it is in one. */
const guardPlaced =
  (...fields: FieldHandle[]): Guard =>
  async (changes, context) => {
    const records = changes
      .filter(({ fieldIds }) => fieldIds.length > 0)
      .flatMap(({ before, after }) => [before, after]);
    const orders = records.flatMap((record) => fields.flatMap((field) => get(record, field) ?? []));
    if (orders.length === 0) return;
    if (await hasPlacedOrder(sql`id = any(${orders}::int[])`, context)) refuseChange();
  };

export const guardCheckout = guardPlaced(checkouts.order);
const guardOrdered = guardPlaced(orderItems.order, orderItems.formerOrder);

/** What is not for sale enters no cart, and lines of a placed order stay as they are. */
export const guardLine: Guard = async (changes, context) => {
  await guardOrdered(changes, context);
  await requirePrices(getWritten(changes, orderItems.product.fieldId), context);
  const reduced = changes.find(({ before }) => get(before, orderItems.coupon));
  if (reduced) await spendCoupons(get(reduced.before, orderItems.user), context);
};

export const guardAddress: Guard = async (changes, context) => {
  const ids = changes.flatMap(({ before, fieldIds }) =>
    before && fieldIds.length ? before.id : [],
  );
  if (ids.length === 0) return;
  if (await hasPlacedOrder(sql`${column(order.information)} = any(${ids}::int[])`, context)) {
    refuseChange();
  }
};

/** The records that belong to a placed order, as conditions on them. They outlast their buyer. */
export const ofPlacedOrder = {
  order: sql`${column(order.completed)} is true`,
  line: sql`coalesce(${column(orderItems.order)}, 0) in (${placedOrders(sql`true`)})`,
  address: sql`exists (${placedOrders(sql`${column(order.information)} = record.id`)})`,
};

export const guardOrderLinks: LinkGuard = async (pairs, _isAdded, context) => {
  const ids = pairs.map(({ source }) => source);
  if (await hasPlacedOrder(sql`id = any(${ids}::int[])`, context)) refuseChange();
};
