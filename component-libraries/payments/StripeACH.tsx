/*
 * Takes a bank payment in two stages: the user links an account through BankLink, whose result is
 * exchanged at once for a token, and the pay button then sends that token through usePayment. An
 * account saved with the customer makes the linking unnecessary. The step state decides what is
 * drawn: linking opens BankLink, exchanging shows the waiting sign, ready shows the accounts and
 * the button. After a payment the receipt replaces the whole form.
 */
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { BankLink } from './BankLink';
import type { LinkMetadata } from './linkMessages';
import { getAmount, getPropsAdapted, type PaymentProps } from './paymentProps';
import { get, getPayer, http, logFailure } from './protocol';
import { endpoints } from './settings';
import { useCustomer } from './useCustomer';
import { usePayment } from './usePayment';
import {
  describeSource,
  looks,
  PayButton,
  PaymentFrame,
  SourceRow,
  SuccessMessage,
  Waiting,
  type Receipt,
} from './views';

const FAILURE = 'An unknown error occurred. Please try a different account.';

interface PlaidInfo {
  plaid_client_id?: string;
  plaid_public_key?: string;
}

/** Exchanges what the link page has given for a token that pays. Fails with words for the user. */
async function getStripeBankAccountToken(
  { public_token, account_id }: LinkMetadata,
  info: PlaidInfo,
): Promise<string> {
  // Both values come from the request for the Plaid info; until that has answered, info is empty
  // and the exchange stops here.
  const { plaid_client_id: client_id, plaid_public_key: public_key } = info;
  if (!client_id || !public_key) throw new Error('Plaid is not properly configured.');
  // A failed request is reduced to one fixed message. The server's own words are used where a
  // response arrives without a token or with a status other than 200.
  const { status, data } = await http
    .post<{ bankAccountToken?: string; error_description?: string }>(endpoints.plaidURL, {
      public_token,
      account_id,
      client_id,
      public_key,
    })
    .catch(() => Promise.reject(new Error('Invalid plaid detail')));
  if (status === 200 && data.bankAccountToken) return data.bankAccountToken;
  throw new Error(data.error_description ?? FAILURE);
}

/** Takes one payment from a bank account: one that is linked now, or the one saved last time. */
export function StripeACH(props: Omit<PaymentProps, 'advanced'>) {
  const { appId, amount, currency, paybuttonbutton } = props;
  const { chargedescription, userinfoemail, marketplace } = props;
  const account = useCustomer(props, 'stripeACHCustomerId', FAILURE);
  const { saved, setSaved, errorMessage, setErrorMessage } = account;
  const [info, setInfo] = useState<PlaidInfo>({});
  const [step, setStep] = useState<'ready' | 'linking' | 'exchanging'>('ready');
  const [linked, setLinked] = useState<{ token: string; bank: string }>();
  const [receipt, setReceipt] = useState<Receipt>();
  // The first source of the stored customer is the account that pays when none is linked now;
  // clearSavedCard makes it undefined.
  const source = saved?.customer?.sources?.data?.[0];

  useEffect(() => {
    if (!appId) return;
    get<PlaidInfo>(endpoints.plaidInfoURL, appId).then(setInfo, (failure) =>
      logFailure('PROBLEM GETTING PLAID INFO:', failure),
    );
  }, [appId]);

  async function takeAccount(metadata: LinkMetadata): Promise<void> {
    // Were the old token kept, a failed exchange would have the wrong account pay.
    setLinked(undefined);
    setErrorMessage(undefined);
    setStep('exchanging');
    // Both outcomes are handled here, so the step goes back to ready after a failed exchange too,
    // and the waiting sign does not stay.
    await getStripeBankAccountToken(metadata, info).then(
      (token) => setLinked({ token, bank: metadata.institution?.name ?? 'bank' }),
      ({ message }: Error) => setErrorMessage(message),
    );
    setStep('ready');
  }

  const { stripeValidate, submitting, isUnconfirmed } = usePayment(props, account, {
    url: endpoints.achPaymentURL,
    purpose: [amount, currency, chargedescription, marketplace],
    // getAmount throws when there is nothing to charge, so no body is built then. Without a newly
    // linked account the token goes out as null, beside the id of the saved customer.
    prepare: async () => ({
      amount: getAmount(props),
      currency,
      app_id: appId,
      stripe_bank_account_token: linked?.token ?? null,
      statement_descriptor: getPropsAdapted(chargedescription?.charge_description),
      receipt_email: getPropsAdapted(userinfoemail?.user_info_email),
      stripeCustomerId: saved?.id,
      stripeConnectedAccountId: marketplace?.stripe_connected_account_id,
      stripePlatformFee: marketplace?.stripe_platform_fee,
    }),
    logLines: {
      preparation: 'PROBLEM RETRIEVING STRIPE TOKEN:',
      payment: 'PROBLEM WITH ACH PAYMENT:',
    },
    // What getPayer finds in the answer goes first; failing that, the receipt shows the last
    // digits of the saved account.
    onPaid({ customer }) {
      const cardNumber = (getPayer(customer) ?? source)?.last4;
      setReceipt({ cardNumber, amount: getAmount(props), currency });
    },
  });

  const openPlaid = () => setStep('linking');
  // A null id drops the customer together with the account, so the next payment does not carry the
  // earlier stripeCustomerId.
  const clearSavedCard = () => setSaved({ id: null });
  // An unconfirmed payment keeps the button on paying even with no account at hand, and the rows
  // for changing the account are hidden meanwhile. With no source, no linked account and nothing
  // unconfirmed this is false, so the button opens BankLink instead.
  const canPay = isUnconfirmed || Boolean(source ?? linked);
  const label = canPay
    ? (getPropsAdapted(paybuttonbutton?.paybuttonlabel) ?? 'Pay')
    : (getPropsAdapted(paybuttonbutton?.connectbuttonlabel) ?? 'Connect bank account');

  if (receipt) return <SuccessMessage {...receipt} />;
  return (
    <PaymentFrame error={errorMessage}>
      <BankLink
        isOpen={step === 'linking'}
        publicKey={info.plaid_public_key ?? ''}
        clientName={chargedescription?.companyName}
        onLinked={takeAccount}
        onError={setErrorMessage}
        onExit={() => setStep('ready')}
      />
      {(!saved || step === 'exchanging') && <Waiting />}
      {saved && step === 'ready' && (
        <>
          {source && !isUnconfirmed && (
            <SourceRow text={describeSource(source)} onPress={clearSavedCard} disabled={submitting}>
              Change Account
            </SourceRow>
          )}
          {linked && !isUnconfirmed && <Text style={looks.label}>Pay Using</Text>}
          {linked && !isUnconfirmed && (
            <SourceRow
              text={`Your ${linked.bank} account`}
              onPress={openPlaid}
              disabled={submitting}
            >
              Change
            </SourceRow>
          )}
          <PayButton
            look={paybuttonbutton}
            onPress={canPay ? stripeValidate : openPlaid}
            disabled={submitting}
          >
            {label}
          </PayButton>
        </>
      )}
    </PaymentFrame>
  );
}
