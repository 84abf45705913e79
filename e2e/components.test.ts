/*
 * Goes through the forms, uploads, switches and lists of the app that `journey` starts with
 * "gallery". Most steps save something, open the screen again and compare, so that the check
 * covers what was stored and not just what was typed. The steps share one account: the sign-up
 * creates it, the profile form changes its name and password, and the later login depends on both
 * forms having saved.
 */
import assert from 'node:assert/strict';
import { setTimeout as sleep } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { product } from '../app/definition/tables/products';
import { enterGallery } from './testing/accounts';
import { find, journey } from './testing/journey';

/** Gives a file to an upload, and waits until the service has it. */
async function upload(page: Page, name: string, file: string): Promise<void> {
  // The listener for the chooser must exist before the click, and the one for the answer before
  // the file is set. A form sent before that answer could go out without its file.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name }).click();
  const answer = page.waitForResponse('**/uploads');
  await (await chooser).setFiles(file);
  assert.equal((await answer).status(), 200);
}

journey(
  'forms, uploads and toggles save what they are given, and lists go on',
  async ({ page, ...phone }, shop) => {
    await phone.open('signUp');
    await phone.type('Email', 'nora@example.com');
    await phone.type('Password', 'a new secret');
    await phone.type('Full Name', 'Nora');
    await phone.tap('Sign up');
    // The licence is still unchecked, so the first try is refused. What was typed must remain,
    // because only the box is filled in before the second try.
    await phone.see('This field is required.');
    await page.getByLabel('I agree to the licence').check();
    await phone.tap('Sign up');
    await phone.see('Points: ');

    await phone.open('editProfile');
    // Nothing is typed until the form shows the stored name; values that arrived later could
    // replace the new ones.
    await page.locator('input[value="Nora"]').waitFor();
    await phone.type('Name', 'Nora Lind');
    await phone.type('Points', '12');
    await phone.type('New password', 'another secret');
    await page.getByLabel('Send me the newsletter').check();
    await upload(page, 'Picture: Choose Photo', 'app/images/launcher/icon.png');
    await upload(page, 'Document: Choose File', 'README.md');
    await phone.tap('Save');
    await phone.see('Points: 12');

    // Opens the form anew, so the values below come from what was saved.
    await phone.open('editProfile');
    await phone.see('README.md');
    assert.equal(await page.getByLabel('Name').inputValue(), 'Nora Lind');
    assert.equal(await page.getByLabel('Send me the newsletter').isChecked(), true);
    await page.getByRole('button', { name: 'Picture: Change Photo' }).waitFor();

    await phone.open('writeReview');
    await phone.type('Comment', 'What a coat');
    await phone.type('Day', '2026-05-04');
    await phone.type('Time', '2026-05-04T10:30');
    await page.getByLabel('Post').selectOption({ index: 1 });
    await upload(page, 'Picture: Choose Photo', 'app/images/launcher/icon.png');
    await phone.tap('Send');
    await phone.see(/^Nora Lind, May 4, 2026/);
    await phone.see('What a coat');
    await page.getByRole('img', { name: 'Sent picture' }).last().waitFor();

    // The form does not offer the comment's post, which stays all the same.
    await phone.open('editReply');
    await phone.see('Saved: What a coat, ');
    assert.equal(await page.getByLabel('Day').inputValue(), '2026-05-04');
    assert.equal(await page.getByLabel('Time').inputValue(), '2026-05-04T10:30');
    await phone.type('Comment', 'What a dress');
    await phone.tap('Save');
    // The word character after the comma stands for the post, which must survive a save by a form
    // that does not show it.
    await phone.see(/Saved: What a dress, \w/);

    await phone.open('welcomeLogIn');
    await phone.type('Email', 'nora@example.com');
    // The login succeeds only if the profile form really stored the new password.
    await phone.type('Password', 'another secret');
    await phone.tap('Log in');
    await phone.see('Points: 12');

    await enterGallery(phone, shop, 'hiddenPosts');
    await phone.see('Amalfi Linen Dress');
    const newest = await find(page, 'The newest stands here').elementHandle();
    // The list must show its newest end by itself: nothing is scrolled here, and the lower edge of
    // that text has to lie within the window.
    await page.waitForFunction(
      (end) => end && end.getBoundingClientRect().bottom < innerHeight,
      newest,
    );

    await phone.open('home2');
    const toggle = page.getByRole('switch', { name: 'Newsletter', checked: false });
    const saved = page.waitForResponse((response) => response.request().method() === 'PUT');
    await toggle.click();
    // The next step opens the screen again, so the write must be through, or the old state might
    // be read.
    await saved;
    await phone.open('home2');
    await page.getByRole('switch', { name: 'Newsletter', checked: true }).waitFor();

    let isAsked = false;
    // Stays true after the first matching request, which ends the loop below. It is set up before
    // the screen opens, as is the wait for the answer.
    page.on('request', (request) => (isAsked ||= request.url().includes('offset=20')));
    const second = page.waitForResponse(/offset=20/);
    await phone.open('search3');
    await find(page, 'Page by page').hover();
    // On a busy machine the first turns of the wheel can come before the rows.
    while (!isAsked) {
      await phone.scroll(500);
      await sleep(200);
    }
    const records = (await (await second).json()) as Record<string, string>[];
    // The answer holds raw rows keyed by field id, hence the lookup through the table definition.
    // Its last row is reached only by scrolling through the whole second page.
    const last = page.getByText(records.at(-1)?.[product.name.fieldId] ?? '', { exact: true });
    while (!(await last.isVisible())) await phone.scroll(500);
  },
  'gallery',
);
