import { isIPv6 } from 'node:net';
import { getConnInfo } from '@hono/node-server/conninfo';
import type { Context, MiddlewareHandler } from 'hono';
import type { ServiceEnv } from './ServiceEnv';

/**
 * Where a request comes from. No header is asked: whoever guesses would write a new one each time. A
 * household has more IPv6 addresses than anybody can count: those of one network are as good as one.
 */
export function getNetwork(c: Context): string {
  const { address = '' } = getConnInfo(c).remote;
  if (!isIPv6(address) || address.startsWith('::ffff:')) return address;
  const [start = ''] = address.split('::');
  return [...start.split(':'), 0, 0, 0].slice(0, 4).join(':');
}

/** Serves one request of each sender at a time: whoever sends many at once holds up nobody else. */
export function takeTurns(
  getSender: (c: Context<ServiceEnv>) => number | string,
): MiddlewareHandler<ServiceEnv> {
  /** The end of what each sender has sent last, while that is being served. */
  const last = new Map<number | string, Promise<void>>();
  return async (c, next) => {
    const sender = getSender(c);
    const turn = Promise.resolve(last.get(sender)).then(next);
    const ended = turn
      .catch(() => undefined)
      .then(() => {
        if (last.get(sender) === ended) last.delete(sender);
      });
    last.set(sender, ended);
    await turn;
  };
}
