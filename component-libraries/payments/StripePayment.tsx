/*
 * Takes one card payment and then shows a receipt. useCustomer supplies the saved customer, whose
 * first source takes the place of the card inputs; usePayment is given prepare for the request
 * body and onPaid for the answer. Until saved is there, the waiting sign is drawn in place of the
 * form, and once a receipt exists it replaces everything else.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { CardInput, noCard } from './CardInput';
import {
  CARD_FAILURE,
  getAmount,
  getPropsAdapted,
  getTestKey,
  type PaymentProps,
} from './paymentProps';
import { getCardToken, getPayer, withoutSpaces } from './protocol';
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

/** Takes one payment, by a card that is typed in or by the one saved at the last payment. */
export function StripePayment(props: PaymentProps) {
  const { appId, amount, currency, paybuttonbutton } = props;
  const { chargedescription, userinfoemail, marketplace } = props;
  const account = useCustomer(props, 'stripeCustomerId', CARD_FAILURE, 'ENCOUNTERED ERROR:');
  const { saved, setSaved, isTest, errorMessage } = account;
  const [card, setCard] = useState(noCard);
  const [receipt, setReceipt] = useState<Receipt>();
  const source = saved?.customer?.sources?.data?.[0];

  // Builds the request body. A throw from getAmount or getTestKey, or a failure of getCardToken,
  // rejects the promise, so no body comes out.
  async function prepare(publicKey: string) {
    const stripePlatformFee = marketplace?.stripe_platform_fee;
    const stripeConnectedAccountId = marketplace?.stripe_connected_account_id;
    // Test mode sends the test key and leaves the customer's id out; otherwise the id goes along,
    // if there is one.
    const tail = isTest
      ? { testModePrivateKey: getTestKey(props), stripePlatformFee, stripeConnectedAccountId }
      : { stripeCustomerId: saved?.id, stripeConnectedAccountId, stripePlatformFee };
    // The descriptor keeps only letters and digits: "Joe's Shop 24" becomes "JoesShop24". With a
    // saved source no card token is requested, and stripeToken is undefined.
    return withoutSpaces({
      amount: getAmount(props),
      currency,
      app_id: appId,
      statement_descriptor: getPropsAdapted(chargedescription?.charge_description)?.replace(
        /[^a-z0-9]/gi,
        '',
      ),
      receipt_email: getPropsAdapted(userinfoemail?.user_info_email),
      stripeToken: source ? undefined : await getCardToken(card, publicKey),
      ...tail,
    });
  }
  const { stripeValidate, submitting, isUnconfirmed } = usePayment(props, account, {
    url: endpoints.paymentURL,
    purpose: [amount, currency, chargedescription, marketplace],
    prepare,
    logLines: { preparation: 'Stripe token retrieval error:', payment: 'ERROR:' },
    onPaid({ customer }) {
      const cardNumber = (getPayer(customer) ?? source)?.last4 ?? card.number;
      setReceipt({ cardNumber, amount: getAmount(props), currency });
      setCard(noCard);
    },
  });

  // The customer stays: the new card is saved for the same one.
  const clearSavedCard = () => setSaved({ id: saved?.id });

  if (receipt) return <SuccessMessage {...receipt} />;
  if (!saved)
    return (
      <PaymentFrame error={errorMessage}>
        <Waiting />
      </PaymentFrame>
    );
  // While a payment is unconfirmed the card part is hidden and the button remains, so the card
  // cannot be changed in between.
  return (
    <PaymentFrame error={errorMessage}>
      {!isUnconfirmed && (
        <>
          <Text style={looks.label}>Credit or debit card</Text>
          {source ? (
            <SourceRow text={describeSource(source)} onPress={clearSavedCard} disabled={submitting}>
              Change Card
            </SourceRow>
          ) : (
            <CardInput card={card} onChange={setCard} />
          )}
        </>
      )}
      <PayButton look={paybuttonbutton} onPress={stripeValidate} disabled={submitting}>
        {getPropsAdapted(paybuttonbutton?.paybuttonlabel) ?? 'Pay'}
      </PayButton>
    </PaymentFrame>
  );
}
