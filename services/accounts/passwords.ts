import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import { createLane } from '../createLane';

const deriveAtOnce = promisify<string, Buffer, number, Buffer>(scrypt);
// Files are read on the same four threads.
const inTurn = createLane(2);
const derive = (...args: Parameters<typeof deriveAtOnce>) => inTurn(() => deriveAtOnce(...args));
const KEY_LENGTH = 32;

/** What is stored of a password: a salt of its own, and what both come to. */
export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16);
  const key = await derive(password, salt, KEY_LENGTH);
  return `${salt.toString('hex')}:${key.toString('hex')}`;
}

/** Stands in for the password of somebody who has none: checking it takes as long, and always fails. */
const NOBODYS = `00:${'00'.repeat(KEY_LENGTH)}`;

export async function isPassword(password: string, stored = NOBODYS): Promise<boolean> {
  const [salt = '', key = ''] = stored.split(':');
  const derived = await derive(password, Buffer.from(salt, 'hex'), KEY_LENGTH);
  const expected = Buffer.from(key, 'hex');
  return expected.length === KEY_LENGTH && timingSafeEqual(derived, expected);
}
