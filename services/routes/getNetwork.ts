import { isIPv6 } from 'node:net';
import { getConnInfo } from '@hono/node-server/conninfo';
import type { Context } from 'hono';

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
