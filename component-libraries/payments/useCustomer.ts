import { useEffect, useEffectEvent, useState } from 'react';
import type { PaymentProps } from './paymentProps';
import { get, getAnswer, getStatusText, logFailure, type Customer } from './protocol';
import { endpoints } from './settings';

/** The user as the payments server knows them. */
export interface Saved {
  /** Null once the user has turned to another account than the one that was kept. */
  id?: string | null;
  customer?: Customer;
  /** Nobody can tell whether there is a customer: the user is a guest, or the look-up has failed. */
  doubt?: 'no user' | 'no answer';
}

/** The key under which a customer's id is kept for the user. */
export type CustomerKey = 'stripeCustomerId' | 'stripeACHCustomerId';

export async function fetchStripeCustomer(
  { appId = '', _getUserId, _getUserValue }: PaymentProps,
  key: CustomerKey,
  logLine = 'PROBLEM FETCHING STRIPE CUSTOMER:',
): Promise<Saved> {
  const id = await _getUserValue?.(key);
  // That is the answer for guests, and for users whose values cannot be read.
  if (id === null) return { doubt: _getUserId?.() === undefined ? 'no user' : 'no answer' };
  if (typeof id !== 'string' || !id) return {};
  try {
    return { id, customer: await get<Customer>(endpoints.customerURL, appId, id) };
  } catch (failure) {
    logFailure(logLine, failure);
    // A customer whom the server does not know has nothing that could be paid for twice.
    return getAnswer(failure)?.status === 404 ? {} : { id, doubt: 'no answer' };
  }
}

/** Asks the payments server for the app's key and for the user's customer, when first shown. */
export function useCustomer(
  props: PaymentProps,
  key: CustomerKey,
  generalFailure: string,
  logLine?: string,
) {
  const { appId, advanced } = props;
  const isTest = Boolean(advanced?.enabled);
  const [ownKey, setOwnKey] = useState<string>();
  const [saved, setSaved] = useState<Saved | undefined>(isTest ? {} : undefined);
  const [errorMessage, setErrorMessage] = useState<string>();

  const stripeVerifyConnect = (app: string) =>
    get<{ publishable_key?: string }>(endpoints.verifyURL, app).then(
      (status) => setOwnKey(status.publishable_key),
      (failure) => {
        logFailure('PROBLEM WITH STRIPE VERIFY CONNECT:', failure);
        setErrorMessage(getStatusText(failure) ?? generalFailure);
      },
    );

  const start = useEffectEvent(() => {
    if (isTest) return;
    if (appId) void stripeVerifyConnect(appId);
    void fetchStripeCustomer(props, key, logLine).then(setSaved);
  });
  useEffect(() => start(), []);

  const publicKey = isTest ? advanced?.test_mode_public_token : ownKey;
  return { key, generalFailure, isTest, publicKey, saved, setSaved, errorMessage, setErrorMessage };
}

export type Account = ReturnType<typeof useCustomer>;
