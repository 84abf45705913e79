import { text } from 'node:stream/consumers';
import { getHeapStatistics } from 'node:v8';
import type { Context, MiddlewareHandler } from 'hono';
import { readToken } from '../accounts/tokens';
import { createBudget } from '../createBudget';
import { LARGE, type Spool } from '../createSpool';
import { Refusal } from '../refusal';
import { getNetwork } from './getNetwork';

interface Kind {
  /** In bytes. Longer bodies are refused. */
  largest: number;
  /** How many times its size a body takes in memory while it is worked on. */
  growth: number;
}

/**
 * Has bodies worked on while there is memory for them, shared out between members, and the networks of
 * guests: each is bounded by itself, but all of them together would be too much.
 */
export function createReceiver(
  key: Buffer,
  spool: Spool,
  memory = getHeapStatistics().heap_size_limit / 2,
) {
  const withMemory = createBudget(memory);

  const getSender = (c: Context): number | string =>
    readToken(c.req.header('Authorization')?.replace('Bearer ', '') ?? '', key)?.userId ??
    getNetwork(c);

  return ({ growth, ...kind }: Kind): MiddlewareHandler => {
    const largest = Math.min(kind.largest, memory / 2 / growth);
    return async (c, next) => {
      // Such a body may come in a million pieces, which take more time and memory than any length.
      if (c.req.header('Transfer-Encoding')) {
        throw new Refusal('without length', 'The length must be told');
      }
      const length = Number(c.req.header('Content-Length') ?? 0);
      if (length === 0) return next();
      if (length > largest) throw new Refusal('too large', 'That is too much at once');
      // The types of browsers do not tell that a body is read like any list.
      const getBody = () => c.req.raw.body as unknown as AsyncIterable<Uint8Array>;
      const file = length > LARGE ? await spool.store(getBody()) : undefined;
      // What is small comes in before its turn as well: as bytes, which take no room from texts.
      if (!file) await c.req.arrayBuffer();
      try {
        await withMemory(getSender(c), length * growth, async () => {
          // Here `c.req.text()` looks first.
          if (file) Object.assign(c.req.bodyCache, { text: Promise.resolve(await text(file)) });
          await next();
        });
      } finally {
        file?.destroy();
      }
    };
  };
}
