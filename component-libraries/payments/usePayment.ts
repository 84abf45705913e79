import { randomUUID } from 'expo-crypto';
import { useEffect, useState } from 'react';
import type { PaymentProps } from './paymentProps';
import { getAnswer, getFailureText, logFailure, postPayment, type PaymentAnswer } from './protocol';
import { findPayment, forgetPayment, keepPayment, type SentPayment } from './sentPayments';
import type { Account } from './useCustomer';

interface PaymentPlan {
  url: string;
  /** What is paid for: a payment without an answer is repeated only for the same. */
  purpose: unknown[];
  /** It runs already: a request changes only who pays, and is made anew at each tap. */
  isPaid?: boolean;
  /** It goes on until it is stopped, for which the account has to know the customer. */
  goesOn?: boolean;
  /** Puts together what the server is to know. */
  prepare(publicKey: string): Promise<object>;
  onPaid(answer: PaymentAnswer): void;
  noKey?: string;
  /** What stands in the log before a failure: of the preparations, or of the payment itself. */
  logLines: { preparation: string; payment: string };
}

const UNCONFIRMED = 'We could not confirm your payment. Try again; you will not be charged twice.';
const NOT_KEPT = 'We could not add this to your account. Try again; you will not be charged twice.';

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
 * Makes one payment at a time. One without an answer may have been made: each tap repeats it, in place
 * of making another, until there is an answer. That holds on later visits too.
 */
export function usePayment(
  props: PaymentProps,
  { key, generalFailure, isTest, publicKey, saved, setErrorMessage }: Account,
  plan: PaymentPlan,
) {
  const { url, isPaid = false, goesOn, prepare, onPaid, logLines } = plan;
  const { noKey = 'Platform Error: stripe public key not provided.' } = plan;
  const { appId, _getUserId, _setUserValue, paybuttonbutton } = props;
  const purpose = JSON.stringify([appId, _getUserId?.(), key, isTest, ...plan.purpose]);
  const [last, setUnconfirmed] = useState<SentPayment>();
  const unconfirmed = last?.purpose === purpose ? last : undefined;
  const [submitting, setSubmitting] = useState(false);

  useEffect(() => {
    let isCurrent = true;
    async function resume() {
      if (isPaid) await forgetPayment(purpose);
      const found = await findPayment(purpose);
      if (!isCurrent) return;
      setUnconfirmed(found);
      setErrorMessage((told) => (found ? UNCONFIRMED : told === UNCONFIRMED ? undefined : told));
    }
    void resume();
    return () => {
      isCurrent = false;
    };
  }, [isPaid, purpose, setErrorMessage]);

  async function forget(): Promise<void> {
    setUnconfirmed(undefined);
    await forgetPayment(purpose);
  }

  /** Keeps the customer for the next time. Tells the user where that has failed and matters. */
  async function keepCustomer(id: string): Promise<string | undefined> {
    // Neither a test customer nor a new one may take the place of one who has a subscription.
    const isUnknown = saved?.doubt && !saved.id;
    if (isTest || (isUnknown && !goesOn)) return undefined;
    const keep = async () => _setUserValue?.(key, id);
    if (!goesOn || id === saved?.id) {
      void afterwards(keep);
      return undefined;
    }
    return keep().then(
      () => undefined,
      () => NOT_KEPT,
    );
  }

  function handleSuccess(answer: PaymentAnswer): void {
    onPaid(answer);
    void afterwards(() => paybuttonbutton?.onSuccess?.());
  }

  /** The payment that has got no answer yet, or else a new one. */
  async function getPayment(): Promise<SentPayment> {
    if (!appId) throw new Error('Platform Error: App ID not provided.');
    if (!publicKey) throw new Error(noKey);
    const sent = unconfirmed ?? (await findPayment(purpose));
    return sent ?? { id: randomUUID(), purpose, fields: await prepare(publicKey) };
  }

  async function send(payment: SentPayment): Promise<void> {
    // The keys of test payments are not for the device's storage.
    if (!isPaid && !isTest) await keepPayment(payment);

    const answer = await postPayment(url, payment.fields, payment.id).catch(
      async (failure): Promise<PaymentAnswer> => {
        if (isUnanswered(failure)) return {};
        await forget();
        throw failure;
      },
    );
    const { stripe_customer_id: id } = answer;
    const problem = id ? await keepCustomer(id) : UNCONFIRMED;
    if (problem) {
      if (!isPaid) setUnconfirmed(payment);
      throw new Error(problem);
    }
    await forget();
    handleSuccess(answer);
  }

  async function stripeValidate(): Promise<void> {
    setErrorMessage(undefined);
    setSubmitting(true);
    let logLine = logLines.preparation;
    try {
      const payment = await getPayment();
      logLine = logLines.payment;
      await send(payment);
    } catch (failure) {
      logFailure(logLine, failure);
      setErrorMessage(getFailureText(failure) ?? generalFailure);
    }
    setSubmitting(false);
  }
  return { stripeValidate, submitting, isUnconfirmed: unconfirmed !== undefined };
}
