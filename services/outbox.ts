import { randomUUID } from 'node:crypto';
import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

/** Puts what a real service would send out, mails, push messages and charges, into a folder instead. */
export async function sendOut(folder: string, kind: 'mail' | 'push' | 'charge', message: object) {
  await mkdir(folder, { recursive: true });
  const time = new Date().toISOString().replaceAll(':', '-');
  const file = join(folder, `${time}-${kind}-${randomUUID().slice(0, 8)}.json`);
  // A mail may hold a password.
  await writeFile(file, JSON.stringify(message, null, 2), { mode: 0o600 });
}
