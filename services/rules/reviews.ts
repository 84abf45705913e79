import { orderItems } from '../../app/definition/tables/orders';
import { product, review } from '../../app/definition/tables/products';
import type { Queries } from '../database/connect';
import { getDeleted, getWritten } from '../database/guards';
import type { Change, Context, Guard } from '../database/rights';
import { name, sql } from '../database/sql';
import { get, refuse } from './orderLine';
import { ofPlacedOrder } from './orders';

const [table, rated, rating] = [review.tableId, review.product.fieldId, review.rating.fieldId].map(
  name,
);

/**
 * Has these products tell what their reviews come to, without those that are about to go. Lists show
 * this, where the page of a product asks for its reviews.
 */
export async function rateProducts(
  { query }: Queries,
  products = sql`select id from ${name(product.tableId)}`,
  isGone = sql`false`,
): Promise<void> {
  // Who reviews the same product at the same moment waits, and then counts this review too.
  await query(sql`select from ${name(product.tableId)} where id in (${products})
    order by id for no key update`);
  await query(sql`update ${name(product.tableId)} product
    set (${name(product.rating.fieldId)}, ${name(product.ratingCount.fieldId)}) =
      (select round(avg(${rating})::numeric, 1), count(${rating}) from ${table}
        where ${rated} = product.id and (${isGone}) is not true)
    where id in (${products})`);
}

/** A review that names a line is of its product, and comes after the order. */
async function requireOrdered(changes: Change[], { queries }: Context): Promise<void> {
  const ids = changes.flatMap(({ after }) => after?.id ?? []);
  const sold = name(orderItems.product.fieldId);
  const amiss = await queries.query(sql`select from ${table} review
    join ${name(orderItems.tableId)} line on line.id = ${name(review.line.fieldId)}
    where review.id = any(${ids}::int[])
      and (${sold} is distinct from ${rated} or not ${ofPlacedOrder.line}) limit 1`);
  if (amiss.length > 0) refuse('You can review what you have ordered.');
}

/** Marks lines of orders as reviewed, each of them once. */
async function markLines(lines: unknown[], { queries, session }: Context): Promise<void> {
  const reviewer = name(orderItems.reviewedBy.fieldId);
  const marked = await queries.query(sql`update ${name(orderItems.tableId)}
    set ${reviewer} = ${session?.userId}::int
    where id = any(${lines}::int[]) and ${reviewer} is null returning id`);
  if (marked.length < lines.length) refuse('You have reviewed this already.');
}

export const guardReview: Guard = async (changes, context) => {
  const isRight = changes.every(({ after }) => {
    const stars = Number(get(after, review.rating) ?? 1);
    return stars >= 1 && stars <= 5;
  });
  if (!isRight) refuse('Please give one to five stars.');
  await requireOrdered(changes, context);
  await markLines(getWritten(changes, review.line.fieldId), context);
  const products = changes.flatMap(({ before, after }) =>
    [before, after].flatMap((record) => get(record, review.product) ?? []),
  );
  const isGone = sql`id = any(${getDeleted(changes)}::int[])`;
  await rateProducts(context.queries, sql`select unnest(${products}::int[])`, isGone);
};

/** With an account go its reviews. */
export const guardReviewer: Guard = async (changes, { queries }) => {
  const deleted = getDeleted(changes);
  if (deleted.length === 0) return;
  const isGone = sql`${name(review.author.fieldId)} = any(${deleted}::int[])`;
  await rateProducts(queries, sql`select ${rated} from ${table} where ${isGone}`, isGone);
};
