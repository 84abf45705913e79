import { randomUUID } from 'expo-crypto';
import { useRef, useState } from 'react';
import type { PaymentProps } from './paymentProps';
import { getAnswer, getFailureText, logFailure, postPayment, type PaymentAnswer } from './protocol';
import type { Account } from './useCustomer';

/** A request for money, and what to do once it is known to have been paid. */
export interface Payment {
  url: string;
  fields: object;
  onPaid(answer: PaymentAnswer): void;
}

const UNCONFIRMED = 'We could not confirm your payment. Try again; you will not be charged twice.';

/** A gateway answers so when it has heard nothing itself. */
const isUnanswered = (failure: unknown) =>
  [undefined, 502, 503, 504].includes(getAnswer(failure)?.status);

/** The money has been paid, whatever becomes of this. */
async function afterwards(run: () => unknown): Promise<void> {
  try {
    await run();
  } catch (failure) {
    logFailure('PROBLEM AFTER THE PAYMENT:', failure);
  }
}

/**
 * Pays what `prepare` puts together, one payment at a time. A payment without an answer may have been
 * made: the next tap repeats it under the same key, in place of making another.
 */
export function usePayment(
  props: PaymentProps,
  { key, generalFailure, isTest, publicKey, setErrorMessage }: Account,
  prepare: (publicKey: string) => Promise<Payment>,
  noKey = 'Platform Error: stripe public key not provided.',
) {
  const unconfirmed = useRef<Payment & { id: string }>(undefined);
  const [submitting, setSubmitting] = useState(false);

  function handleSuccess({ stripe_customer_id: id }: PaymentAnswer): void {
    // A test customer must not take the place of the real one.
    if (!isTest) void afterwards(() => props._setUserValue?.(key, id));
    void afterwards(() => props.paybuttonbutton?.onSuccess?.());
  }

  async function send(): Promise<void> {
    if (!props.appId) throw new Error('Platform Error: App ID not provided.');
    if (!publicKey) throw new Error(noKey);
    unconfirmed.current ??= { ...(await prepare(publicKey)), id: randomUUID() };
    const { url, fields, id, onPaid } = unconfirmed.current;
    const answer = await postPayment(url, fields, id).catch((failure): PaymentAnswer => {
      if (isUnanswered(failure)) return {};
      unconfirmed.current = undefined;
      throw failure;
    });
    if (!answer.stripe_customer_id) throw new Error(UNCONFIRMED);
    unconfirmed.current = undefined;
    onPaid(answer);
    handleSuccess(answer);
  }

  async function stripeValidate(): Promise<void> {
    setErrorMessage(undefined);
    setSubmitting(true);
    try {
      await send();
    } catch (failure) {
      logFailure('PROBLEM WITH THE PAYMENT:', failure);
      setErrorMessage(getFailureText(failure) ?? generalFailure);
    }
    setSubmitting(false);
  }
  return { stripeValidate, submitting };
}
