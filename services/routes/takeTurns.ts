import type { Context, MiddlewareHandler } from 'hono';
import { createTurns } from '../createTurns';
import type { ServiceEnv } from './ServiceEnv';

/** Serves the requests of each sender one at a time. */
export function takeTurns(
  getSender: (c: Context<ServiceEnv>) => number | string,
): MiddlewareHandler<ServiceEnv> {
  const inTurn = createTurns();
  return (c, next) => inTurn(getSender(c), next);
}
