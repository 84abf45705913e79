import axios, { isAxiosError } from 'axios';
import { stringify } from 'qs';
import { endpoints } from './settings';

/** A card or a bank account that the payments server has kept. */
export interface PaymentSource {
  id: string;
  last4: string;
  brand?: string;
  bank_name?: string;
}

export interface Customer {
  sources?: { data?: PaymentSource[] };
  default_source?: string;
  /** A period ends at so many seconds since 1970. */
  subscriptions?: { data?: { current_period_end?: number }[] };
  /** In hundredths. */
  latestInvoiceAmount?: number;
}

/** What has paid last. */
export const getPayer = (customer?: Customer): PaymentSource | undefined => {
  const sources = customer?.sources?.data;
  return sources?.find(({ id }) => id === customer?.default_source) ?? sources?.[0];
};

export interface PaymentAnswer {
  stripe_customer_id?: string;
  customer?: Customer;
}

export interface Card {
  number: string;
  exp_month: string;
  exp_year: string;
  cvc: string;
}

/** No session goes with any of these requests. */
export const http = axios.create({ timeout: 20_000 });

const FORM = 'application/x-www-form-urlencoded';

export const getAddress = (base: string, ...path: string[]): string =>
  [base, ...path.map(encodeURIComponent)].join('/');

export const get = async <T>(base: string, ...path: string[]): Promise<T> =>
  (await http.get<T>(getAddress(base, ...path))).data;

/** The server carries out one request for each key, however often it is sent. */
export async function postPayment(
  url: string,
  fields: object,
  key: string,
): Promise<PaymentAnswer> {
  const headers = { 'Content-Type': FORM, 'Idempotency-Key': key };
  const answer = await http.post<PaymentAnswer | null>(url, stringify(fields), { headers });
  console.info('resp.:', answer.status, answer.data);
  return answer.data ?? {};
}

export const withoutSpaces = (fields: Record<string, unknown>): object =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [
      name,
      typeof value === 'string' ? value.replace(/\s/g, '') : value,
    ]),
  );

/** Turns a card into a token that pays once. The card itself goes nowhere else. */
export async function getCardToken(card: Card, publicKey: string): Promise<string> {
  const bearer = `Bearer ${publicKey}`;
  const headers = {
    Authorization: bearer,
    'Authorization-Type': bearer,
    'Content-Type': `${FORM};charset=UTF-8`,
  };
  return (await http.post<{ id: string }>(endpoints.tokenURL, stringify({ card }), { headers }))
    .data.id;
}

interface FailureBody {
  error_description?: string;
  error?: { message?: string };
}

/** What a server has answered to a failed request; nothing if none has. */
export const getAnswer = (failure: unknown) =>
  isAxiosError<FailureBody | undefined>(failure) ? failure.response : undefined;

export const getMessage = (failure: unknown): string =>
  failure instanceof Error ? failure.message : '';

/** The words for the user: those of the server, or those of a check that was made here. */
export function getFailureText(failure: unknown): string | undefined {
  const body = getAnswer(failure)?.data;
  return (
    (isAxiosError(failure)
      ? (body?.error_description ?? body?.error?.message)
      : getMessage(failure)) || undefined
  );
}

/** Never the failure itself: it holds the request, and so the card and the keys. */
export const logFailure = (prefix: string, failure: unknown): void =>
  console.warn(prefix, getMessage(failure), getAnswer(failure)?.status ?? '');

const NOT_CONFIGURED: Record<number, string> = {
  505: 'Stripe has not been configured. Parameter appid missing',
  506: 'Stripe has not been configured. App ID not found',
  507: 'Stripe has not been configured. Connect Stripe ID not found for user',
};

export function getStatusText(failure: unknown): string | undefined {
  const answer = getAnswer(failure);
  return answer
    ? NOT_CONFIGURED[answer.status]
    : `Unable to access server for Stripe status: ${getMessage(failure)}`;
}
