/*
 * Builds three groups of Hono routes: places, custom actions and values kept for a user, then push
 * messages, then analytics. Values and messages are written only after the path or body has been
 * checked, and a request that fails a check ends in a thrown Refusal. The routes hold no state
 * between requests: values last in the table user_values, messages in the outbox. The values of a
 * user hang on the session of the request, while push messages and new devices are vouched for by
 * a token inside the body.
 */
import { join } from 'node:path';
import { Hono } from 'hono';
import { getSession } from '../accounts/sessions';
import { parseNumber } from '../database/conditions';
import { requireSession } from '../database/rights';
import { sql } from '../database/sql';
import { sendOut } from '../outbox';
import { describePoint, getPlace, searchPlaces } from '../places';
import { Refusal, tooMuch } from '../refusal';
import { readBody, requireMembers, type Body } from './readBody';
import type { ServiceEnv, Services } from './ServiceEnv';

/** Of all values that libraries keep for one member, in letters. */
const MOST_KEPT = 100_000;

/** The small services behind the database service's address: places, usage, custom actions, values of a user. */
export function createPlatformRoutes({ database, customActions }: Services) {
  return new Hono<ServiceEnv>()
    .get('/device-location', (c) => {
      // A coordinate for which parseNumber has no value becomes Infinity and fails the range check
      // below, so one test covers both missing and impossible numbers. NaN would pass it, because
      // it compares as false.
      const latitude = parseNumber(c.req.query('latitude')) ?? Infinity;
      const longitude = parseNumber(c.req.query('longitude')) ?? Infinity;
      if (Math.abs(latitude) > 90 || Math.abs(longitude) > 180) {
        throw new Refusal('invalid', { message: 'There is no such place' });
      }
      return c.json(describePoint(latitude, longitude));
    })
    .get('/proxy-api/google/:app', (c) => c.json(searchPlaces(c.req.query('search') ?? '')))
    .get('/google', (c) => {
      const place = getPlace(c.req.query('placeId') ?? '');
      if (!place) throw new Refusal('gone', 'There is no such place');
      return c.json(place);
    })
    .post('/app-actions', async (c) => {
      requireMembers(await readBody(c), ['actionType', 'sourceType', 'date', 'appId']);
      return c.json({});
    })
    .post('/custom-actions/:id', async (c) => {
      const run = customActions.get(c.req.param('id'));
      if (!run) throw new Refusal('gone', 'There is no such action');
      const { inputs = {} } = await readBody(c);
      return c.json({ response: { data: await run(inputs as Body, c.get('session')) } });
    })
    .get('/values', async (c) => {
      const { userId } = requireSession(c.get('session'));
      // Gives one row for each library, with its keys gathered into one object. Somebody who has
      // kept nothing gets no rows, and so an empty record.
      const rows = await database.query<{ library: string; values: object }>(
        sql`select library, jsonb_object_agg(key, value) as values from user_values
          where user_id = ${userId} group by library`,
      );
      return c.json(Object.fromEntries(rows.map(({ library, values }) => [library, values])));
    })
    .put('/values/:path{.+}', async (c) => {
      const { userId } = requireSession(c.get('session'));
      const { value = null } = await readBody(c);
      // A library's name may hold a "/" itself.
      const [, library, key] = /^(.+)\/([^/]+)$/.exec(c.req.param('path')) ?? [];
      if (!library || !key) throw new Refusal('invalid', 'Missing: key');
      const text = JSON.stringify(value);
      // The row is inserted only if it fits beside the user's other values. The value being
      // replaced is left out of the sum: writing 95,000 letters over 90,000 counts as 95,000, not
      // 185,000. Without coalesce, a user's first value would be compared with null and never
      // kept.
      const kept = await database.query(
        sql`insert into user_values (user_id, library, key, value)
          select ${userId}::int, ${library}::text, ${key}::text, ${text}::jsonb
            where ${library.length + key.length + text.length}::int +
              (select coalesce(sum(length(library || key || value::text)), 0) from user_values
                where user_id = ${userId} and (library, key) <> (${library}, ${key})) <= ${MOST_KEPT}
          on conflict (user_id, library, key) do update set value = excluded.value
          returning key`,
      );
      if (kept.length === 0) throw tooMuch();
      return c.json({ [library]: { [key]: value } });
    });
}

/** Push messages: there are no phones to send them to, so they go to the outbox. */
export function createNotificationRoutes({
  database: queries,
  schema,
  rights,
  key,
  dataDir,
}: Services) {
  // An absent token is passed on as undefined, since String would turn it into the word
  // "undefined".
  const requireSender = async ({ token }: Body) =>
    requireSession(
      await getSession(token ? String(token) : undefined, rights, { queries, schema, key }),
    );
  return new Hono<ServiceEnv>()
    .post('/devices', async (c) => {
      const body = await readBody(c);
      await requireSender(body);
      requireMembers(body, ['deviceId', 'appId', 'platform']);
      return c.json({});
    })
    .post('/devices/unregister', async (c) => {
      requireMembers(await readBody(c), ['deviceId', 'appId']);
      return c.json({});
    })
    .post('/notifications', async (c) => {
      const body = await readBody(c);
      // The sender's right is checked before the members, so others do not learn which ones are
      // missing.
      if (!(await requireSender(body)).isModerator) {
        throw new Refusal('forbidden', 'Only moderators send messages in the name of the shop');
      }
      requireMembers(body, ['appId', 'audience', 'titleText', 'bodyText', 'payload']);
      const { appName, audience, titleText, bodyText, payload } = body;
      // Picks out what is stored, because the body also carries the sender's token.
      const message = { appName, audience, titleText, bodyText, payload };
      await sendOut(join(dataDir, 'outbox'), 'push', message);
      return c.json({});
    });
}

/** Analytics: reports are checked and dropped. */
export const createAnalyticsRoutes = () =>
  new Hono<ServiceEnv>()
    .post('/events', async (c) => {
      requireMembers(await readBody(c), ['appId', 'event', 'metadata']);
      return c.json({});
    })
    .post('/users', async (c) => {
      requireMembers(await readBody(c), ['appId', 'userId']);
      return c.json({});
    });
