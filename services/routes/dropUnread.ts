import { getHeapStatistics } from 'node:v8';
import type { HttpBindings } from '@hono/node-server';
import type { MiddlewareHandler } from 'hono';

/**
 * Answers stay in memory until their readers have taken them. Where all of them come to too much, this
 * ends the connections that leave most of theirs: some never read.
 */
export function dropUnread(memory = getHeapStatistics().heap_size_limit / 16): MiddlewareHandler {
  const answers = new Set<HttpBindings['outgoing']>();

  function makeRoom(): void {
    let total = 0;
    for (const answer of answers) total += answer.writableLength;
    if (total <= memory) return;
    for (const answer of [...answers].sort((a, b) => b.writableLength - a.writableLength)) {
      if (total <= memory) return;
      total -= answer.writableLength;
      answer.destroy();
    }
  }
  setInterval(makeRoom, 1000).unref();

  return async (c, next) => {
    const { outgoing } = c.env as Partial<HttpBindings>;
    if (outgoing) {
      answers.add(outgoing);
      outgoing.once('close', () => answers.delete(outgoing));
    }
    await next();
  };
}
