import type { Fields } from './createLedger';

/** Every second digit from the end counts double, by the sum of its digits. */
const hasChecksum = (number: string): boolean =>
  [...number].reverse().reduce((sum, digit, index) => {
    const value = Number(digit) * (index % 2 ? 2 : 1);
    return sum + (value > 9 ? value - 9 : value);
  }, 0) %
    10 ===
  0;

/** What is wrong with the card of a form; nothing if it can pay. */
export function checkCard(form: Fields): string | undefined {
  const [number = '', month, year, cvc = ''] = ['number', 'exp_month', 'exp_year', 'cvc'].map(
    (name) => form[`card[${name}]`],
  );
  if (!/^\d{13,19}$/.test(number) || !hasChecksum(number)) return 'Your card number is incorrect.';
  if (!(Number(month) >= 1 && Number(month) <= 12))
    return "Your card's expiration month is invalid.";
  if (!(Date.UTC(2000 + Number(year), Number(month)) > Date.now())) return 'Your card has expired.';
  return /^\d{3,4}$/.test(cvc) ? undefined : "Your card's security code is invalid.";
}

const brands: Fields = { 3: 'American Express', 4: 'Visa', 5: 'Mastercard' };

export const describeCard = ({ 'card[number]': number = '' }: Fields) => ({
  brand: brands[number.charAt(0)] ?? 'Card',
  last4: number.slice(-4),
});
