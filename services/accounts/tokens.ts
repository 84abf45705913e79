import { createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import { join } from 'node:path';
import { keepSecret } from './keepSecret';

/** The key that signs session tokens: made at the first start, and kept in the data folder. */
export const loadKey = (dataDir: string): Buffer =>
  keepSecret(join(dataDir, 'session.key'), () => randomBytes(32));

const encode = (value: object): string => Buffer.from(JSON.stringify(value)).toString('base64url');
export const sign = (text: string, key: Buffer): Buffer =>
  createHmac('sha256', key).update(text).digest();

/** In seconds. */
const LIFETIME = 90 * 24 * 60 * 60;

const getTime = (): number => Math.floor(Date.now() / 1000);

/** What a token says of its session. */
interface Claims {
  userId: number;
  id: string;
  /** The user's password when it began. It ends with that. */
  passwordId: string;
  temporaryId?: number | null;
}

export function createToken(who: Omit<Claims, 'id'>, key: Buffer, lifetime = LIFETIME): string {
  const payload = { ...who, id: randomUUID(), exp: getTime() + lifetime };
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(payload)}`;
  return `${content}.${sign(content, key).toString('base64url')}`;
}

/** What a token says that this service has signed and that has not expired; else nothing. */
export function readToken(token: string, key: Buffer): Claims | undefined {
  const [header = '', payload = '', signature = ''] = token.split('.');
  const given = Buffer.from(signature, 'base64url');
  const expected = sign(`${header}.${payload}`, key);
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as Claims & {
    exp: number;
  };
  return claims.exp > getTime() ? claims : undefined;
}
