/**
 * How the services bear 100,000 products, and 50 people at once for 30 seconds:
 * `npx tsx services/bench/load.ts`
 */
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { post } from '../../app/definition/tables/social';
import { product } from '../../app/definition/tables/products';
import { datasourceId } from '../../app/definition/tables/tableIds';
import { openFolder } from '../database/connect';
import { startServices } from '../testing/startServices';

const PRODUCTS = 100_000;
const PEOPLE = 50;
const SECONDS = 30;

/** Adds copies of the demo products, under names of their own. */
async function addProducts(folder: string): Promise<void> {
  const database = await openFolder(folder);
  const copied = [product.description, product.image, product.tagText, product.inventory]
    .map(({ fieldId }) => `"${fieldId}"`)
    .join(', ');
  const [name, price] = [`"${product.name.fieldId}"`, `"${product.price.fieldId}"`];
  await database.execute(`insert into "${product.tableId}" (${name}, ${price}, ${copied})
    select ${name} || ' ' || substr(md5(number::text), 1, 6), number % 30000 / 100.0, ${copied}
    from generate_series(1, ${PRODUCTS}) number
    join "${product.tableId}" copied on copied.id = 1 + number % 200; analyze`);
  await database.close();
}

const encode = (groups: object[][]) => Buffer.from(JSON.stringify(groups)).toString('base64');

const getText = (text: string) =>
  encode(
    [product.name, product.description, product.tagText].map(({ fieldId }) => [
      { field: fieldId, type: 'contains', value: text },
    ]),
  );

const relations = [product.images, product.reviews, product.colors, product.sizes, product.likedBy];

const reads: Record<string, (index: number) => [path: string, query: Record<string, string>]> = {
  'filtered, sorted page': (index) => [
    '',
    {
      column_filter: encode([[{ field: product.price.fieldId, type: '>', value: index }]]),
      sort: product.name.fieldId,
      limit: '20',
      include: product.likedBy.fieldId,
    },
  ],
  'search, many found': () => ['', { column_filter: getText('linen'), limit: '20' }],
  'search, few found': (index) => ['', { column_filter: getText(`${index}ab`), limit: '20' }],
  'record with 5 relations': (index) => [
    `/${index + 1}`,
    { include: relations.map(({ fieldId }) => fieldId).join(',') },
  ],
};

async function run(): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'korve-'));
  const { service: first } = await startServices(folder);
  first.kill();
  await once(first, 'exit');
  await addProducts(folder);
  const { service, address, account } = await startServices(folder);
  const base = `${address}/api/databases/${datasourceId}`;
  const send = async <T>(path: string, init?: RequestInit): Promise<T> => {
    const answer = await fetch(base + path, init);
    if (!answer.ok) throw new Error(`${answer.status} ${await answer.text()}`);
    return (await answer.json()) as T;
  };

  for (const [name, getRead] of Object.entries(reads)) {
    const times: number[] = [];
    for (let index = 0; index < 100; index += 1) {
      const [path, query] = getRead(index);
      const start = performance.now();
      await send(`/tables/${product.tableId}${path}?${new URLSearchParams(query)}`);
      times.push(performance.now() - start);
    }
    const [median = 0, high = 0] = [49, 98].map((rank) => times.sort((a, b) => a - b)[rank]);
    console.log(`${name}: median ${median.toFixed(1)} ms, 99th ${high.toFixed(1)} ms`);
  }

  const body = JSON.stringify(account);
  const { token } = await send<{ token: string }>('/sessions', { method: 'POST', body });
  const headers = { Authorization: `Bearer ${token}` };
  const end = Date.now() + SECONDS * 1000;
  const written: number[] = [];
  let requests = 0;
  let errors = 0;
  const use = async (person: number): Promise<void> => {
    for (let index = person; Date.now() < end; index += 1) {
      const getRead = Object.values(reads)[index % 4];
      const [path, query] = getRead?.(index % 100) ?? ['', {}];
      requests += 2;
      try {
        await send(`/tables/${product.tableId}${path}?${new URLSearchParams(query)}`);
        const record = JSON.stringify({ [post.caption.fieldId]: `${person}: ${index}` });
        const init = { method: 'POST', body: record, headers };
        written.push((await send<{ id: number }>(`/tables/${post.tableId}`, init)).id);
      } catch (error) {
        errors += 1;
        console.error(error);
      }
    }
  };
  await Promise.all(Array.from({ length: PEOPLE }, (_, person) => use(person)));
  let lost = 0;
  for (const id of written) await send(`/tables/${post.tableId}/${id}`).catch(() => (lost += 1));
  console.log(
    `${PEOPLE} people: ${(requests / SECONDS).toFixed(0)} requests a second, ${errors} errors, ` +
      `${lost} of ${written.length} writes lost`,
  );
  service.kill();
  rmSync(folder, { recursive: true, force: true });
}

void run();
