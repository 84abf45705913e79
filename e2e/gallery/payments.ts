/*
 * Builds four screens, one for each of the payment library's components: card, bank, subscription
 * and seller connection. The payment helper names the library and the box, and the samples supply
 * the props.
 */
import { libraryPart } from '../../app/builder/library';
import { inset, label } from '../../app/builder/parts';
import { me } from '../../app/builder/values';
import { users } from '../../app/definition/tables/users';
import { caption, page, save } from './page';

/**
 * The height of 130 is nominal, as variableHeight is set. A sample's props come last and may
 * override it.
 */
const payment = (component: string, name: string, props: object) =>
  libraryPart('@velmarapp/stripe-component', component, name, inset(130), {
    variableHeight: true,
    ...props,
  });

/**
 * Shared by the card and bank samples; the subscription names a plan instead.
 */
const price = {
  amount: 24.9,
  currency: 'usd',
  userinfoemail: { user_info_email: me(users.email) },
};
/**
 * A payment that succeeds runs save.
 */
const dark = { backgroundColor: '@primary', color: '@secondary', onSuccess: save };

/**
 * The seller sample hands over shippingText, and the label below shows the same field, so its
 * stored value can be read on the page.
 */
export const payments = [
  page('payment3', 'Card payment', [
    caption('4242 4242 4242 4242 pays, 4000 0000 0000 0002 is declined'),
    payment('Stripe', 'card', { ...price, paybuttonbutton: dark }),
  ]),
  page('checkoutSummary', 'Bank payment', [
    payment('StripeACH', 'bank', { ...price, chargedescription: { companyName: 'KORVE' } }),
  ]),
  page('checkoutSummary2', 'Subscription', [
    payment('StripeSubscription', 'plan', { planId: 'box', quantity: 2 }),
  ]),
  page('orderReview', 'Seller connection', [
    payment('StripeConnect', 'seller', { connected_stripe_account: me(users.shippingText) }),
    label('stored', inset(20), ['Stored: ', me(users.shippingText)]),
  ]),
];
