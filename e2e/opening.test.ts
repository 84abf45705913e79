/*
 * Checks that a double tap, a reload and a stray window message leave the screens as the user
 * expects them. In the first and the last journey a single step back is the proof, because a
 * screen that had been opened twice would still be there after it.
 */
import assert from 'node:assert/strict';
import { journey } from './testing/journey';

journey('a double tap opens one screen', async ({ page, ...phone }) => {
  await phone.open();
  // Both taps are there before the next screen has come far.
  await page.getByRole('button', { name: 'Sign up' }).dblclick({ delay: 10 });
  await phone.type('Email', 'nora@example.com');
  await page.goBack();
  await phone.see('continue as a guest');
});

journey('a reload keeps what was typed, but no password', async ({ page, ...phone }) => {
  await phone.open('signUp');
  await phone.type('Password', 'a new secret');
  await phone.type('Email', 'nora@example.com');
  // The draft reaches localStorage some time after the typing, so the reload waits for it. The
  // password was typed before the email, so its empty field afterwards does not come from
  // reloading too early.
  await page.waitForFunction(() => JSON.stringify(localStorage).includes('nora@example.com'));
  await page.reload();
  assert.equal(await page.getByLabel('Email', { exact: true }).inputValue(), 'nora@example.com');
  assert.equal(await page.getByLabel('Password', { exact: true }).inputValue(), '');
});

journey('a message to the window does not open the link again', async ({ page, ...phone }) => {
  await phone.open('category');
  await phone.tap('Cart');
  await phone.see('Log in or create an account to fill your cart.');
  await page.evaluate(() => window.postMessage('from a web view'));
  await phone.tap('My Page');
  await phone.see('Contact support');
  await page.goBack();
  await phone.see('Log in or create an account to fill your cart.');
});
