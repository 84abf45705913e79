import { createElement, lazy, Suspense, type FunctionComponent } from 'react';

/** A browser fetches the script of these components when the first of them is drawn. */
function onDemand(name: keyof typeof import('./components')): FunctionComponent {
  const Loaded = lazy<FunctionComponent>(async () => ({
    default: (await import('./components'))[name],
  }));
  return (props) => createElement(Suspense, null, createElement(Loaded, props));
}

export const Stripe = onDemand('Stripe');
export const StripeACH = onDemand('StripeACH');
export const StripeConnect = onDemand('StripeConnect');
export const StripeSubscription = onDemand('StripeSubscription');
