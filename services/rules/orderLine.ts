import type { FieldHandle, RelationHandle } from '../../app/definition/tables/defineTable';
import { coupon, orderItems } from '../../app/definition/tables/orders';
import { product, productColors, sizes } from '../../app/definition/tables/products';
import type { ImageFile } from '../../lib/types';
import { readRows } from '../database/guards';
import type { DatabaseRecord } from '../database/readRecords';
import type { Context } from '../database/rights';
import { getLinks, type Links } from '../database/schema';
import { name, sql } from '../database/sql';
import { Refusal } from '../refusal';

export const get = (record: DatabaseRecord | undefined, { fieldId }: FieldHandle) =>
  record?.[fieldId];
export const toCents = (amount: unknown) => Math.round(Number(amount ?? NaN) * 100);

export function refuse(reason: string): never {
  throw new Refusal('invalid', reason);
}

/** What a coupon leaves of a price; all of it without one. */
export async function getFactor(couponId: unknown, context: Context): Promise<number> {
  if (!couponId) return 1;
  const [record] = await readRows(coupon.tableId, [couponId], context);
  const factor = Number(get(record, coupon.factor));
  return factor > 0 && factor <= 1 ? factor : refuse('This coupon is not valid. Please remove it.');
}

/** What the pieces of a product differ in: its choices, and the one of a line, as a link and in words. */
interface Option {
  called: string;
  offered: FieldHandle;
  choices: RelationHandle;
  label: FieldHandle;
  picked: FieldHandle;
  shown: FieldHandle;
}

const options: Option[] = [
  {
    called: 'color',
    offered: product.hasColor,
    choices: product.colors,
    label: productColors.name,
    picked: orderItems.color,
    shown: orderItems.colorName,
  },
  {
    called: 'size',
    offered: product.hasSize,
    choices: product.sizes,
    label: sizes.size,
    picked: orderItems.size,
    shown: orderItems.sizeName,
  },
];

/** Whether the product offers what was picked, and whether something was, if it has to be. */
async function isOffered(
  { offered, choices, label, picked, shown }: Option,
  line: DatabaseRecord,
  sold: DatabaseRecord,
  { queries, schema }: Context,
): Promise<boolean> {
  const [id, text] = [get(line, picked), get(line, shown) ?? null];
  if (!id) return get(sold, offered) !== true && text === null;
  const links = getLinks(schema, choices.tableId, choices.fieldId) as Links;
  const found = await queries.query(
    sql`select from ${name(links.target)} where id = ${id}
      and ${name(label.fieldId)} is not distinct from ${text}::text
      and id in (select ${name(links.to)} from ${name(links.table)} where ${name(links.from)} = ${sold.id})`,
  );
  return found.length > 0;
}

const getFile = (value: unknown) => (value as ImageFile | null | undefined)?.url;

/** What the shopper sees of a line must be what the shop sells, and at its price. */
export async function checkLine(line: DatabaseRecord, context: Context): Promise<void> {
  const [sold] = await readRows(product.tableId, [get(line, orderItems.product)], context);
  const item = String(get(line, orderItems.name) ?? 'an item');
  const price = get(sold, product.price);
  if (!sold || typeof price !== 'number') {
    refuse(`The shop no longer sells ${item}. Please remove it from your cart.`);
  }
  const again = 'Please remove it from your cart and add it again.';
  const isSame =
    get(line, orderItems.name) === get(sold, product.name) &&
    getFile(get(line, orderItems.image)) === getFile(get(sold, product.image));
  if (!isSame) refuse(`The shop has changed ${item}. ${again}`);
  for (const option of options) {
    if (await isOffered(option, line, sold, context)) continue;
    refuse(`Please choose a ${option.called} for ${item} that the shop offers. ${again}`);
  }
  const quantity = Number(get(line, orderItems.quantity));
  const factor = await getFactor(get(line, orderItems.coupon), context);
  const amounts = [get(line, orderItems.amount), get(line, orderItems.itemAmount)];
  const isRight =
    get(line, orderItems.price) === price &&
    Number.isInteger(quantity) &&
    quantity >= 1 &&
    amounts.every((amount) => amount === toCents(price * quantity * factor) / 100);
  if (!isRight) refuse(`The price of ${item} has changed. ${again}`);
}

/** What is not for sale enters no cart. */
export async function requirePrice(line: DatabaseRecord, context: Context): Promise<void> {
  const [added] = await readRows(product.tableId, [get(line, orderItems.product)], context);
  if (added && typeof get(added, product.price) !== 'number') {
    refuse('This has no price yet, so it cannot be ordered.');
  }
}
