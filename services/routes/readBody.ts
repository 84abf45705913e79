import type { Context } from 'hono';
import { parseJson } from '../parseJson';
import { Refusal } from '../refusal';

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
