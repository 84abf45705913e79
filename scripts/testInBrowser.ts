import { spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';
import { startServices } from '../services/testing/startServices';
import { buildWeb } from './buildWeb';
import { findChromium } from './findChromium';

/** Makes the demo shop of which each journey gets a copy. */
async function makeDemoShop(): Promise<string> {
  const folder = mkdtempSync(join(tmpdir(), 'korve-demo-'));
  const { service } = await startServices(folder);
  service.kill();
  await once(service, 'exit');
  return folder;
}

/** Walks the journeys, or those whose names are given, on a fresh build. */
async function testInBrowser(names: string[]): Promise<number> {
  const isWanted = (file: string) => !names.length || names.some((name) => file.includes(name));
  const journeys = readdirSync('e2e').filter((file) => file.endsWith('.test.ts') && isWanted(file));
  const texts = journeys.map((file) => readFileSync(join('e2e', file), 'utf8'));
  buildWeb();
  // Journeys may name a definition of their own to walk through, which stands in a folder beside them.
  for (const { name } of readdirSync('e2e', { withFileTypes: true }).filter(isDefinition)) {
    if (texts.some((text) => text.includes(`'${name}'`))) buildWeb(`e2e/${name}`);
  }
  const demoShop = await makeDemoShop();
  const { status } = spawnSync(
    process.execPath,
    [
      ...['--import', 'tsx', '--test', '--test-reporter=spec'],
      // Each one runs a browser and a database of its own.
      `--test-concurrency=${Math.ceil(availableParallelism() / 2)}`,
      ...journeys.map((file) => join('e2e', file)),
    ],
    {
      stdio: 'inherit',
      env: { ...process.env, CHROMIUM_PATH: findChromium(), DEMO_SHOP: demoShop },
    },
  );
  rmSync(demoShop, { recursive: true });
  return status ?? 1;
}

const isDefinition = (entry: { name: string; isDirectory(): boolean }) =>
  entry.isDirectory() && entry.name !== 'testing';

testInBrowser(process.argv.slice(2)).then(process.exit, (error: unknown) => {
  console.error(error);
  process.exit(1);
});
