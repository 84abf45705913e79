/*
 * Answers an app's payment requests from memory and reports onboarding results over sockets. A
 * card form or a linked bank account becomes a token in the ledger; a payment spends that token
 * and sends out a charge. The answer to the onboarding form goes to the listener of the channel
 * named in its address, or waits until one connects. The state lives within one call of
 * `createPayments`, so its routes and sockets belong together.
 */
import type { Server as HttpServer } from 'node:http';
import { Hono, type Context, type Next } from 'hono';
import { Server as Sockets, type Socket } from 'socket.io';
import { sendOut } from '../outbox';
import { readBody } from '../routes/readBody';
import { checkCard, describeCard } from './checkCard';
import { createId, createLedger, Declined, type Fields } from './createLedger';
import { LatestMap } from './LatestMap';
import { BANK, closingPage, getLinkPage, linkScript, onboardingPage } from './pages';

/**
 * Of a name sent twice the last value counts; a field that was not sent is undefined.
 */
const readForm = async ({ req }: Context): Promise<Fields> =>
  Object.fromEntries(new URLSearchParams(await req.text()));

/** A channel's namespace is the path of its address. */
const CHANNEL = /^\/payments\/[0-9a-f-]{36}$/;

/**
 * Plays the payments server, the card tokens, the bank-linking page and the status channel. Every
 * charge is a file in the outbox.
 */
export function createPayments(appId: string, outbox: string) {
  const ledger = createLedger((charge) => sendOut(outbox, 'charge', charge));
  const [publicKey, linkToken] = [createId('pk'), createId('public')];
  // Holds promises, not results, so a repeat that comes while the first payment still runs waits
  // for that one.
  const answers = new LatestMap<ReturnType<typeof ledger.pay>>();
  const sockets = new Sockets({
    cors: { origin: '*' },
    serveClient: false,
    cleanupEmptyChildNamespaces: true,
    // Listeners say next to nothing, and what they say is kept until it has come whole.
    maxHttpBufferSize: 10_000,
  });
  const listeners = new Map<string, Socket>();
  /** Outcomes that have come before their listeners. */
  const waiting = new LatestMap<object>();

  const channels = sockets.of(CHANNEL);
  const connections = new WeakSet<object>();
  channels.use(({ conn }, next) => {
    // Asks before it adds: the other way round the first channel would be refused as well. The
    // weak set does not keep closed connections alive.
    next(connections.has(conn) ? new Error('A connection has one channel') : undefined);
    connections.add(conn);
  });
  channels.on('connection', (socket) => {
    const { name } = socket.nsp;
    listeners.set(name, socket);
    // After a reconnect a new socket may already stand under this name, and the late end of the
    // old one must not remove it.
    socket.on('disconnect', () => listeners.get(name) === socket && listeners.delete(name));
    const outcome = waiting.get(name);
    // `delete` tells whether something waited, so the outcome has to be fetched before it; it is
    // told once.
    if (waiting.delete(name)) socket.emit('stripeMessage', outcome);
  });

  function tell(namespace: string, outcome: object): void {
    const name = `/payments/${namespace}`;
    // Undefined without a listener. The outcome is then kept, but only for a name that a socket
    // could connect to, and a later one replaces it.
    const isHeard = listeners.get(name)?.emit('stripeMessage', outcome);
    if (!isHeard && CHANNEL.test(name)) waiting.set(name, outcome);
  }

  const refuseApp = (c: Context) => c.json({ error_description: 'App ID not found' }, 506);
  const checkApp = async (c: Context, next: Next) =>
    c.req.param('app') === appId ? next() : refuseApp(c);

  async function pay(c: Context) {
    const fields = await readForm(c);
    if (fields.app_id !== appId) return refuseApp(c);
    const key = c.req.header('Idempotency-Key') ?? createId('key');
    const answer = answers.get(key) ?? ledger.pay(fields);
    // Setting it anew makes a repeated key the latest, so it is forgotten later. A declined
    // payment is kept too and answers a repeat with the same 402.
    answers.set(key, answer);
    try {
      return c.json(await answer);
    } catch (error) {
      if (!(error instanceof Declined)) throw error;
      return c.json({ error_description: error.message }, 402);
    }
  }

  const routes = new Hono()
    .get('/stripestatus/:app', checkApp, (c) => c.json({ publishable_key: publicKey }))
    .post('/v1/tokens', async (c) => {
      const key = c.req.header('Authorization')?.replace('Bearer ', '') ?? '';
      const form = await readForm(c);
      const message =
        key === publicKey || key.startsWith('pk_test_') ? checkCard(form) : 'Invalid API key.';
      return message
        ? c.json({ error: { message } }, 402)
        : c.json({ id: ledger.createToken(describeCard(form)) });
    })
    .post('/processstripepymt', pay)
    .post('/processachpymt', pay)
    .get('/customers/:app/:id', checkApp, (c) => {
      const customer = ledger.describe(c.req.param('id') ?? '');
      return customer ? c.json(customer) : c.notFound();
    })
    .delete('/customers/:app/:id/subscription', checkApp, (c) => {
      const id = c.req.param('id') ?? '';
      // An unknown id changes nothing here and gets the 404 below.
      ledger.unsubscribe(id);
      const customer = ledger.describe(id);
      return customer ? c.json({ customer }) : c.notFound();
    })
    .get('/plaid/:app', checkApp, (c) =>
      c.json({ plaid_client_id: 'stand-in', plaid_public_key: publicKey }),
    )
    .get('/link/v2/stable/link.html', (c) => c.html(getLinkPage(linkToken)))
    .get('/link/v2/stable/link-initialize.js', (c) =>
      c.body(linkScript, 200, { 'Content-Type': 'text/javascript' }),
    )
    .post('/strpbankaccounttoken', async (c) =>
      (await readBody(c)).public_token === linkToken
        ? c.json({ bankAccountToken: ledger.createToken(BANK) })
        : c.json({ error_description: 'This account has not been linked.' }, 400),
    )
    .get('/customerredirecturi/:namespace/:app', checkApp, (c) => {
      // Encoded, so that a slash in the namespace stays within one part of the path. The address
      // leads to the form below where these routes are mounted under /payments.
      const path = `/payments/onboarding/${encodeURIComponent(c.req.param('namespace') ?? '')}`;
      return c.json({ redirect_uri: new URL(path, c.req.url).href });
    })
    .get('/onboarding/:namespace', (c) => c.html(onboardingPage))
    .post('/onboarding/:namespace', async (c) => {
      // Any answer but 'yes', also a missing one, counts as a refusal.
      const success = (await readForm(c)).answer === 'yes';
      const result = success
        ? { stripe_account_id: createId('acct') }
        : { error: 'The connection was refused.' };
      tell(c.req.param('namespace'), { type: 'stripe', success, ...result });
      return c.html(closingPage);
    });

  return { routes, attach: (server: HttpServer) => void sockets.attach(server) };
}
