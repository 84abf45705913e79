/*
 * Describes a shopper's errands as a table for the runners, with small helpers for selects, the
 * newsletter box and coupons. What only prepares an errand belongs in enter, and what is to be
 * tested belongs in taps: runWith starts to spoil writes after enter has finished, and insist
 * repeats nothing but taps.
 */
import { fillInAddress } from '../checkout';
import { enterText, illustrate, type Errands } from './Errand';
import type { Phone } from '../phone';

/** Takes the first option of each select. */
const pick =
  (...labels: string[]) =>
  async ({ page }: Phone) => {
    // Options count from 0, so index 1 passes over the entry at the top. The selects are set one
    // by one, in the order of the labels.
    for (const label of labels) await page.getByLabel(label).last().selectOption({ index: 1 });
  };

/**
 * A click toggles the box, so this subscribes only if it starts out unticked.
 */
const subscribe = ({ page }: Phone) =>
  page.getByRole('checkbox', { name: 'Subscribe to newsletter' }).click();

/**
 * Anchored at the start alone, so a name that goes on after the code still matches.
 */
const COUPON = /^(SPRING20|WELCOME15|FIRSTPOST10)/;

/** What a shopper writes from the first dress to its review. */
export const shopperErrands = {
  'an address is saved': { on: 'shippingAddress', enter: fillInAddress, taps: ['SAVE'] },
  'a coupon is applied, and the order placed': {
    on: 'orderConfirmation',
    enter: enterText('Coupon name', 'SPRING20'),
    taps: ['APPLY', 'PLACE ORDER'],
  },
  'a review is written': {
    on: 'myOrders',
    async enter(phone) {
      // The digits keep 'Order Details' from matching, while 'Order 12' does.
      await phone.page
        .getByText(/^Order \d+$/)
        .first()
        .click();
      await phone.tap('Write a Review');
      await phone.page.getByLabel(/^4 /).last().click();
      await illustrate('Write review...', 'Fits like a glove.')(phone);
    },
    taps: ['Submit'],
    backTo: 'Order Details',
  },
  'a dress goes into the cart': {
    on: 'pickOptions',
    enter: pick('Color', 'Size'),
    taps: ['ADD TO CART'],
  },
  'a coupon is claimed': { on: 'newsletterCoupon', enter: subscribe, taps: ['CLAIM MY COUPON'] },
  'a coupon is claimed with a first post': {
    on: 'firstPostCoupon',
    enter: illustrate('Caption', 'My first look'),
    taps: ['SHARE POST'],
  },
  'a coupon is taken back, and the cart checked out': {
    on: 'cartTab',
    // Puts a coupon on first, because the first tap takes it off again. This write comes too early
    // to meet a fault of compareLuck.
    async enter(phone) {
      await phone.tap('Use a coupon');
      await phone.page.getByRole('button', { name: COUPON }).last().click();
      await phone.see('Remove coupon');
    },
    taps: ['Remove coupon', 'CHECKOUT'],
  },
  'a coupon is used on a line': {
    on: 'cartTab',
    // Only opens the choice of coupons; using one is the tap under test.
    enter: (phone) => phone.tap('Use a coupon'),
    taps: [COUPON],
    backTo: 'CHECKOUT',
  },
  'a line leaves the cart': { on: 'cartTab', taps: ['Remove'] },
  'a profile is changed': {
    on: 'editProfile',
    enter: enterText('Bio', 'Hats and coats'),
    taps: ['Update profile'],
  },
  'an address is kept with the account': {
    on: 'shippingDetails2',
    async enter(phone) {
      await phone.type('Address Line 1', 'Kungsgatan 1');
      await phone.type('City', 'Stockholm');
      await phone.page.getByLabel('Country').last().selectOption('France');
    },
    taps: ['Save'],
  },
  'support is asked': {
    on: 'support',
    async enter(phone) {
      await phone.type('Name*', 'Mia');
      await phone.type('Email*', 'mia@example.com');
      await phone.type('Subject*', 'Parcel');
      await phone.type('Message*', 'Where is it?');
    },
    taps: ['SUBMIT'],
  },
} satisfies Errands;
