/*
 * Builds the manifests of the payment components from a few shared pieces. Finished pieces are
 * passed by reference, so a change to `price` or `receipt` reaches each component that lists it,
 * and mutating one in place would do so too. Prop names are plain keys here, so a misspelt one
 * still compiles.
 */
import type { ComponentManifest } from '../../lib/types';
import { child, props, type Props } from './manifestParts';

const price = props({ amount: 'number', currency: 'text' });
const receipt = child('userinfoemail', { user_info_email: 'text' });
const marketplace = child('marketplace', {
  stripe_platform_fee: 'number',
  stripe_connected_account_id: 'text',
});
const testMode = child('advanced', {
  enabled: 'boolean',
  test_mode_public_token: 'text',
  test_mode_private_key: 'text',
});
/**
 * Stays a raw entry map instead of a finished child, so that StripeACH can spread it and add
 * `connectbuttonlabel` before `child` turns it into a props array.
 */
const button: Props = {
  paybuttonlabel: 'text',
  backgroundColor: 'color',
  color: 'color',
  onSuccess: 'action',
};

export const paymentManifests: Record<string, ComponentManifest> = {
  Stripe: {
    displayName: 'Card Payment',
    props: price,
    childComponents: [
      child('chargedescription', { charge_description: 'text' }),
      receipt,
      child('paybuttonbutton', button),
      testMode,
      marketplace,
    ],
  },
  StripeACH: {
    displayName: 'Bank Account Payment',
    props: price,
    childComponents: [
      child('chargedescription', { charge_description: 'text', companyName: 'text' }),
      receipt,
      child('paybuttonbutton', { ...button, connectbuttonlabel: 'text' }),
      marketplace,
    ],
  },
  StripeSubscription: {
    displayName: 'Subscription',
    props: props({ planId: 'text', quantity: 'number' }),
    childComponents: [receipt, child('paybuttonbutton', button), testMode],
  },
  StripeConnect: {
    displayName: 'Seller Connection',
    props: props({ connected_stripe_account: { type: 'text', role: 'autosaveInput' } }),
  },
};
