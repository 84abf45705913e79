import { randomBytes } from 'node:crypto';
import { LatestMap } from './LatestMap';

export const createId = (kind: string): string => `${kind}_${randomBytes(12).toString('hex')}`;

/** All that is kept of a card or a bank account. */
interface Source {
  id: string;
  last4: string;
  brand?: string;
  bank_name?: string;
}

interface Customer {
  source: Source;
  subscription?: { quantity: number; current_period_end: number };
}

/** A payment that is turned down, with the reason for the user. */
export class Declined extends Error {}

const PLAN_CENTS = 1999;
const PERIOD = 30 * 24 * 60 * 60;
const LARGEST_AMOUNT = 999_999.99;

/** Fails for what no card can be charged with. */
function requirePayable(amount: number, quantity: number): void {
  if (!(quantity > 0 && amount >= 0.005)) throw new Declined('There is no amount to pay.');
  if (!Number.isInteger(quantity)) throw new Declined('The quantity must be a whole number.');
  if (amount > LARGEST_AMOUNT) throw new Declined('This amount is too large.');
}

export type Fields = Partial<Record<string, string>>;

/** Tokens and customers, in memory. No money moves: `charge` is told what would have been paid. */
export function createLedger(charge: (what: object) => Promise<void>) {
  const tokens = new LatestMap<Source>();
  // The protocol has no session: a customer's id is all that guards it.
  const customers = new LatestMap<Customer>();

  function describe(id: string) {
    const { source, subscription } = customers.get(id) ?? {};
    return (
      source && {
        sources: { data: [source] },
        default_source: source.id,
        subscriptions: { data: subscription ? [subscription] : [] },
        latestInvoiceAmount: subscription && PLAN_CENTS * subscription.quantity,
      }
    );
  }

  /** A token works once. */
  function getSource(token: string | undefined, customer?: Customer): Source {
    const source = token ? tokens.get(token) : customer?.source;
    tokens.delete(token ?? '');
    if (!source) throw new Declined('There is no card or account to charge.');
    if (source.last4 === '0002') throw new Declined('Your card was declined.');
    return source;
  }

  return {
    describe,

    createToken(source: Omit<Source, 'id'>): string {
      const token = createId('tok');
      tokens.set(token, { ...source, id: createId('src') });
      return token;
    },

    /** Charges an amount, or subscribes to a plan; a subscriber only gets the new card. */
    async pay(fields: Fields) {
      const { amount, currency = 'usd', planId, stripeCustomerId = '' } = fields;
      const quantity = planId ? Number(fields.quantity || 1) : 1;
      const due = planId ? (PLAN_CENTS * quantity) / 100 : Number(amount);
      requirePayable(due, quantity);
      const known = customers.get(stripeCustomerId);
      const source = getSource(fields.stripeToken || fields.stripe_bank_account_token, known);
      const id = known ? stripeCustomerId : createId('cus');
      const isNew = planId && !known?.subscription;
      const subscription = isNew
        ? { quantity, current_period_end: Math.round(Date.now() / 1000) + PERIOD }
        : known?.subscription;
      customers.set(id, { source, subscription });
      if (isNew || !planId)
        await charge({
          amount: due,
          currency,
          planId,
          last4: source.last4,
          to: fields.receipt_email,
        });
      return { stripe_customer_id: id, customer: describe(id) };
    },

    unsubscribe(id: string): void {
      delete customers.get(id)?.subscription;
    },
  };
}
