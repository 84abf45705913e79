/*
 * Shows one fixed Markdown text under a back bar. No table, route or user is read, so guests and
 * signed-in users get the same page, and a change of wording is made in the string alone.
 */
import { markdown } from '../../builder/library';
import { inset, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { backBar } from '../shared/bars';

/**
 * The lines start at the left edge because a template literal keeps its indentation, and Markdown
 * takes four leading spaces after a blank line for a code block. The blank lines part headings
 * from paragraphs. The box below has a fixed 700, not derived from this text.
 */
const text = `## Safe payments

Payments in KORVE are protected by global payment-security certifications.

### 1. Secure payment method

To pay by credit or debit card you need the name printed on the card, the card number, the month and year in which it expires, and its 3- or 4-digit security code.
You enter these, together with the card's billing address, during the purchase.
When you pay, KORVE saves neither your card number nor the personal information that you enter into the payment fields.
If you have a question about a card transaction, please ask the bank that issued your card.

### 2. Security certification

Your order travels to you with secure logistics.

### 3. Order tracking

A real-time logistics update system follows every shipment.

### 4. Package safety

If your package is damaged or lost on its way to you, you get a full refund or a new shipment.

### 5. Privacy protection

We respect the privacy of all our users and visitors. Industry-standard physical, technical and administrative measures guard your personal data against unauthorised processing, use or disclosure. Nobody else in KORVE gets to see your e-mail address, your orders or the addresses that they go to, and you can delete your account whenever you want.`;

/** How payments, parcels and personal data are protected. */
export const safety = screen('safety', {
  header: [backBar('Shopping Security')],
  body: stack(88, 0, [markdown('text', inset(700), text)]),
});
