/*
 * Takes a visitor from the sign-up form to a liked product, after the form has been refused once
 * for being empty and once for a taken email. A reload near the end shows that the like was kept.
 */
import { journey } from './testing/journey';

journey('a new shopper signs up and likes a product', async ({ page, ...phone }, { account }) => {
  await phone.open();
  await phone.tap('Sign up');

  await phone.tap('SIGN UP');
  // Counting starts at 0, so this waits for a third invalid field.
  await page.locator('input[aria-invalid="true"]').nth(2).waitFor();
  await phone.see('This field is required.');

  await phone.type('Email', account.email);
  await phone.type('Password', 'a new secret');
  await phone.type('Full Name', 'Nora Lind');
  await phone.tap('SIGN UP');
  await phone.see(
    'This email already has an account. Log in with it, or have a new password sent to you.',
  );

  await phone.type('Email', 'nora@example.com');
  await phone.tap('SIGN UP');
  await phone.tap('I Agree');

  const heart = page.getByRole('switch').first();
  await heart.click();
  const thirdPage = page.waitForResponse((response) => response.url().includes('offset=40'));
  // Scrolls again and again until the products from offset 40 have been answered; a scroll that
  // finishes first yields nothing, and the loop goes on.
  while (!(await Promise.race([thirdPage, phone.scroll(1200)]))) await page.waitForTimeout(100);

  await page.reload();
  await page.getByRole('switch', { checked: true }).waitFor();
  await phone.tap('My Page');
  await phone.see('Nora Lind');
});
