import { checkouts, order, orderItems } from '../../app/definition/tables/orders';
import type { FieldHandle } from '../../app/definition/tables/defineTable';
import type { Guard } from '../database/guards';
import type { DatabaseRecord } from '../database/readRecords';
import type { Context } from '../database/rights';
import { name, sql, type Sql } from '../database/sql';
import { Refusal } from '../refusal';
import { checkLine, get, getFactor, refuse, requirePrice, toCents } from './orderLine';

const column = ({ fieldId }: FieldHandle) => name(fieldId);
const isPlaced = (record: DatabaseRecord | undefined) => get(record, order.completed) === true;

function refuseChange(): never {
  throw new Refusal('forbidden', 'This order has been placed and can no longer be changed.');
}

const placedOrders = (condition: Sql) =>
  sql`select id from ${name(order.tableId)} where ${column(order.completed)} and ${condition}`;

async function hasPlacedOrder(condition: Sql, { queries }: Context): Promise<boolean> {
  return (await queries.query(placedOrders(condition))).length > 0;
}

async function checkCoupons(placed: DatabaseRecord, lines: DatabaseRecord[], context: Context) {
  const onLines = lines.flatMap((line) => get(line, orderItems.coupon) ?? []);
  const onOrder = [get(placed, order.coupon) ?? []].flat();
  if (onOrder.length > 0 && onLines.length > 0) {
    refuse('Coupons cannot be combined. Please check out again from your cart.');
  }
  const ids = [...onLines, ...onOrder];
  const earlier = sql`${column(order.buyer)} = ${get(placed, order.buyer)} and id <> ${placed.id}
    and (${column(order.coupon)} = any(${ids}::int[]) or id in (select ${column(orderItems.order)}
      from ${name(orderItems.tableId)} where ${column(orderItems.coupon)} = any(${ids}::int[])))`;
  if (new Set(ids).size < ids.length || (await hasPlacedOrder(earlier, context))) {
    refuse('A coupon can be used only once. Please remove it and check out again.');
  }
}

/** The shopper pays what was shown: an amount that is wrong is refused, never put right. */
async function checkPlacing(placed: DatabaseRecord, context: Context): Promise<void> {
  const lines = await context.queries.query<DatabaseRecord>(
    sql`select * from ${name(orderItems.tableId)} where ${column(orderItems.order)} = ${placed.id}`,
  );
  if (lines.length === 0) refuse('This order is empty. Please check out again from your cart.');
  if (!get(placed, order.information)) refuse('Please enter a shipping address first.');
  for (const line of lines) await checkLine(line, context);
  await checkCoupons(placed, lines, context);
  const sum = lines.reduce((cents, line) => cents + toCents(get(line, orderItems.amount)), 0);
  const due = sum * (await getFactor(get(placed, order.coupon), context));
  const total = get(placed, order.total);
  // Half a cent is rounded up or down, as the order of adding has it.
  if (total !== toCents(total) / 100 || Math.abs(toCents(total) - due) > 0.500_001) {
    refuse('Your cart has changed. Please check out again from your cart.');
  }
}

/** Placing is checked, and a placed order stays as it is. Placing it again changes nothing. */
export const guardOrder: Guard = async ({ before, after, fieldIds }, context) => {
  if (isPlaced(before) && fieldIds.length > 0) refuseChange();
  if (after && isPlaced(after) && !isPlaced(before)) await checkPlacing(after, context);
};

/** Nothing enters or leaves a placed order by these fields, or changes while it is in one. */
const guardMembers =
  (...fields: FieldHandle[]): Guard =>
  async ({ before, after, fieldIds }, context) => {
    if (fieldIds.length === 0) return;
    const orders = [before, after].flatMap((record) => fields.map((field) => get(record, field)));
    if (await hasPlacedOrder(sql`id = any(${orders.filter(Boolean)}::int[])`, context)) {
      refuseChange();
    }
  };

export const guardCheckout = guardMembers(checkouts.order);
const guardOrdered = guardMembers(orderItems.order, orderItems.formerOrder);

/** What is not for sale enters no cart, and lines of a placed order can only be reviewed. */
export const guardLine: Guard = async (change, context) => {
  const { after, fieldIds } = change;
  if (fieldIds.every((fieldId) => fieldId === orderItems.reviewedBy.fieldId)) return;
  await guardOrdered(change, context);
  if (after && fieldIds.includes(orderItems.product.fieldId)) await requirePrice(after, context);
};

export const guardAddress: Guard = async ({ before, fieldIds }, context) => {
  if (!before || fieldIds.length === 0) return;
  if (await hasPlacedOrder(sql`${column(order.information)} = ${before.id}`, context))
    refuseChange();
};

/** The records that belong to a placed order, as conditions on them. They outlast their buyer. */
export const ofPlacedOrder = {
  order: sql`${column(order.completed)} is true`,
  line: sql`coalesce(${column(orderItems.order)}, 0) in (${placedOrders(sql`true`)})`,
  address: sql`exists (${placedOrders(sql`${column(order.information)} = record.id`)})`,
};

export const guardOrderLinks = async ({ source }: { source: number }, context: Context) => {
  if (await hasPlacedOrder(sql`id = ${source}`, context)) refuseChange();
};
