/*
 * Times a series of costly or odd table queries against a server that already listens on local
 * port 8105, and prints one line for each. The requests run one after another, so that none slows
 * down the next one's timing. The first argument picks queries by label, and the second sets how
 * many conditions the filters get.
 */
import { tables } from '../app/definition/tables';
import { datasourceId } from '../app/definition/tables/tableIds';
import { encodeFilter } from './testing/encodeFilter';
const { product, post, users, categories, review } = tables;
const base = `http://localhost:8105/api/databases/${datasourceId}/tables/`;
/**
 * Matches any part of a label: "among" also runs "among categories". An empty argument runs
 * everything, which allows a count to be given alone.
 */
const only = process.argv[2];
/**
 * The query is spread after the limit, so an entry of its own named limit would replace the 20.
 */
async function ask(label: string, table: string, query: Record<string, string>) {
  if (only && !label.includes(only)) return;
  const t = performance.now();
  // A failed fetch, such as one without an answer after two minutes, becomes an object of the same
  // shape with the error as its status, so the series goes on.
  const a = await fetch(`${base}${table}?${new URLSearchParams({ limit: '20', ...query })}`, {
    signal: AbortSignal.timeout(120000),
  }).catch((e) => ({ status: String(e), text: async () => '' }));
  // The body is read before the clock is, so the printed time includes its transfer.
  const text = await a.text();
  console.log(
    label.padEnd(46),
    a.status,
    `${Math.round(performance.now() - t)} ms`,
    text.slice(0, 60),
    text.length,
  );
}
/**
 * Builds n conditions in nested lists. For n = 2 the result is [[c0], [c1]], or with all set [[c0,
 * c1]]: one group instead of a group for each.
 */
const f = (n: number, make: (i: number) => unknown, all = false) => ({
  column_filter: encodeFilter(
    all
      ? [Array.from({ length: n }, (_, i) => make(i))]
      : Array.from({ length: n }, (_, i) => [make(i)]),
  ),
});
async function go() {
  const P = product.tableId;
  // With the default of 20, the letters made from 97 + i run from "a" to "t"; from the 27th
  // condition on they are no longer letters.
  const N = Number(process.argv[3] ?? 20);
  await ask('plain', P, {});
  await ask(
    'contains name',
    P,
    f(N, (i) => ({
      field: product.name.fieldId,
      type: 'contains',
      value: 'q' + String.fromCharCode(97 + i),
    })),
  );
  await ask(
    'contains description',
    P,
    f(N, (i) => ({
      field: product.description.fieldId,
      type: 'contains',
      value: 'q' + String.fromCharCode(97 + i),
    })),
  );
  // Two letters repeated 90 times give search texts of 180 characters.
  await ask(
    'contains description long',
    P,
    f(N, (i) => ({
      field: product.description.fieldId,
      type: 'contains',
      value: ('e' + String.fromCharCode(97 + i)).repeat(90),
    })),
  );
  // Compares a text field with negative numbers, from -1 down to -20 by default.
  await ask(
    'less than on text',
    P,
    f(N, (i) => ({ field: product.description.fieldId, type: '<', value: -1 - i })),
  );
  await ask(
    'equals on text',
    P,
    f(N, (i) => ({ field: product.description.fieldId, type: '==', value: 'x' + i })),
  );
  await ask(
    'date contains',
    P,
    f(N, (i) => ({ field: 'created_at', type: 'contains', value: 'x' + i })),
  );
  await ask(
    'image contains',
    P,
    f(N, (i) => ({ field: product.image.fieldId, type: 'contains', value: 'qx' + i })),
  );
  // The field is a pair here: the relation to follow from the product, and the field to test on
  // the other side.
  await ask(
    'related contains',
    P,
    f(N, (i) => ({
      field: { mainFieldId: product.categories.fieldId, id: categories.name.fieldId },
      type: 'contains',
      value: 'qx' + i,
    })),
  );
  await ask(
    'related reviews',
    P,
    f(N, (i) => ({
      field: { mainFieldId: product.reviews.fieldId, id: 'created_at' },
      type: '<',
      value: i,
    })),
  );
  await ask(
    'listContains',
    P,
    f(N, (i) => ({ field: product.likedBy.fieldId, type: 'listContains', value: 10000 + i })),
  );
  // Puts all conditions into one group, whereas the next query sends the same field and values in
  // a group each.
  await ask(
    'listNotContains all',
    P,
    f(
      N,
      (i) => ({ field: product.categories.fieldId, type: 'listNotContains', value: 100 + i }),
      true,
    ),
  );
  await ask(
    'listContains brand+',
    P,
    f(N, (i) => ({ field: product.categories.fieldId, type: 'listContains', value: 100 + i })),
  );
  // Each path starts at a user, from number 1 on, and crosses five times between users and
  // products, so it ends at products, the table asked for.
  await ask(
    'among',
    P,
    f(
      N,
      (i) => ({
        field: 'id',
        type: 'true',
        among: `${users.tableId}.${i + 1}.${users.likedProducts.fieldId}.${product.likedBy.fieldId}.${users.likedProducts.fieldId}.${product.likedBy.fieldId}.${users.likedProducts.fieldId}`,
      }),
      true,
    ),
  );
  await ask(
    'among categories',
    P,
    f(
      N,
      (i) => ({
        field: 'id',
        type: 'true',
        among: `${product.tableId}.${i + 1}.${product.categories.fieldId}.${categories.products.fieldId}.${product.categories.fieldId}.${categories.products.fieldId}`,
      }),
      true,
    ),
  );
  // Sends one path in the plain filter parameter, without encodeFilter: six crossings from product
  // 1 to categories and back.
  await ask('filter path', P, {
    filter: `${product.tableId}.1.${[product.categories, categories.products, product.categories, categories.products, product.categories, categories.products].map((x) => x.fieldId).join('.')}`,
  });
  // The texts differ in length, from 151 to 170 characters by default, and hold their only "b" at
  // the very end.
  await ask(
    'posts contains 200',
    post.tableId,
    f(N, (i) => ({
      field: post.caption.fieldId,
      type: 'contains',
      value: 'a'.repeat(150 + i) + 'b',
    })),
  );
  await ask(
    'posts contains short',
    post.tableId,
    f(N, (i) => ({ field: post.caption.fieldId, type: 'contains', value: 'aab' + i })),
  );
  await ask(
    'posts <',
    post.tableId,
    f(N, (i) => ({ field: post.caption.fieldId, type: '<', value: 4 + i })),
  );
  await ask('sort text', P, { sort: product.description.fieldId });
  await ask('sort text offset', P, { sort: product.description.fieldId, offset: '99000' });
  // This offset is beyond 64-bit integers; as a string it reaches the server with all its digits.
  await ask('offset', P, { offset: '99000000000000000000000' });
  await ask('posts sorted', post.tableId, { sort: '-' + post.caption.fieldId });
  // A distance is asked of a date field, from a latitude far outside the 90 degrees possible but
  // still a finite number that JSON can carry.
  await ask(
    'geo',
    P,
    f(N, (i) => ({
      field: 'created_at',
      type: 'distanceLessThan',
      value: { coordinates: { latitude: 1e300, longitude: i } },
      options: { radiusKms: 3 },
    })),
  );
}
void go();
