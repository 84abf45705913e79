import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { buildWeb } from './buildWeb';
import { findChromium } from './findChromium';

/** Walks the journeys, or those whose names are given, on a fresh build. */
const [, , ...names] = process.argv;
const journeys = readdirSync('e2e').filter(
  (file) =>
    file.endsWith('.test.ts') && (!names.length || names.some((name) => file.includes(name))),
);

buildWeb();
// Journeys may walk through a definition of their own, which stands in a folder beside them.
for (const folder of readdirSync('e2e', { withFileTypes: true })) {
  const { name } = folder;
  if (folder.isDirectory() && name !== 'testing') buildWeb(`dist-${name}`, `e2e/${name}`);
}
const { status } = spawnSync(
  process.execPath,
  ['--import', 'tsx', '--test', '--test-reporter=spec', ...journeys.map((file) => `e2e/${file}`)],
  { stdio: 'inherit', env: { ...process.env, CHROMIUM_PATH: findChromium() } },
);
process.exit(status ?? 1);
