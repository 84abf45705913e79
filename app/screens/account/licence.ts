/** The end-user licence agreement. */
export const licence = `END-USER LICENCE AGREEMENT

This agreement is made between Korve Retail Ltd., which provides this app, and you, who use it. It governs your use of KORVE.

1. ACCEPTANCE OF TERMS

By tapping "I Agree", or by using the app, you accept this agreement. If you do not accept it, do not use the app. You must be at least sixteen years old, or have the consent of a parent or guardian. Additional conditions apply to purchases; you find them under delivery, returns and privacy.

2. LICENCE GRANT

We grant you a personal, non-exclusive and non-transferable licence to use the app on devices that you own or control. You may not copy, sell, rent or take apart the app, or use it to build a competing service. Updates of the app fall under the same licence.

3. USER CONTENT

You may post pictures, comments, reviews and messages. They stay yours. You allow us to store them and to show them inside the app for as long as you keep them there. There is no tolerance for objectionable content or abusive users.

a. Content Moderation:
We may review what is posted, and remove at any time what breaks this agreement, without notice.

b. User Responsibilities:
You answer for what you post. It must not be unlawful, hateful, threatening, sexually explicit or misleading, and it must not infringe the rights of others.

c. Notification of Violations:
Profiles, and posts that have an options icon, can be reported in the app. For anything else, such as a comment, report the profile of whoever wrote it, or write to our support. We look into each report within twenty-four hours, remove what breaks the rules and exclude those who posted it.

d. No Endorsement:
What users post is their own view, not ours. We neither check it for accuracy nor endorse it, even where we show it beside our products.

You can hide posts and block other users at any time. Blocked users no longer find your profile or your content.

4. INTELLECTUAL PROPERTY

The app, its design, its texts and its pictures belong to us or to those who license them to us, and they are protected by copyright and trade mark law. This agreement gives you no rights in them beyond the licence above. If you send us ideas for the shop, we may use them without owing you anything.

5. DISCLAIMERS

The app is provided as it is. We take care that it works and that product descriptions are right, but we do not promise that it is always available or free of errors. Your statutory rights as a consumer stay untouched.

6. LIMITATION OF LIABILITY

As far as the law allows, we are not liable for indirect or consequential loss that arises from your use of the app. Nothing here limits liability that the law does not allow to be limited, such as liability for injury or intent.

7. TERMINATION

You may end this agreement at any time by deleting your account in its settings. We may end it, or suspend your account, if you break it. Orders already placed are carried out, and coupons that you have not used by then expire.

8. GOVERNING LAW

This agreement is governed by the law of the country in which we are established. If you are a consumer, the mandatory law of your own country also protects you.

9. CHANGES TO TERMS

We may change this agreement. We tell you in the app before a change takes effect. If you go on using the app after that, you accept the changed agreement. Significant changes require your renewed confirmation, and earlier versions remain available on request.`;
