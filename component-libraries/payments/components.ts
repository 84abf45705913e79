export { StripeACH } from './StripeACH';
export { StripeConnect } from './StripeConnect';
export { StripePayment as Stripe } from './StripePayment';
export { StripeSubscription } from './StripeSubscription';
