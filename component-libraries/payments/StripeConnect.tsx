/*
 * Connects a seller's account through an onboarding page that opens outside the component, while a
 * socket brings back the outcome. A random namespace made at mounting ties the two together: it
 * goes into the request for the page's address and names the channel that listen joins. The button
 * starts the listening and opens the page. A stripe message ends the listening, asks the page to
 * close, and leads either to connected.onChange with the account id or to an error.
 */
import { randomUUID } from 'expo-crypto';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { EditableValue } from '../props';
import { MaterialIcon } from '../shared/MaterialIcon';
import { Touchable } from '../shared/Touchable';
import { close, open } from './inAppBrowser';
import { CARD_FAILURE, type PaymentProps } from './paymentProps';
import { get, logFailure } from './protocol';
import { endpoints } from './settings';
import { useCustomer } from './useCustomer';
import { Confirmation, PaymentFrame, Waiting } from './views';

interface StripeConnectProps extends Pick<PaymentProps, 'appId' | '_getUserValue'> {
  connected_stripe_account?: EditableValue<string>;
}

interface Outcome {
  type?: string;
  success?: boolean;
  stripe_account_id?: unknown;
  error?: string;
}

const NOT_CONNECTED = 'Your account could not be connected. Please try again.';

/**
 * Tests both an incoming id and the stored value, so an empty value counts as not connected.
 */
const isAccount = (id: unknown): id is string => typeof id === 'string' && id.startsWith('acct_');

/** Listens for the outcome of an onboarding, until the function that it gives is called. */
function listen(namespace: string, onMessage: (outcome: Outcome | null) => void): () => void {
  // Only who connects an account pays for starting the socket's client.
  const { io } = require('socket.io-client') as typeof import('socket.io-client');
  // forceNew gives each listening its own connection, so closing this socket touches no other.
  const socket = io(`${endpoints.baseURL}/${namespace}`, {
    query: { ns: namespace },
    forceNew: true,
  });
  socket.on('stripeMessage', onMessage);
  return () => void socket.close();
}

async function getCustomerRedirectURI(namespace: string, appId: string): Promise<string> {
  const { redirect_uri: address = '' } = await get<{ redirect_uri?: string }>(
    endpoints.customerRedirectURL,
    namespace,
    appId,
  );
  // A missing redirect_uri became an empty string above and fails here as well; the address then
  // stays unset and the button disabled.
  if (!/^https?:\/\//i.test(address)) throw new Error('The address is not that of a page.');
  return address;
}

/** Lets a seller connect an account to be paid into, and stores its id. */
export function StripeConnect({
  connected_stripe_account: connected,
  ...props
}: StripeConnectProps) {
  const { appId } = props;
  const { saved, errorMessage, setErrorMessage } = useCustomer(
    props,
    'stripeCustomerId',
    CARD_FAILURE,
  );
  // Whoever knows it can speak on the channel.
  const [namespace] = useState(randomUUID);
  const [address, setAddress] = useState<string>();
  const [isListening, setIsListening] = useState(false);

  useEffect(() => {
    if (!appId) return;
    getCustomerRedirectURI(namespace, appId).then(setAddress, (failure) => {
      logFailure('PROBLEM GETTING CUSTOMER REDIRECT URI:', failure);
      // A message that already stands is kept.
      setErrorMessage((earlier) => earlier ?? 'Accounts cannot be connected right now.');
    });
  }, [appId, namespace, setErrorMessage]);

  const onMessage = useEffectEvent((outcome: Outcome | null) => {
    // Messages of other types, and null, leave the listening on.
    if (outcome?.type !== 'stripe') return;
    setIsListening(false);
    close();
    const { success, stripe_account_id: id, error } = outcome;
    // Success needs both the flag and an id that begins with acct_. An empty error text falls back
    // to NOT_CONNECTED, hence the || operator.
    if (success === true && isAccount(id)) void connected?.onChange(id);
    else setErrorMessage(error || NOT_CONNECTED);
  });
  // listen returns its own cleanup, so the socket closes when isListening turns false or the
  // component unmounts.
  useEffect(
    () => (isListening ? listen(namespace, (outcome) => onMessage(outcome)) : undefined),
    [isListening, namespace],
  );

  async function openStripeConnect() {
    setErrorMessage(undefined);
    setIsListening(true);
    // The address was fetched beforehand, so nothing is awaited here between the tap and the
    // opening, as browsers demand.
    if (address) open(address);
  }

  function draw() {
    if (!saved) return <Waiting />;
    if (isAccount(connected?.value)) return <Confirmation heading="Stripe account connected!" />;
    return (
      <Touchable
        action={openStripeConnect}
        disabled={!address}
        label="Connect with Stripe"
        style={styles.button}
      >
        <MaterialIcon name="account-balance-wallet" size={24} color="#ffffff" />
        <Text style={styles.text}>Connect with Stripe</Text>
      </Touchable>
    );
  }
  return <PaymentFrame error={errorMessage}>{draw()}</PaymentFrame>;
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: '#1565c0',
    borderRadius: 8,
    flexDirection: 'row',
    gap: 10,
    height: 48,
    justifyContent: 'center',
  },
  text: { color: '#ffffff', fontSize: 16, fontWeight: '700' },
});
