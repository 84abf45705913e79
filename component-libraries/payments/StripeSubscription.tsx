/*
 * Starts a subscription by card and afterwards manages it. What is drawn follows from the
 * customer's record in saved and from view: waiting without saved, the next bill for a subscriber,
 * the card form for others and for the settings, and a notice after stopping. The form is shared,
 * so subscribing and replacing the card both hand prepare to usePayment. A doubt in saved marks
 * that the customer's state is not known, and getCustomerId has to settle it before a live request
 * is built.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { CardInput, noCard } from './CardInput';
import { CARD_FAILURE, getPropsAdapted, getTestKey, type PaymentProps } from './paymentProps';
import {
  getAddress,
  getCardToken,
  http,
  logFailure,
  withoutSpaces,
  type Customer,
  type PaymentAnswer,
} from './protocol';
import { endpoints } from './settings';
import { fetchStripeCustomer, useCustomer, type Saved } from './useCustomer';
import { usePayment } from './usePayment';
import { looks, PayButton, PaymentFrame, TextButton, Waiting } from './views';

const DOUBTS = {
  // Without a user to keep the customer for, nobody could ever stop the subscription.
  'no user': 'Please log in to subscribe.',
  'no answer': 'We could not find out whether you are subscribed. Please try again.',
};

/**
 * An empty list counts as not subscribed, just like a missing customer.
 */
const isSubscribed = (customer?: Customer) => Boolean(customer?.subscriptions?.data?.length);

/** What is not known of the next bill is left out of the sentence. */
export function describeNextBill({
  latestInvoiceAmount: cents,
  sources,
  default_source: id,
  subscriptions,
}: Customer): string {
  // The card is found by the default source's id, not by its place in the list; without a match
  // the sentence names no card.
  const last4 = sources?.data?.find((source) => source.id === id)?.last4;
  const end = subscriptions?.data?.[0]?.current_period_end;
  // With 1999 cents, last4 "4242" and no period end this gives "Your next bill of $19.99 will be
  // automatically charged to the card ending •••• 4242". An amount of 0 is still named, as $0.00,
  // because its type is tested. The period end counts seconds and Date takes milliseconds, hence
  // the factor 1000.
  return [
    'Your next bill',
    typeof cents === 'number' && `of $${(cents / 100).toFixed(2)}`,
    'will be automatically charged',
    last4 && `to the card ending •••• ${last4}`,
    end && `on ${new Date(end * 1000).toLocaleDateString('en-US')}`,
  ]
    .filter(Boolean)
    .join(' ');
}

interface NoticeProps {
  heading: string;
  text: string;
  button: string;
  onPress(): void;
}

const Notice = ({ heading, text, button, onPress }: NoticeProps) => (
  <View style={[looks.box, { paddingBottom: 4 }]}>
    <Text style={looks.heading}>{heading}</Text>
    <Text style={looks.text}>{text}</Text>
    <TextButton onPress={onPress}>{button}</TextButton>
  </View>
);

/** Subscribes to a plan by card; then shows the next bill, takes another card, or stops. */
export function StripeSubscription(props: PaymentProps & { planId?: string; quantity?: number }) {
  const { appId = '', planId, quantity, userinfoemail, paybuttonbutton } = props;
  const account = useCustomer(props, 'stripeCustomerId', CARD_FAILURE);
  const { saved, setSaved, isTest, errorMessage, setErrorMessage } = account;
  const [card, setCard] = useState(noCard);
  const [view, setView] = useState<'plain' | 'settings' | 'cancelled'>('plain');

  /** After a look-up that has failed, nobody subscribes before another has told that they have not. */
  async function getCustomerId(): Promise<Saved['id']> {
    if (!saved?.doubt) return saved?.id;
    const found = await fetchStripeCustomer(props, account.key);
    // Stored before the checks below, so that even when they throw, the screen shows what was
    // found, such as the notice for a subscriber.
    setSaved(found);
    if (found.doubt) throw new Error(DOUBTS[found.doubt]);
    if (isSubscribed(found.customer)) throw new Error('You are subscribed already.');
    return found.id;
  }

  async function prepare(publicKey: string) {
    if (!planId) throw new Error('There is no plan to subscribe to.');
    // In test mode no customer is looked up here. Otherwise the look-up comes before getCardToken,
    // so no token is requested for somebody who turns out to be subscribed already.
    const tail = isTest
      ? { testModePrivateKey: getTestKey(props) }
      : { stripeCustomerId: await getCustomerId() };
    return withoutSpaces({
      app_id: appId,
      planId,
      quantity,
      receipt_email: getPropsAdapted(userinfoemail?.user_info_email),
      stripeToken: await getCardToken(card, publicKey),
      ...tail,
    });
  }
  const { stripeValidate, submitting, isUnconfirmed } = usePayment(props, account, {
    url: endpoints.paymentURL,
    purpose: [planId, quantity],
    isPaid: isSubscribed(saved?.customer),
    goesOn: true,
    prepare,
    logLines: {
      preparation: 'PROBLEM RETRIEVING STRIPE TOKEN:',
      payment: 'PROBLEM WITH SUBSCRIPTION:',
    },
    onPaid({ stripe_customer_id: id, customer }) {
      // An answer without a customer leaves a doubt beside the id, so the next live attempt goes
      // through the look-up in getCustomerId before it can subscribe again.
      setSaved(customer ? { id, customer } : { id, doubt: 'no answer' });
      setCard(noCard);
      setView('plain');
    },
    noKey: 'Platform Error: Stripe public key not provided.',
  });

  // Deletes the subscription and takes the new state from the customer that comes back. On failure
  // saved and view stay as they are, so the settings remain open for another try.
  async function handleStopSubscription(): Promise<void> {
    try {
      if (!saved?.id) throw new Error('There is no customer.');
      const address = getAddress(endpoints.customerURL, appId, saved.id, 'subscription');
      const { customer } = (await http.delete<PaymentAnswer>(address)).data;
      // Only the customer's record tells that the subscription has been stopped.
      if (!customer) throw new Error('The server has not told what became of the subscription.');
      setSaved({ id: saved.id, customer });
      setErrorMessage(undefined);
      setView('cancelled');
    } catch (failure) {
      logFailure('PROBLEM CANCELING SUBSCRIPTION:', failure);
      setErrorMessage(CARD_FAILURE);
    }
  }

  // Leads back from the settings and from the notice after stopping; which screen follows depends
  // on whether the customer in saved still has a subscription.
  function handleCancel() {
    setErrorMessage(undefined);
    setView('plain');
  }

  function draw() {
    if (!saved) return <Waiting />;
    if (view === 'cancelled') {
      return (
        <Notice
          heading="You have been unsubscribed."
          text="You will not be charged for any future payments."
          button="Back to Settings"
          onPress={handleCancel}
        />
      );
    }
    // A subscriber in the settings view falls through to the form below, where the button reads
    // UPDATE.
    if (view === 'plain' && saved.customer && isSubscribed(saved.customer)) {
      return (
        <Notice
          heading="You Are Subscribed!"
          text={describeNextBill(saved.customer)}
          button="Subscription Settings"
          onPress={() => setView('settings')}
        />
      );
    }
    return (
      <>
        {!isUnconfirmed && (
          <>
            <Text style={looks.label}>Credit or debit card</Text>
            <CardInput card={card} onChange={setCard} />
          </>
        )}
        <PayButton look={paybuttonbutton} onPress={stripeValidate} disabled={submitting}>
          {view === 'settings'
            ? 'UPDATE'
            : (getPropsAdapted(paybuttonbutton?.paybuttonlabel) ?? 'Start Subscription')}
        </PayButton>
        {view === 'settings' && (
          <View>
            <TextButton onPress={handleCancel} disabled={submitting}>
              Cancel
            </TextButton>
            <TextButton
              onPress={handleStopSubscription}
              disabled={submitting}
              style={{ color: '#c62828' }}
            >
              Stop Subscription
            </TextButton>
          </View>
        )}
      </>
    );
  }

  // Only the unanswered look-up is announced by itself; the login text is thrown by getCustomerId
  // when subscribing is tried. An error message goes before the doubt.
  const doubt = saved?.doubt === 'no answer' && !submitting ? DOUBTS[saved.doubt] : undefined;
  return <PaymentFrame error={errorMessage ?? doubt}>{draw()}</PaymentFrame>;
}
