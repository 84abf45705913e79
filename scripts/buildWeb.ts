import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';
import { getPageDir } from '../services/getPageDir';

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

/** Lays a packed copy beside each script and font, which the services hand out in its place. */
function pack(folder: string): void {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  for (const file of files.filter((name) => /\.(js|css|ttf)$/.test(name))) {
    const data = readFileSync(join(folder, file));
    const params = { [constants.BROTLI_PARAM_QUALITY]: 6 };
    writeFileSync(join(folder, `${file}.br`), brotliCompressSync(data, { params }));
    // Browsers take the first only over https and from their own machine.
    writeFileSync(join(folder, `${file}.gz`), gzipSync(data));
  }
}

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
  const { status, stdout, stderr } = spawnSync(
    'npx',
    ['expo', 'export', '-p', 'web', '--output-dir', folder],
    {
      encoding: 'utf8',
      env: { ...process.env, EXPO_NO_TELEMETRY: '1', APP_DEFINITION: definition },
    },
  );
  if (status !== 0) throw new Error(`The build has failed:\n${stdout}${stderr}`);
  pack(folder);
  writeFileSync(stampFile, stamp);
}
