import type { MiddlewareHandler } from 'hono';
import { createTurns } from '../createTurns';
import { getNetwork } from './getNetwork';
import type { ServiceEnv } from './ServiceEnv';

/** Serves the requests of each network one at a time. */
export function takeTurns(): MiddlewareHandler<ServiceEnv> {
  const inTurn = createTurns();
  return (c, next) => inTurn(getNetwork(c), next);
}
