import type { Context } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { parseJson } from '../parseJson';
import { Refusal } from '../refusal';

/** Refuses longer bodies than this. */
export const limitBody = (maxSize: number) =>
  bodyLimit({
    maxSize,
    onError: () => {
      throw new Refusal('too large', 'That is too much at once');
    },
  });

export type Body = Record<string, unknown>;

/** The JSON record that a request carries; one without a body counts as empty. */
export async function readBody({ req }: Context): Promise<Body> {
  const body = parseJson((await req.text()) || '{}');
  if (typeof body !== 'object' || body === null || Array.isArray(body)) {
    throw new Refusal('invalid', 'The request cannot be read');
  }
  return body as Body;
}

/** Refuses a request that lacks what its service needs. */
export function requireMembers(body: Body, members: string[]): void {
  const missing = members.filter((member) => (body[member] ?? '') === '');
  if (missing.length > 0) throw new Refusal('invalid', `Missing: ${missing.join(', ')}`);
}
