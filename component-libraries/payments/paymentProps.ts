import type { Action, LibraryProps, Switch } from '../props';

/** The props that the paying components share. A group that is missing counts as empty. */
export interface PaymentProps extends Partial<
  Pick<LibraryProps, 'appId' | '_getUserId' | '_getUserValue' | '_setUserValue'>
> {
  amount?: number | string | null;
  currency?: string;
  chargedescription?: { charge_description?: string; companyName?: string };
  userinfoemail?: { user_info_email?: string };
  paybuttonbutton?: {
    paybuttonlabel?: string;
    connectbuttonlabel?: string;
    backgroundColor?: string;
    color?: string;
    onSuccess?: Action | null;
  };
  advanced?: { enabled?: Switch; test_mode_public_token?: string; test_mode_private_key?: string };
  marketplace?: { stripe_platform_fee?: number; stripe_connected_account_id?: string };
}

export const CARD_FAILURE =
  'An unknown error occurred. Please make sure your card number is correct and try again.';

/** A member of a group, if it is configured. */
export const getPropsAdapted = (value: string | undefined): string | undefined =>
  value && value !== 'undefined' ? value : undefined;

/** The key for test payments. It ships with the app, so no other is ever sent. */
export function getTestKey({ advanced }: PaymentProps): string {
  const key = advanced?.test_mode_private_key ?? '';
  if (!key.startsWith('sk_test_'))
    throw new Error('Test mode needs a private key that begins with "sk_test_".');
  return key;
}

function getCurrencyFormat(currency: string | undefined): Intl.NumberFormat | undefined {
  try {
    return new Intl.NumberFormat('en-US', { style: 'currency', currency });
  } catch {
    return undefined;
  }
}

/** The amount to charge, rounded to what its currency can count. */
export function getAmount({ amount, currency }: PaymentProps): number {
  const decimals = getCurrencyFormat(currency)?.resolvedOptions().maximumFractionDigits ?? 2;
  const rounded = Number(Number(amount).toFixed(decimals));
  if (!Number.isFinite(rounded) || rounded <= 0) throw new Error('There is no amount to pay.');
  return rounded;
}

export const formatAmount = (amount: number, currency?: string): string =>
  getCurrencyFormat(currency)?.format(amount) ?? [amount, currency].join(' ').trim();
