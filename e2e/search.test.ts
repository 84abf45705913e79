import assert from 'node:assert/strict';
import { setTimeout } from 'node:timers/promises';
import { find, journey } from './testing/journey';

journey('a search shows what was typed last', async ({ page, ...phone }) => {
  // The answer to the first letters comes after the one to the whole word.
  const isEarly = ({ searchParams }: URL) =>
    atob(searchParams.get('column_filter') ?? '').includes('"dr"');
  await page.route(isEarly, async (route) => {
    await setTimeout(2500);
    await route.continue();
  });
  const lateAnswer = page.waitForResponse((response) => isEarly(new URL(response.url())));

  await phone.open('search');
  const field = page.getByPlaceholder('Search...');
  await field.pressSequentially('dr');
  await page.waitForRequest((request) => isEarly(new URL(request.url())));
  await field.pressSequentially('ess');
  await phone.see('Little Black Sundress');
  await lateAnswer;
  await page.waitForTimeout(300);
  assert.equal(await find(page, /drawstring/i).count(), 0);

  await find(page, 'Little Black Sundress').click();
  await phone.see('$89.90');
  await page.goBack();
  await phone.see('Little Black Sundress');
  assert.equal(await field.inputValue(), 'dress');
});
