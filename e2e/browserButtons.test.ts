/*
 * Walks through several screens and then uses the browser's back, forward and reload buttons,
 * checking that the screen shown keeps step with the history.
 */
import assert from 'node:assert/strict';
import { journey } from './testing/journey';

journey('the browser’s buttons lead through the screens', async ({ page, ...phone }) => {
  await phone.open();
  await phone.tap('continue as a guest');
  await phone.see('Shop by Category');
  await phone.tap('Category');
  await phone.see('Outerwear');
  await phone.tap('Cart');
  await phone.see('Log in or create an account to fill your cart.');
  await phone.tap('My Page');
  await phone.see('Contact support');

  // The second press comes while the first screen is still leaving.
  await page.evaluate(() => history.back());
  await page.waitForTimeout(100);
  await page.evaluate(() => history.back());
  // Two steps back from My Page pass over the cart and end at the category, so neither press may
  // be lost.
  await phone.see('Outerwear');

  await page.goForward();
  await phone.see('Log in or create an account to fill your cart.');

  await page.reload();
  await phone.tap('continue as a guest');
  await phone.see('Shop by Category');
  await page.goBack();
  await phone.see('Sign up');
  await page.goBack();
  // Going back from the first screen leaves the app for the blank page the tab began with, so the
  // app has added no entries of its own before it.
  assert.equal(page.url(), 'about:blank');
});
