import { join } from 'node:path';
import { Hono } from 'hono';
import { createTemporaryPassword, logIn, resetPassword } from '../accounts/sessions';
import { sendOut } from '../outbox';
import { readBody } from './readBody';
import type { ServiceEnv, Services } from './ServiceEnv';

/** Logging in, and the way back in for those who have forgotten their password. */
export function createSessionRoutes({ database: queries, schema, key, dataDir }: Services) {
  const context = { queries, schema, key };
  return new Hono<ServiceEnv>()
    .post('/', async (c) => c.json(await logIn(await readBody(c), context)))
    .post('/forgot_password', async (c) => {
      const { email, appName } = await readBody(c);
      const password = await createTemporaryPassword(String(email), context);
      if (password) {
        await sendOut(join(dataDir, 'outbox'), 'mail', {
          to: email,
          subject: `Your temporary ${appName} password`,
          text: `Log in with this password within one day, then choose a new one: ${password}`,
        });
      }
      // The answer is the same for an address that nobody has.
      return c.json({});
    })
    .post('/reset_password', async (c) => {
      const { password } = await readBody(c);
      await resetPassword(password, c.get('session'), context);
      return c.json({});
    });
}
