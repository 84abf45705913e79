import { order, orderItems } from '../../app/definition/tables/orders';
import type { Phone } from './journey';
import type { Records } from './records';

export const address = {
  'First Name*': 'Nora',
  'Last Name*': 'Lind',
  'Phone Number*': '0701234567',
  'Address Line 1*': 'Storgatan 8',
  'State/Province*': 'Uppland',
  'City*': 'Uppsala',
  'Post/Zip Code*': '753 31',
  'Contact Email*': 'parcels@example.com',
};

export async function fillInAddress(phone: Phone) {
  for (const [label, text] of Object.entries(address)) await phone.type(label, text);
  await phone.page.getByLabel('Country*').last().selectOption('France');
}

/** Fills in Shipping Address, and goes on to the confirmation. */
export async function saveAddress(phone: Phone) {
  await fillInAddress(phone);
  await phone.tap('SAVE');
  await phone.see('PLACE ORDER');
}

/** From the cart to the last step before the order is placed. */
export async function checkOut(phone: Phone) {
  await phone.tap('CHECKOUT');
  await saveAddress(phone);
}

/** The orders that have been placed, the newest first, each with its lines. */
export async function getPlacedOrders(records: Records) {
  const lines = await records.list(orderItems);
  return (await records.list(order))
    .filter(({ completed }) => completed)
    .map((placed) => ({ ...placed, lines: lines.filter((line) => line.order === placed.id) }));
}
