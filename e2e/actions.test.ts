import assert from 'node:assert/strict';
import { find, journey } from './testing/journey';

journey(
  'actions change records, and what is seen follows',
  async ({ page, ...phone }, shop) => {
    await phone.open('welcome');
    await phone.type('Email', 'nora@example.com');
    await phone.type('Password', 'a new secret');
    await phone.tap('Sign up');
    await phone.see('User: Nora Lind');
    await phone.tap('Log out');
    await phone.see(/^User: $/);
    await phone.tap('Forgot');
    await phone.see('Password Reset');
    await page.goBack();
    await find(page, 'Password Reset').waitFor({ state: 'hidden' });
    await phone.type('Email', 'nora@example.com');
    await phone.type('Password', 'a new secret');
    await phone.tap('Log in');
    await phone.see('User: Nora Lind');

    await phone.open('home');
    await phone.see('Posts: 0');
    await phone.type('Text', 'First');
    await phone.tap('Create');
    await phone.see('Posts: 1');
    await phone.type('Text', 'Second');
    await phone.tap('Rename');
    await phone.see('Second');
    await phone.tap('Like');
    await phone.see('Likes: 1');
    await phone.tap('Unlike');
    await phone.see('Likes: 0');
    await phone.tap('Save');
    await phone.see('Something is saved');
    await phone.tap('Forget');
    await find(page, 'Something is saved').waitFor({ state: 'hidden' });

    // A change that meets no service is kept, and sent when there is one again.
    await shop.stop();
    await phone.type('Text', 'Third');
    await phone.tap('Rename');
    await phone.see('Third');
    await shop.start();
    await page.waitForResponse((answer) => answer.request().method() === 'PUT' && answer.ok());
    await page.reload();
    await phone.see('Third');
    await phone.tap('Delete');
    await phone.see('Posts: 0');
  },
  'actions',
);

journey(
  'a record that is deleted elsewhere, and a session that nobody gave',
  async ({ page, ...phone }) => {
    await phone.open('welcome');
    await phone.type('Email', 'nora@example.com');
    await phone.type('Password', 'a new secret');
    await phone.tap('Sign up');
    await phone.see('User: Nora Lind');

    await phone.open('home');
    await phone.type('Text', 'First');
    await phone.tap('Create');
    const change = page.waitForRequest((request) => request.method() === 'PUT');
    await phone.type('Text', 'Second');
    await phone.tap('Rename');
    const sent = await change;
    await phone.see('Second');
    const { authorization = '' } = await sent.allHeaders();
    await page.request.delete(sent.url(), { headers: { authorization } });
    await phone.type('Text', 'Third');
    await phone.tap('Rename');
    await phone.see('This is no longer there');
    await phone.see('Posts: 0');

    await page.evaluate(() => {
      const key = Object.keys(localStorage).find((name) => name.startsWith('SESSION_TOKEN')) ?? '';
      const [head, , signature] = (localStorage.getItem(key) ?? '').split('.');
      localStorage.setItem(key, `${head}.${btoa('{"userId":1}')}.${signature}`);
    });
    await phone.open('welcome');
    await phone.see('Your session has ended. Please log in again.');
    await phone.see(/^User: $/);
  },
  'actions',
);

journey(
  'values are counted, summed up and computed',
  async ({ page, ...phone }) => {
    await phone.open('search');
    await phone.see(/^\d+ products$/);
    await phone.see('Left over: $0.00');
    await phone.type('Price', '2000000');
    await phone.see(/^1 product$/);
    const cap = await page.getByText(/^Together: /).innerText();
    const price = Number(cap.replace('Together: $', ''));
    await phone.see(`With tax: $${(price * 1.2).toFixed(2)}`);
    await phone.see('Oat Cap');
  },
  'actions',
);

journey(
  'actions reach the device and services outside',
  async ({ page, ...phone }, shop) => {
    const context = page.context();
    await context.grantPermissions(['geolocation', 'clipboard-read', 'clipboard-write']);
    await context.setGeolocation({ latitude: 52.52, longitude: 13.405 });
    await phone.open('welcome');
    await phone.type('Email', shop.account.email);
    await phone.type('Password', shop.account.password);
    await phone.tap('Log in');
    await phone.see('User: Mia Laurent');

    await phone.open('discover');
    await phone.tap('Fill');
    const text = page.getByPlaceholder('Text');
    await phone.tap('Share');
    await phone.see('Copied to clipboard');
    assert.equal(await page.evaluate(() => navigator.clipboard.readText()), 'Filled in');
    await phone.tap('Locate');
    await phone.see(/Here: .*Berlin/);
    const opened = context.waitForEvent('page');
    await phone.tap('Open');
    await (await opened).close();
    await phone.tap('Ask');
    const sent = page.waitForResponse(/notifications\/notifications/);
    await phone.tap('Notify');
    assert.equal((await sent).status(), 200);

    await page.route('https://weather.example/reports', (route) =>
      route.fulfill({ json: { token: 'sunny' }, headers: { 'Access-Control-Allow-Origin': '*' } }),
    );
    await page.route('**/custom-actions/shout', (route) => {
      const { inputs } = route.request().postDataJSON() as { inputs: { source: string } };
      return route.fulfill({ json: { response: { data: { loud: inputs.source.toUpperCase() } } } });
    });
    await phone.open('search3');
    await text.fill('hello');
    const report = page.waitForRequest('https://weather.example/reports');
    await phone.tap('Call');
    assert.deepEqual((await report).postDataJSON(), { text: 'hello' });
    await phone.tap('API log-in');
    await phone.tap('API sign-up');
    await text.fill('hello');
    await phone.tap('Custom');
    while ((await text.inputValue()) !== 'HELLO') await page.waitForTimeout(50);
  },
  'actions',
);
