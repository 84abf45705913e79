import { createHash } from 'node:crypto';
import { once } from 'node:events';
import {
  cpSync,
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startServices } from '../../services/testing/startServices';
import { openRecords, type Account } from './records';

/** What the demo shop is made from. Its dates count from the day of its making. */
function getFingerprint(): string {
  const hash = createHash('sha1').update(new Date().toDateString());
  const folders = ['services/demo', 'services/database', 'services/rules', 'app/definition/tables'];
  for (const folder of folders) {
    const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).sort();
    for (const file of files.filter((name) => name.endsWith('.ts')))
      hash.update(readFileSync(join(folder, file)));
  }
  return hash.digest('hex').slice(0, 12);
}

const PREFIX = 'korve-demo-';
const DAY = 24 * 60 * 60 * 1000;

/** Removes the shops of earlier days. Younger ones may serve runs of other checkouts. */
function removeOldShops(): void {
  for (const name of readdirSync(tmpdir()).filter((entry) => entry.startsWith(PREFIX))) {
    const folder = join(tmpdir(), name);
    const made = statSync(folder, { throwIfNoEntry: false })?.mtimeMs ?? Infinity;
    if (Date.now() - made > DAY) rmSync(folder, { recursive: true, force: true });
  }
}

/** The folder of a demo shop to make copies of. It is made once, and kept while nothing changes. */
export async function makeDemoShop(): Promise<string> {
  const folder = join(tmpdir(), `${PREFIX}${getFingerprint()}`);
  if (existsSync(folder)) return folder;
  removeOldShops();
  const draft = mkdtempSync(join(tmpdir(), 'korve-'));
  const { service } = await startServices(draft);
  service.kill();
  await once(service, 'exit');
  // Another run may have been quicker.
  if (existsSync(folder)) rmSync(draft, { recursive: true });
  else renameSync(draft, folder);
  return folder;
}

/** The services with a demo shop of their own, and the three accounts in it. */
export async function openShop(definition?: string) {
  const dataDir = mkdtempSync(join(tmpdir(), 'korve-'));
  cpSync(await makeDemoShop(), dataDir, { recursive: true });
  const { port, service: first, ...shop } = await startServices(dataDir, { definition });
  let service = first;

  /** Ends as a crash does. */
  async function stop() {
    if (service.kill('SIGKILL')) await once(service, 'exit');
  }

  return {
    ...shop,
    dataDir,
    /** What is stored, as somebody gets to see it. */
    recordsOf: (account?: Account) => openRecords(shop.address, account),
    stop,
    async start() {
      ({ service } = await startServices(dataDir, { port, definition }));
    },
    async close() {
      await stop();
      rmSync(dataDir, { recursive: true, force: true });
    },
  };
}

export type Shop = Awaited<ReturnType<typeof openShop>>;
