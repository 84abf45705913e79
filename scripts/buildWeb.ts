import { spawnSync } from 'node:child_process';
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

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
  return Math.max(0, ...readdirSync(path).map((name) => getNewest(join(path, name))));
}

/**
 * Builds the app for browsers, unless nothing has changed since the last time. Another definition can
 * stand in for the app's own; it is built into a folder beside it.
 */
export function buildWeb(folder = 'dist', definition?: string): void {
  const built = statSync(join(folder, 'index.html'), { throwIfNoEntry: false })?.mtimeMs ?? 0;
  const sources = definition ? [...SOURCES, definition] : SOURCES;
  if (built > Math.max(...sources.map(getNewest))) return;

  console.log('Building the app for the browser. This takes a minute the first time.');
  const { status } = spawnSync('npx', ['expo', 'export', '-p', 'web', '--output-dir', folder], {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, EXPO_NO_TELEMETRY: '1', APP_DEFINITION: definition },
  });
  if (status !== 0) throw new Error('The build has failed. What it printed above says why.');
}
