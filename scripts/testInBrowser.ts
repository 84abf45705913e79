import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { makeDemoShop } from '../e2e/testing/demoShop';
import { buildWeb } from './buildWeb';
import { findChromium } from './findChromium';

/** Walks the journeys, or those whose names are given, on a fresh build. */
async function testInBrowser(names: string[]): Promise<number> {
  const isWanted = (file: string) => !names.length || names.some((name) => file.includes(name));
  const files = readdirSync('e2e', { recursive: true, encoding: 'utf8' });
  const journeys = files.filter((file) => file.endsWith('.test.ts') && isWanted(file));
  const texts = journeys.map((file) => readFileSync(join('e2e', file), 'utf8'));
  buildWeb();
  // Journeys may name a definition of their own to walk through, which stands in a folder beside them.
  for (const { name } of readdirSync('e2e', { withFileTypes: true }).filter(isDefinition)) {
    if (texts.some((text) => text.includes(`'${name}'`))) buildWeb(`e2e/${name}`);
  }
  await makeDemoShop();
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
      env: { ...process.env, CHROMIUM_PATH: findChromium() },
    },
  );
  return status ?? 1;
}

const isDefinition = (entry: { name: string; isDirectory(): boolean }) =>
  entry.isDirectory() && entry.name !== 'testing';

testInBrowser(process.argv.slice(2)).then(process.exit, (error: unknown) => {
  console.error(error);
  process.exit(1);
});
