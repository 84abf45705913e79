import type { Context } from 'hono';
import { Refusal } from '../refusal';

export type Body = Record<string, unknown>;

/** The JSON record that a request carries; one without a body counts as empty. */
export async function readBody({ req }: Context): Promise<Body> {
  const text = await req.text();
  let body: unknown;
  try {
    body = text ? JSON.parse(text) : {};
  } catch {
    body = null;
  }
  if (typeof body !== 'object' || body === null || Array.isArray(body)) {
    throw new Refusal('invalid', 'The request cannot be read');
  }
  return body as Body;
}
