/*
 * Holds the rules for returns as one text, and hands it with key and title to the shared text
 * page, which makes the screen.
 */
import { textPage } from '../shared/textPage';

/**
 * Line breaks and blank lines in this literal are part of the text, so indenting or rewrapping it
 * changes what is passed on. The no-break spaces keep a number with its word, as in "7 days". The
 * two periods follow one another: with delivery on day 0 and the request on day 7, the items may
 * still be shipped until day 14.
 */
const text = `KORVE takes back unworn clothing that still carries the tags it was sold with, in its clear garment packaging with the SKU\u00a0label. We do not accept exchanges of any kind.

Ask for the return within 7\u00a0days of receiving all items of your order, counted from the day on which tracking shows it as delivered. Then ship the items back within 7\u00a0days of your request. A full refund needs both.

If your order comes in several packages, the time starts with the delivery of the last one.

A return that misses these criteria bears a 20%\u00a0restocking fee, or is declined as a whole.
Shipping and handling charges are not refunded.
You pay for the return shipping, except after a shipping error or for a damaged item.
Processing takes 5\u00a0to\u00a07 business days from the day on which we receive your parcel.
We confirm the outcome by email.

HOW TO START A RETURN

1) Open My Page, then Orders, and note the number of your order.

2) Open the order to see its items.

3) Go to My Page, Contact support. Name the order, the items and how many of each you want to return.

4) Give the reason, and submit your message.

For some reasons we will ask you for clear photos of the issue.

We answer by email with a return authorisation (RA) number and instructions. Every returned parcel must carry the RA\u00a0number.

You can still cancel at this point: just write to us again.

HOW TO FOLLOW A RETURN

Ask our support, naming the RA\u00a0number or the order number. Please allow 5\u00a0to\u00a07 business days after your parcel has reached our warehouse.

`;

export const returnDetails = textPage('returnDetails', 'Returns & Refunds', text);
