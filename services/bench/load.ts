/**
 * How the services bear 100,000 products, 50 people at once, and being killed among writes:
 * `npm run bench:services`. With the address of an empty database as its argument, or
 * through `scripts/withPostgres.ts`, it measures that server in place of the built-in one.
 */
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { post } from '../../app/definition/tables/social';
import { datasourceId } from '../../app/definition/tables/tableIds';
import { openFolder, openServer } from '../database/connect';
import { startServices } from '../testing/startServices';
import { addProducts, reads } from './products';

const PRODUCTS = 100_000;
const PEOPLE = 50;
const SECONDS = 30;

/**
 * The argument wins over the environment. With neither, databaseURL stays undefined and the
 * built-in database is measured.
 */
const [databaseURL = process.env.TEST_DATABASE_URL] = process.argv.slice(2);
/**
 * Shared by the three starts of the services, which is how the data of the built-in database
 * outlive a restart.
 */
const folder = mkdtempSync(join(tmpdir(), 'korve-'));

async function startShop() {
  const { service, address, account } = await startServices(folder, { databaseURL });
  // A child process can outlive its parent: without this, a bench that fails halfway could leave
  // the service running.
  process.on('exit', () => service.kill('SIGKILL'));
  const session: Record<string, string> = {};

  /** Gets something, or posts a body. */
  async function send<T>(path: string, body?: object): Promise<T> {
    // Spread anew at each call, so the token that is put into session after logging in goes along
    // from then on. The first call, which fetches it, goes without.
    const headers = { ...session, 'Idempotency-Key': randomUUID() };
    const init = { method: body ? 'POST' : 'GET', body: JSON.stringify(body), headers };
    const answer = await fetch(`${address}/api/databases/${datasourceId}${path}`, init);
    if (!answer.ok) throw new Error(`${answer.status} ${await answer.text()}`);
    return (await answer.json()) as T;
  }

  const { token } = await send<{ token: string }>('/sessions', account);
  session.Authorization = `Bearer ${token}`;
  // kill gives false when the signal could not be sent, and then nothing is waited for; else the
  // caller waits until the process is gone.
  const stop = (signal: NodeJS.Signals) => service.kill(signal) && once(service, 'exit');
  return { send, stop };
}

type Shop = Awaited<ReturnType<typeof startShop>>;

/** In milliseconds. */
async function getDuration(run: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await run();
  return performance.now() - start;
}

function describeTimes(times: number[]): string {
  const sorted = [...times].sort((a, b) => a - b);
  // The nearest rank: of 100 times, the share 0.99 gives index 99 - 1 = 98 in the sorted list.
  // With no times at all it reads undefined.
  const at = (share: number) => sorted[Math.ceil(share * sorted.length) - 1]?.toFixed(1);
  return `median ${at(0.5)} ms, 99th ${at(0.99)} ms`;
}

async function measureReads({ send }: Shop): Promise<void> {
  for (const [name, getPath] of Object.entries(reads)) {
    const times: number[] = [];
    for (let round = 0; round < 100; round += 1) {
      times.push(await getDuration(() => send(getPath(round))));
    }
    console.log(`${name}: ${describeTimes(times)}`);
  }
}

/** A write of several rows, so that half of one would show. */
const SHOWN = [1, 2, 3];

const [posts, caption, products] = [
  `/tables/${post.tableId}`,
  post.caption.fieldId,
  post.linkedProducts1.fieldId,
];

/** Has everybody read and write in turns for a while. Gives the captions of the answered writes. */
async function crowd({ send }: Shop, seconds: number, mark: string) {
  const end = Date.now() + seconds * 1000;
  const paths = Object.values(reads);
  const result = { written: [] as string[], times: [] as number[], errors: [] as unknown[] };
  // Starts at the person's own number, so that people begin with different paths: person 7 starts
  // in round 7 with paths[7 % 6], the second. The clock is looked at between turns, so the last
  // turn may run past the end.
  async function visit(person: number): Promise<void> {
    for (let round = person; Date.now() < end; round += 1) {
      const path = paths[round % paths.length]?.(round % 100) ?? '';
      const body = { [caption]: `${mark} ${person}.${round}`, [products]: SHOWN };
      result.times.push(await getDuration(() => send(path)));
      result.times.push(await getDuration(() => send(posts, body)));
      // Comes after the answer: a write that failed or was cut off is not in the list, so
      // describeWrites counts as lost just what had been confirmed.
      result.written.push(String(body[caption]));
    }
  }
  const visits = Array.from({ length: PEOPLE }, (_, person) => visit(person));
  // A failed request ends the turns of that person and is noted; the others carry on.
  await Promise.all(visits.map((done) => done.catch((error) => result.errors.push(error))));
  return result;
}

/** What has become of the writes with this mark. */
async function describeWrites({ send }: Shop, mark: string, answered: string[]): Promise<string> {
  const found: Record<string, unknown>[] = [];
  // Reads on from the number found so far until a page is empty, so the size of a page need not be
  // known.
  for (let isMore = true; isMore;) {
    const page = await send<typeof found>(`${posts}?counts=${products}&offset=${found.length}`);
    found.push(...page);
    isMore = page.length > 0;
  }
  const marked = found.filter((record) => String(record[caption]).startsWith(`${mark} `));
  const captions = new Set(marked.map((record) => record[caption]));
  const lost = answered.filter((text) => !captions.has(text)).length;
  const halves = marked.filter((record) => record[`${products}_count`] !== SHOWN.length).length;
  // Captions are unique within a mark, so 5 records with 4 captions mean that one write was
  // carried out twice. A record without an answer is no fault: the service may be killed after
  // storing it and before answering.
  const doubles = marked.length - captions.size;
  if (lost + halves + doubles > 0) process.exitCode = 1;
  return `${answered.length} writes answered, ${marked.length} found: ${lost} lost, ${halves} half written, ${doubles} twice`;
}

async function measureCrowd(shop: Shop): Promise<void> {
  const { written, times, errors } = await crowd(shop, SECONDS, 'crowd');
  for (const error of errors) console.error(error);
  if (errors.length > 0) process.exitCode = 1;
  // A turn adds two times, one for the read and one for the write.
  const rate = Math.round(times.length / SECONDS);
  console.log(
    `${PEOPLE} people for ${SECONDS} s: ${rate} requests a second, ${errors.length} errors`,
  );
  console.log(`  ${describeTimes(times)}`);
  console.log(`  ${await describeWrites(shop, 'crowd', written)}`);
}

async function measureKill(shop: Shop): Promise<void> {
  const killed = new Promise((resolve) => setTimeout(() => resolve(shop.stop('SIGKILL')), 3000));
  // Once the service is gone, requests fail and the visits end, so this need not take the full 30
  // seconds. Errors are expected here and not reported.
  const [{ written }] = await Promise.all([crowd(shop, SECONDS, 'killed'), killed]);
  const start = performance.now();
  const restarted = await startShop();
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  console.log(`kill -9 among their writes: answers again after ${seconds} s`);
  console.log(`  ${await describeWrites(restarted, 'killed', written)}`);
  await restarted.stop('SIGTERM');
}

async function run(): Promise<void> {
  console.log(`Making a shop with ${PRODUCTS.toLocaleString('en')} products ...`);
  // addProducts copies products that are already there, so a first start has to fill the database,
  // and to be over before the database is opened here.
  await (await startShop()).stop('SIGTERM');
  const database = databaseURL ? openServer(databaseURL) : await openFolder(folder);
  await addProducts(database, PRODUCTS);
  await database.close();

  const shop = await startShop();
  await measureReads(shop);
  await measureCrowd(shop);
  // Comes last, as it kills the service that the others measure.
  await measureKill(shop);
}

// finally passes a failure on, so node still ends with an error.
void run().finally(() => rmSync(folder, { recursive: true, force: true }));
