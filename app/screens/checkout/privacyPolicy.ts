/*
 * Makes the page of plain text that tells users what is stored about them, who can see it and how
 * it is deleted.
 */
import { textPage } from '../shared/textPage';

/**
 * The text describes what the app does, so it has to follow the code. The address forms store
 * names, phone numbers and contact emails, and the newsletter offer stores the subscription: all
 * of these are named here. A form that asks for something new needs its mention too, and the
 * sentence about card and bank details holds only while the checkout has no input for them.
 */
const text = `This page tells what KORVE, the shop and community of Korve Retail Ltd., stores about you, who can see it, and how you have it deleted.

WHAT WE STORE

Your account: your email address, your names, and the pictures and the bio that you add. Of your password we keep only a hash, from which it cannot be read.

Your shopping: your cart, your coupons and your orders, the products that you like or have looked at, and the shipping addresses, phone numbers and contact emails that you enter. The checkout asks for no card or bank details.

What you write: reviews, posts, comments, messages, reports and letters to our support, and whom you follow or block. We also note whether you have subscribed to the newsletter.

WHO CAN SEE IT

Your profile, your reviews, your likes, whom you follow and what you post in the community are public. People whom you have blocked no longer find your profile and your posts.

Your addresses, your phone number, your cart, your coupons and your orders are not shown to other users, and neither is your email address. Direct chats and rooms are seen by those who take part in them. Channels are open to others.

USAGE REPORTS

The app tells us which screens and buttons are used, with your account's number, your kind of device and the size of its screen. When you log in, it adds your name and email address. If you allow push messages, it sends us an identifier of your device.

ON YOUR DEVICE

The app keeps your log-in on your device, and changes that wait for a connection. Logging out ends your session there.

DELETING YOUR DATA

You can change your profile and delete your account under My Page, Settings. Your profile, what you have written and the pictures that you have uploaded are deleted with it. Orders that you have placed are kept, with their shipping address, for as long as tax law asks us to.

QUESTIONS

To learn what we hold about you, to have it corrected or to leave the newsletter, write to us under My Page, Contact support.`;

/**
 * The link under the address forms goes to the key 'privacyPolicy', so a new key has to be changed
 * there as well.
 */
export const privacyPolicy = textPage('privacyPolicy', 'Privacy Policy', text);
