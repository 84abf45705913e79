/*
 * Holds the lines of an order against the products, choices and coupons in the database, and
 * throws a Refusal at the first thing that does not fit. checkLines reads what its lines ask for
 * up front, then compares them one by one in memory. The lines must be stored before that, because
 * their colors and sizes are compared by a query on the line table. Money is compared in whole
 * cents, and nothing here corrects a line.
 */
import type { FieldHandle, RelationHandle } from '../../app/definition/tables/defineTable';
import { coupon, orderItems } from '../../app/definition/tables/orders';
import { product, productColors, sizes } from '../../app/definition/tables/products';
import type { ImageFile } from '../../lib/types';
import { readRows } from '../database/guards';
import type { Context } from '../database/rights';
import { getLinks, type DatabaseRecord, type Links } from '../database/schema';
import { name, sql } from '../database/sql';
import { Refusal } from '../refusal';

/**
 * A missing record gives undefined instead of an error, so a product that is gone simply fails the
 * comparisons that follow.
 */
export const get = (record: DatabaseRecord | undefined, { fieldId }: FieldHandle) =>
  record?.[fieldId];
/**
 * Null becomes NaN, as Number(null) would be 0 and pass for a real amount. NaN equals nothing,
 * itself included, so a missing amount fails any check for equality.
 */
export const toCents = (amount: unknown) => Math.round(Number(amount ?? NaN) * 100);

/**
 * The declared never lets the type checker narrow after a call: past its first check, checkLine
 * knows that the price is a number.
 */
export function refuse(reason: string): never {
  throw new Refusal('invalid', reason);
}

/** Reads what each of these coupons leaves of a price. Without one, all of it is left. */
export async function readFactors(couponIds: unknown[], context: Context) {
  const coupons = await readRows(coupon.tableId, couponIds, context);
  return (couponId: unknown): number => {
    if (!couponId) return 1;
    // A coupon that is not found gives NaN, and one without a factor gives 0. Both fail the range
    // below, where 0.9 would pass and leave 90% of the price.
    const factor = Number(get(coupons.get(couponId), coupon.factor));
    return factor > 0 && factor <= 1
      ? factor
      : refuse('This coupon is not valid. Please remove it.');
  };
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

/**
 * Both readOffer and checkLine walk this list, so an entry added here is read and checked without
 * further changes. The objects themselves are the keys of the picked map.
 */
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

/** The ids of the lines that have picked one of their product's choices, and name it rightly. */
async function findOffered(
  { choices, label, picked, shown }: Option,
  lines: DatabaseRecord[],
  { queries, schema }: Context,
): Promise<Set<number>> {
  const links = getLinks(schema, choices.tableId, choices.fieldId) as Links;
  // A line is found if its choice exists, bears the label that the line shows, and is linked to
  // the line's own product. A size that belongs to another product finds no link. "Is not distinct
  // from" lets two nulls match, where "=" would drop the line.
  const found = await queries.query<{ id: number }>(
    sql`select line.id from ${name(orderItems.tableId)} line
      join ${name(links.target)} choice on choice.id = line.${name(picked.fieldId)}
        and choice.${name(label.fieldId)} is not distinct from line.${name(shown.fieldId)}
      join ${name(links.table)} link on link.${name(links.to)} = choice.id
        and link.${name(links.from)} = line.${name(orderItems.product.fieldId)}
      where line.id = any(${lines.map(({ id }) => id)}::int[])`,
  );
  return new Set(found.map(({ id }) => id));
}

const getFile = (value: unknown) => (value as ImageFile | null | undefined)?.url;

/** What the shop sells, as far as these lines ask for it. */
async function readOffer(lines: DatabaseRecord[], context: Context) {
  // Null and undefined become an empty list, which flatMap drops, so only ids that are set get
  // looked up.
  const read = (field: FieldHandle) => lines.flatMap((line) => get(line, field) ?? []);
  const products = await readRows(product.tableId, read(orderItems.product), context);
  const getFactor = await readFactors(read(orderItems.coupon), context);
  const picked = new Map<Option, Set<number>>();
  for (const option of options) picked.set(option, await findOffered(option, lines, context));
  return { products, getFactor, picked };
}

type Offer = Awaited<ReturnType<typeof readOffer>>;

/** What the shopper sees of a line must be what the shop sells, and at its price. */
function checkLine(line: DatabaseRecord, { products, getFactor, picked }: Offer): void {
  const sold = products.get(get(line, orderItems.product));
  const item = String(get(line, orderItems.name) ?? 'an item');
  const price = get(sold, product.price);
  // A product that has lost its price counts as no longer sold.
  if (!sold || typeof price !== 'number') {
    refuse(`The shop no longer sells ${item}. Please remove it from your cart.`);
  }
  const again = 'Please remove it from your cart and add it again.';
  const isSame =
    get(line, orderItems.name) === get(sold, product.name) &&
    getFile(get(line, orderItems.image)) === getFile(get(sold, product.image));
  if (!isSame) refuse(`The shop has changed ${item}. ${again}`);
  for (const option of options) {
    // A picked choice must be among those found for this line. Without one, the product must not
    // ask for a choice, and the line may not show any words either: a colorName of "Red" with no
    // color is refused.
    const isOffered = get(line, option.picked)
      ? picked.get(option)?.has(line.id)
      : get(sold, option.offered) !== true && !get(line, option.shown);
    if (isOffered) continue;
    refuse(`Please choose a ${option.called} for ${item} that the shop offers. ${again}`);
  }
  const quantity = Number(get(line, orderItems.quantity));
  const factor = getFactor(get(line, orderItems.coupon));
  const amounts = [get(line, orderItems.amount), get(line, orderItems.itemAmount)];
  // Rounding comes once, after multiplying: 24.9 × 1 × 0.9 is 2241 cents, so both amounts must be
  // 22.41. A missing quantity counts as 0 and fails, and so does half a piece.
  const isRight =
    get(line, orderItems.price) === price &&
    Number.isInteger(quantity) &&
    quantity >= 1 &&
    amounts.every((amount) => amount === toCents(price * quantity * factor) / 100);
  if (!isRight) refuse(`The price of ${item} has changed. ${again}`);
}

export async function checkLines(lines: DatabaseRecord[], context: Context): Promise<void> {
  const offer = await readOffer(lines, context);
  for (const line of lines) checkLine(line, offer);
}

/** What is not for sale enters no cart. */
export async function requirePrices(productIds: unknown[], context: Context): Promise<void> {
  if (productIds.length === 0) return;
  const added = await readRows(product.tableId, productIds, context);
  // Only the type is asked for, so a price of 0 passes and null does not.
  if ([...added.values()].some((record) => typeof get(record, product.price) !== 'number')) {
    refuse('This has no price yet, so it cannot be ordered.');
  }
}
