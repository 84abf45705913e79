import { StringDecoder } from 'node:string_decoder';
import { getHeapStatistics } from 'node:v8';
import type { Context, MiddlewareHandler } from 'hono';
import { readToken } from '../accounts/tokens';
import { createBudget } from '../createBudget';
import { Refusal } from '../refusal';
import { getNetwork } from './getNetwork';

interface Kind {
  /** In bytes. Longer bodies are refused. */
  largest: number;
  /** How many times its size a body takes in memory while it is worked on. */
  growth: number;
}

interface Bounds {
  /** For all bodies together, in bytes. */
  memory: number;
  /** How long a body may stand still, or wait for others to make room, in milliseconds. */
  patience: number;
}

const usualBounds: Bounds = { memory: getHeapStatistics().heap_size_limit / 2, patience: 15_000 };

/** What has to come of a body while patience lasts: even the slowest phones send more. */
const LEAST = 64 * 1024;

const tooLarge = () => new Refusal('too large', 'That is too much at once');

/** Reads a body whole. Fails when it stalls: whoever held back its end would keep its room. */
async function read(body: ReadableStream<Uint8Array>, largest: number, patience: number) {
  const [reader, decoder] = [body.getReader(), new StringDecoder()];
  let [text, size, before] = ['', 0, 0];
  let watch: NodeJS.Timeout | undefined;
  const stalled = new Promise<never>((_, reject) => {
    watch = setInterval(() => {
      if (size - before < LEAST) reject(new Refusal('too slow', 'The connection is too slow'));
      before = size;
    }, patience);
  });
  try {
    for (;;) {
      const { done, value } = await Promise.race([reader.read(), stalled]);
      if (done) return text + decoder.end();
      size += value.length;
      if (size > largest) throw tooLarge();
      text += decoder.write(Buffer.from(value.buffer, value.byteOffset, value.length));
    }
  } finally {
    clearInterval(watch);
  }
}

/**
 * Has bodies come in while there is memory for them, shared out between members, and the networks of
 * guests: each is bounded by itself, but all of them together would be too much.
 */
export function createReceiver(key: Buffer, { memory, patience } = usualBounds) {
  const reserve = createBudget(memory, patience);

  const getSender = (c: Context): number | string =>
    readToken(c.req.header('Authorization')?.replace('Bearer ', '') ?? '', key)?.userId ??
    getNetwork(c);

  return ({ growth, ...kind }: Kind): MiddlewareHandler => {
    const largest = Math.min(kind.largest, memory / 2 / growth);
    return async (c, next) => {
      const { body } = c.req.raw;
      if (!body) return next();
      // Such a body may come in a million pieces, which take more time and memory than any length.
      if (c.req.header('Transfer-Encoding')) {
        throw new Refusal('without length', 'The length must be told');
      }
      const length = Number(c.req.header('Content-Length') ?? 0);
      if (length > largest) throw tooLarge();
      const giveBack = await reserve(getSender(c), length * growth);
      try {
        const text = await read(body, largest, patience);
        // Here `c.req.text()` looks first. A new request would hold it twice.
        Object.assign(c.req.bodyCache, { text: Promise.resolve(text) });
        await next();
      } finally {
        giveBack();
      }
    };
  };
}
