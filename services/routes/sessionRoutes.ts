import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { Hono } from 'hono';
import { createTemporaryPassword, logIn, resetPassword } from '../accounts/sessions';
import { sendOut } from '../outbox';
import { getNetwork } from './getNetwork';
import { readBody, requireMembers } from './readBody';
import type { ServiceEnv, Services } from './ServiceEnv';
import { takeTurns } from './takeTurns';

/** Longer than a mail takes, in milliseconds. */
const MAIL_TIME = 250;

/** Logging in, and the way back in for those who have forgotten their password. */
export function createSessionRoutes({ app, database, schema, key, dataDir }: Services) {
  const context = { queries: database, schema, key };
  async function sendTemporaryPassword(email: string): Promise<void> {
    const given = await createTemporaryPassword(email, context);
    if (!given) return;
    await sendOut(join(dataDir, 'outbox'), 'mail', {
      to: given.to,
      // Not the name in the request: a stranger would choose the words of the shop's mail.
      subject: `Your temporary ${app.name} password`,
      text: `Log in with this password within one day, then choose a new one: ${given.password}`,
    });
  }

  // A password takes long to check or to store.
  const inTurn = takeTurns();

  return new Hono<ServiceEnv>()
    .post('/', inTurn, async (c) => c.json(await logIn(await readBody(c), getNetwork(c), context)))
    .post('/forgot_password', async (c) => {
      const body = await readBody(c);
      requireMembers(body, ['email']);
      // The answer is the same for an address that nobody has, and takes as long.
      await Promise.all([sendTemporaryPassword(String(body.email)), setTimeout(MAIL_TIME)]);
      return c.json({});
    })
    .post('/reset_password', inTurn, async (c) => {
      const { password } = await readBody(c);
      await resetPassword(password, c.get('session'), database, schema);
      return c.json({});
    });
}
