/*
 * Makes a page of plain text about shipping times, costs and the rules for addresses.
 */
import { textPage } from '../shared/textPage';

/**
 * Line breaks and blank lines inside the backticks belong to the text, and indenting a paragraph
 * would put spaces in front of it. The first point says that shipping is free, as the bills of the
 * checkout do with freeShipping, so the two have to change together.
 */
const text = `SHIPPING TIME AND COST

1) Shipping is free. The order confirmation page shows this beside your total, and that total is all you pay. The estimated delivery time is known once your order is confirmed.

2) Our warehouse takes one to three days to process your order.

3) When it leaves us, we send a shipment notice to your contact email, with the estimated delivery time of each package and its tracking number. The order itself stands in your order history, under My Page, Orders.

4) Weather, customs, public holidays and other things outside our reach can delay a delivery.

PROBLEMS WITH A DELIVERY

If your package does not arrive, or is shown as delivered but you have not received it, tell our customer service at once, and within 90 days of the order date. You reach it under My Page, Contact support. Please name your order number.

YOUR SHIPPING ADDRESS

Please make sure that your address is correct and current: it cannot be changed once the order is placed. We accept P.O. boxes, except for items that need a physical address or a signature, and for sellers who do not ship to them. We cannot deliver to security-restricted areas.`;

export const deliveryDetails = textPage('deliveryDetails', 'Delivery', text);
