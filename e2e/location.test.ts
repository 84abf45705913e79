/*
 * Follows a place from a search field to a saved record, in two journeys. The first looks places
 * up by name, and aborts or holds single requests to see what the field does while an answer is
 * missing or late. The second picks the device's own location, first without permission and then
 * with it. Both read a saved place back on another screen, so a text that merely stays in the
 * field is not enough.
 */
import assert from 'node:assert/strict';
import type { Route } from 'playwright-core';
import { enterGallery } from './testing/accounts';
import { journey, waitUntilIdle } from './testing/journey';

const SEARCH = '**/proxy-api/google/*';
const DETAILS = '**/google?*';
const CURRENT = 'Current Device Location';

journey(
  'a place is searched with answers out of order, picked and saved',
  async (phone, shop) => {
    const { page } = phone;
    await enterGallery(phone, shop, 'shippingDetails');
    // Waits until the saved record has filled the form, so that its arrival cannot disturb what is
    // typed next.
    await page.locator('input[value="Mia Laurent"]').waitFor();
    const field = page.getByRole('textbox', { name: 'Home' });

    // What is only typed is no place.
    await field.fill('Nowhere');
    await phone.see('No Results');
    await phone.tap('Save');
    await phone.see('This field is required.');
    await field.blur();
    await phone.miss(CURRENT);
    assert.equal(await field.inputValue(), '');

    // With times set to 1 only one request fails, and the next search gets through again.
    await page.route(SEARCH, (route) => route.abort(), { times: 1 });
    await field.fill('Lis');
    await phone.see('Places cannot be searched right now.');

    // The promise hands over the route itself, so the request for 'B' stays open until it is
    // continued by hand. 'Ber' is asked later but answered first, and the old answer must then
    // change nothing.
    const held = new Promise<Route>((hold) => void page.route(SEARCH, hold, { times: 1 }));
    await field.fill('B');
    const late = await held;
    await field.fill('Ber');
    await phone.see('Berlin');
    // Listens before the held request is released, or its end could be missed. That Boston is
    // absent proves something only once the late answer has arrived and the page has dealt with
    // it.
    const answered = page.waitForEvent('requestfinished', (sent) => sent === late.request());
    await late.continue();
    await answered;
    await waitUntilIdle(page);
    assert.equal(await page.getByText('Boston').count(), 0);

    // A slow click: the row must still be there when the button comes up.
    await page.getByRole('button', { name: 'Berlin Germany' }).click({ delay: 600 });
    await page.getByRole('button', { name: 'Home: Clear' }).waitFor();
    await phone.tap('Save');
    await phone.see('Saved: Berlin, Germany');

    await phone.open('shippingAddress');
    await phone.see('Saved: Berlin, Germany');
    assert.equal(await page.getByLabel('Saved place').first().inputValue(), 'Berlin, Germany');

    await phone.type('Town', 'Mi');
    await phone.see('Milan');
    // Holds the request for the details of the picked place, so that the save is tapped while they
    // are still missing. It has to wait for them and then store 'Milan, Italy'.
    const asked = new Promise<Route>((hold) => void page.route(DETAILS, hold, { times: 1 }));
    // The delay keeps each key down for 250 milliseconds, so the suggestions must outlast the
    // focus leaving the field and a slow press of Enter.
    for (const key of ['Tab', 'Tab', 'Tab', 'Enter'])
      await page.keyboard.press(key, { delay: 250 });
    const details = await asked;
    await phone.tap('Save this place');
    await details.continue();
    await phone.see('Saved: Milan, Italy');
  },
  'gallery',
);

journey(
  'the current location is picked and saved, once the device tells it',
  async (phone, shop) => {
    const { page } = phone;
    await enterGallery(phone, shop, 'shippingAddress');
    await page.getByLabel('Town').tap();
    await page.getByRole('button', { name: CURRENT }).tap();
    await phone.see('Location Data Is Not Available');

    await page.context().grantPermissions(['geolocation']);
    await page.context().setGeolocation({ latitude: 48.9, longitude: 2.3 });
    // Set up before the screen opens, since opening it is what makes the app ask for the location.
    const found = page.waitForResponse('**/device-location?*');
    await phone.open('shippingDetails');
    await (await found).finished();
    await page.locator('input[value="Mia Laurent"]').waitFor();
    // A lower window leaves less room under the field, so the menu's last line has to be brought
    // above 640.
    await page.setViewportSize({ width: 390, height: 640 });
    const field = page.getByRole('textbox', { name: 'Home' });
    await field.tap();
    // The menu comes into sight.
    const menuEnd = await page.getByText('Powered by').elementHandle();
    await page.waitForFunction((end) => end!.getBoundingClientRect().bottom < 640, menuEnd);
    await page.getByRole('button', { name: CURRENT }).tap();
    assert.equal(await field.inputValue(), 'Paris, France');
    await phone.tap('Save');
    await phone.see('Saved: Paris, France');

    // The table of people there has a Home column and puts the latest updatedAt first, so someone
    // who has just been saved belongs on its first page of three.
    await phone.open('orderItems');
    await page.getByRole('cell', { name: 'Paris, France' }).waitFor();
  },
  'gallery',
);
