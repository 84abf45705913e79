/*
 * Fills a database with many products and lists the requests to time against them. addProducts
 * derives its copies from products already there, by arithmetic on a running number, so the same
 * originals give the same names and prices again. The functions below it build the query strings
 * that reads turns into paths. A path depends on nothing but its round, so the times of two runs
 * can be compared.
 */
import { categories, product } from '../../app/definition/tables/products';
import type { Database } from '../database/connect';
import { list, name, sql } from '../database/sql';
import { encodeFilter } from '../testing/encodeFilter';

/** Adds copies of the demo products, in their categories, with names, prices and ages of their own. */
export async function addProducts(database: Database, count: number): Promise<void> {
  const [table, shelves] = [name(product.tableId), name(product.categories.fieldId)];
  const [title, price] = [name(product.name.fieldId), name(product.price.fieldId)];
  // Used for the columns and for the select alike, so the two stay in the same order.
  const copied = list(
    [product.description, product.image, product.tagText, product.inventory].map(
      ({ fieldId }) => sql`${name(fieldId)}`,
    ),
  );
  // The second insert reads the copies of the first, and both pick the original by 1 + number %
  // 200, so a copy ends up in the categories of its original. Copy 1001 comes from product 2,
  // costs 1001 % 30000 / 100 = 10.01 and is 1001 minutes old.
  await database.transaction(async ({ query }) => {
    await query(sql`insert into ${table} (id, created_at, ${title}, ${price}, ${copied})
    select number, now() - number * interval '1 minute',
      ${title} || ' ' || substr(md5(number::text), 1, 6), number % 30000 / 100.0, ${copied}
    from generate_series(1001, 1000 + ${count}::int) number
    join ${table} original on original.id = 1 + number % 200`);
    await query(sql`insert into ${shelves} select copy.id, target
    from ${table} copy join ${shelves} on source = 1 + copy.id % 200 where copy.id > 1000`);
  });
  // As both databases would by themselves within the hour.
  await database.execute('vacuum analyze');
}

const costsMoreThan = (value: number) =>
  encodeFilter([[{ field: product.price.fieldId, type: '>', value }]]);

/**
 * Few are found in round 7 with 7ab, which can turn up in the six hexadecimal digits that end a
 * copied name.
 */
const mentions = (value: string) =>
  encodeFilter(
    [product.name, product.description, product.tagText].map(({ fieldId }) => [
      { field: fieldId, type: 'contains', value },
    ]),
  );

/**
 * Goes round the categories 1 to 8: round 9 gives 1 + 9 % 8 = 2.
 */
const inCategory = (round: number) =>
  [categories.tableId, 1 + (round % 8), categories.products.fieldId].join('.');

/** Twenty products with their hearts. */
const getPage = (query: Record<string, string>): string =>
  `/tables/${product.tableId}?${new URLSearchParams({ ...query, limit: '20', include: `${product.likedBy.fieldId}.id` })}`;

const relations = [product.images, product.reviews, product.colors, product.sizes, product.likedBy];

/** The paths of what is read, for the rounds 0 to 99. */
export const reads: Record<string, (round: number) => string> = {
  'page above a price, by name': (round) =>
    getPage({ column_filter: costsMoreThan(round), sort: product.name.fieldId }),
  'page above a price, newest first': (round) =>
    getPage({ column_filter: costsMoreThan(round), sort: '-created_at' }),
  'page of a category, dearest first': (round) =>
    getPage({ filter: inCategory(round), sort: `-${product.price.fieldId}` }),
  'search, many found': (round) =>
    getPage({ column_filter: mentions(round % 2 ? 'linen' : 'scarf') }),
  'search, few found': (round) => getPage({ column_filter: mentions(`${round}ab`) }),
  'record with 5 relations': (round) =>
    `/tables/${product.tableId}/${round + 1}?include=${relations.map(({ fieldId }) => fieldId).join(',')}`,
};
