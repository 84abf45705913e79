/** The shop's terms of use. */
export const terms = `These terms apply when you look around, buy or take part in KORVE, the shop and community of Korve Retail Ltd. ("we"). By using the app you agree to them. If a single term turns out to be invalid, the others stay in force.

1. YOUR ACCOUNT

You can look around without an account. To buy, to write reviews and to take part in the community you need one. Give your real name and an e-mail address that you read. Choose a password that you use nowhere else, and keep it to yourself. You answer for what is done with your account until you tell us that somebody else uses it.

You can delete your account at any time under My Page, Settings. We then delete your profile, your posts and your messages. We keep the records of your orders for as long as tax law asks us to.

2. PRODUCTS AND PRICES

We describe and picture our products as well as we can. Colours can look different on your screen, and measures can vary by a centimetre. All prices include value added tax. Delivery costs are shown before you order. If a price is obviously wrong, we ask you before we send anything.

3. ORDERS

What stands in your cart is not reserved. You place an order with the button at the end of the checkout. We confirm it in the app. The contract is made when we send the goods. If we cannot deliver a product, we tell you at once and return what you have paid for it.

4. COUPONS

Every coupon can be used once by each customer, and for as long as it is offered. Coupons cannot be combined with each other, paid out in cash or passed on. If you return goods that you bought with a coupon, you get back what you have paid.

5. DELIVERY

We deliver to the address that you enter. The times shown are our experience, not a promise. If nobody is at home, the carrier leaves a note or hands the parcel to a neighbour. The risk passes to you when you receive the goods.

6. RETURNS

You may return unworn goods with their labels if you ask for it within seven days of receiving them: see My Page, Returns & refunds. Underwear, swimwear and earrings can only be returned in their sealed packaging. We return the price within fourteen days of getting the goods back, by the way in which you paid.

If something is faulty, you have your rights under the law, whatever is said here. Write to us under My Page, Contact support, and add a picture if you can.

7. REVIEWS

Only people who have bought a product can review it. Write what you yourself have found. We do not change reviews, and we do not remove one because it is critical. We do remove reviews that insult somebody, that advertise, or that have nothing to do with the product.

8. THE COMMUNITY

What you post stays yours. You allow us to store it and to show it in the app, also beside the products that you link. Post only pictures that you took yourself or may use, and show other people only if they agree.

Do not post anything that is unlawful, hateful, threatening or sexually explicit. Do not pretend to be somebody else. Do not send advertising or chain messages. Do not collect what others have written about themselves.

You can report a profile, and each post that has an options icon, in the app. For anything else, such as a comment, report the profile of whoever wrote it, or write to us under My Page, Contact support. We look at each report within a day. Depending on what happened, we remove the post, suspend the account for some time or close it for good. You can also hide posts and block people yourself: they then no longer find your profile or what you post.

9. MESSAGES

Messages between users are private. We read them only if one of those who take part reports them, or if the law obliges us to.

10. YOUR DATA

We need your name, your address and your orders to run the shop, and what you write to run the community. What exactly we store, for how long, and which rights you have is told under Privacy policy.

11. AVAILABILITY

We work on the app all the time. It can be slow or unreachable for a while because of that, or because of reasons outside our reach. We are not liable for what you miss in such a time, unless we caused it on purpose or by gross negligence.

12. LIABILITY

We are liable without limit for intent, for gross negligence, and for harm to life, body or health. For other harm we are liable only if we break a duty that the contract could not be carried out without, and then only for what is typical and could be foreseen.

13. CHANGES

If we change these terms, we tell you in the app at least thirty days before. If you go on using the app after that, the new terms apply. For an order, the terms of the day on which you placed it count.

14. CONTACT

You reach us in the app under My Page, Contact support. We answer within two working days.`;
