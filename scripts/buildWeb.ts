import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';

const SOURCES = [
  'index.tsx',
  'app',
  'app.json',
  'component-libraries',
  'lib',
  'metro.config.js',
  'package-lock.json',
  'public',
];

function getNewest(path: string): number {
  const stats = statSync(path);
  if (!stats.isDirectory()) return stats.mtimeMs;
  return Math.max(stats.mtimeMs, ...readdirSync(path).map((name) => getNewest(join(path, name))));
}

/** Where the page of an app definition is built: those of tests have folders beside the app's own. */
export const getPageDir = (definition: string): string =>
  definition === 'app' ? 'dist' : `dist-${basename(definition)}`;

/** Builds a definition's page for browsers, unless nothing has changed since the last time. */
export function buildWeb(definition = 'app'): void {
  const folder = getPageDir(definition);
  const stampFile = join(folder, '.stamp');
  const stamp = JSON.stringify([
    [...SOURCES, definition].map(getNewest),
    Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')),
  ]);
  if (existsSync(stampFile) && readFileSync(stampFile, 'utf8') === stamp) return;

  console.log('Building the app for the browser. This takes a minute the first time.');
  const { status } = spawnSync('npx', ['expo', 'export', '-p', 'web', '--output-dir', folder], {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, EXPO_NO_TELEMETRY: '1', APP_DEFINITION: definition },
  });
  if (status !== 0) throw new Error('The build has failed. What it printed above says why.');
  writeFileSync(stampFile, stamp);
}
