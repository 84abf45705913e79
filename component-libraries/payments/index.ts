/*
 * Passes the payment components to onDemand by export name, with one import function shared
 * between them.
 */
import { onDemand } from '../shared/onDemand';

const load = () => import('./components');

export const Stripe = onDemand(load, 'Stripe');
export const StripeACH = onDemand(load, 'StripeACH');
export const StripeConnect = onDemand(load, 'StripeConnect');
export const StripeSubscription = onDemand(load, 'StripeSubscription');
