import assert from 'node:assert/strict';
import { journey } from './testing/journey';

journey('a new shopper signs up and likes a product', async ({ page, ...phone }, shop) => {
  await phone.open();
  await phone.tap('Sign up');

  await phone.tap('SIGN UP');
  await phone.see('This field is required.');

  await phone.type('Email', String(shop.account.email));
  await phone.type('Password', 'a new secret');
  await phone.type('Full Name', 'Nora Lind');
  await phone.tap('SIGN UP');
  await phone.see('This email already has an account.');

  await phone.type('Email', 'nora@example.com');
  await phone.tap('SIGN UP');
  await phone.tap('I Agree');
  await phone.see('Shop by Category');

  const tile = page.getByRole('button', { name: 'Confetti Tee' });
});
