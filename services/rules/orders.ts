import { checkouts, order, orderInformation, orderItems } from '../../app/definition/tables/orders';
import type { FieldHandle } from '../../app/definition/tables/defineTable';
import { users } from '../../app/definition/tables/users';
import { forbid } from '../database/checkWrite';
import { getDeleted, getWritten, readRows } from '../database/guards';
import type { Change, Context, Guard, LinkGuard } from '../database/rights';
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

/** Whether a line is in one of those orders. */
const isPlacedLine = (condition: Sql) =>
  sql`coalesce(${column(orderItems.order)}, 0) in (${placedOrders(condition)})`;

async function hasPlacedOrder(condition: Sql, { queries }: Context): Promise<boolean> {
  return (await queries.query(sql`${placedOrders(condition)} limit 1`)).length > 0;
}

/** The coupons of the writer's lines and placed orders. A line that is not placed can still lose its own. */
function findCouponUses({ session }: Context): Sql {
  const isMine = sql`${column(order.buyer)} = ${session?.userId}::int`;
  return sql`select ${column(orderItems.coupon)} as coupon, ${isPlacedLine(isMine)} as is_placed
    from ${name(orderItems.tableId)} where ${column(orderItems.user)} = ${session?.userId}::int
    union all select ${column(order.coupon)}, true from ${name(order.tableId)}
    where ${column(order.completed)} and ${isMine}`;
}

/** Notes coupons as used by the writer, each of them once. */
async function spendCoupons(coupons: unknown[], told: string, context: Context): Promise<void> {
  const { queries, session } = context;
  const twice = await queries.query(sql`select from (${findCouponUses(context)}) used
    where coupon = any(${coupons}::int[]) group by coupon having count(*) > 1 limit 1`);
  if (twice.length > 0) refuse(told);
  await queries.query(sql`insert into ${column(users.usedCoupons)} (source, target)
    select ${session?.userId}::int, unnest(${coupons}::int[]) on conflict do nothing`);
}

async function checkCoupons(placed: DatabaseRecord, lines: DatabaseRecord[], context: Context) {
  const onLines = lines.flatMap((line) => get(line, orderItems.coupon) ?? []);
  const onOrder = [get(placed, order.coupon) ?? []].flat();
  if (onOrder.length > 0 && onLines.length > 0) {
    refuse('Coupons cannot be combined. Please check out again from your cart.');
  }
  const told = 'A coupon can be used only once. Please check out again from your cart, without it.';
  await spendCoupons([...onLines, ...onOrder], told, context);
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

/**
 * Takes out of the cart what none of its lines holds. Before lines are deleted, these don't count, and
 * only their products go: another one may be on its way into the cart, and get its line next.
 */
async function tidyCart({ queries, session }: Context, deleted?: number[]): Promise<void> {
  const lines = name(orderItems.tableId);
  const sold = column(orderItems.product);
  const isMeant = deleted
    ? sql`source in (select ${sold} from ${lines} where id = any(${deleted}::int[]))`
    : sql`true`;
  await queries.query(sql`delete from ${column(users.cartProducts)}
    where target = ${session?.userId}::int and ${isMeant} and not exists (
      select from ${lines} where ${sold} = source
        and ${column(orderItems.user)} = target and ${column(orderItems.ordered)} is not true
        and not ${isPlacedLine(sql`${column(order.buyer)} = target`)}
        and id <> all(${deleted ?? []}::int[]))`);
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
    await tidyCart(context);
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

/** Has the writer's record tell of the coupons that their lines have got and lost. */
async function followCoupons(changes: Change[], context: Context): Promise<void> {
  const { queries, session } = context;
  const { fieldId } = orderItems.coupon;
  const changed = changes.filter(({ fieldIds }) => fieldIds.includes(fieldId));
  if (changed.length === 0) return;
  const lost = changed.flatMap(({ before }) => before?.[fieldId] ?? []);
  await queries.query(sql`delete from ${column(users.usedCoupons)}
    where source = ${session?.userId}::int and target = any(${lost}::int[])`);
  const got = getWritten(changed, fieldId);
  const told = 'You have used this coupon already, on another item or order.';
  await spendCoupons(got, told, context);
  // As in requests, nothing stands for false.
  await queries.query(sql`update ${name(users.tableId)}
    set ${column(users.couponFlag)} = nullif(${got.length > 0}::boolean, false)
    where id = ${session?.userId}::int`);
}

/** What a placed order has used up stays so. */
export const guardUsedCoupons: LinkGuard = async (pairs, isAdded, context) => {
  if (isAdded) return;
  const coupons = pairs.map(({ target }) => target);
  const spent = await context.queries.query(sql`select from (${findCouponUses(context)}) used
    where is_placed and coupon = any(${coupons}::int[]) limit 1`);
  if (spent.length > 0) forbid();
};

/** What is not for sale enters no cart, and lines of a placed order stay as they are. */
export const guardLine: Guard = async (changes, context) => {
  await guardOrdered(changes, context);
  await requirePrices(getWritten(changes, orderItems.product.fieldId), context);
  await followCoupons(changes, context);
  const deleted = getDeleted(changes);
  if (deleted.length > 0) await tidyCart(context, deleted);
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
  line: isPlacedLine(sql`true`),
  address: sql`exists (${placedOrders(sql`${column(order.information)} = record.id`)})`,
};

export const guardOrderLinks: LinkGuard = async (pairs, _isAdded, context) => {
  const ids = pairs.map(({ source }) => source);
  if (await hasPlacedOrder(sql`id = any(${ids}::int[])`, context)) refuseChange();
};
