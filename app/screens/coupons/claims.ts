/*
 * Builds two screens on which a user earns a coupon, one by subscribing to the newsletter and one
 * by writing a first post. Both share a layout with a banner, the offer and a form, and both
 * expect the coupon in the route. Submitting first saves the form, then links the coupon to the
 * user, and last opens the card that confirms it. The first post is saved to the board, and its
 * text and image are then copied from that new record into a second one for the feed.
 */
import { create, go, link, set, update, type Tap } from '../../builder/actions';
import { holds, lacks } from '../../builder/conditions';
import { field, form, hidden } from '../../builder/forms';
import { APP_BAR_END, appBar } from '../../builder/library';
import {
  around,
  at,
  column,
  expectIf,
  group,
  image,
  inset,
  keepShape,
  label,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, colors, fonts } from '../../builder/theme';
import { created, me, now, route } from '../../builder/values';
import { images } from '../../definition/images';
import { boardPosts } from '../../definition/tables/board';
import { coupon } from '../../definition/tables/orders';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { guestCard } from '../shared/guestCard';
import { textLink } from '../shared/texts';

/**
 * What differs between the offers; the rest of the layout is fixed in claim.
 */
interface Offer {
  /**
   * Only shown, in the title and in the reward. The coupon itself comes from the route, so this
   * number has to match the record that the screen is opened with.
   */
  percent: number;
  /**
   * The photo fills the banner's whole box, and the light logo is laid over its lower right part.
   */
  banner: string;
  /** What the user is to do for it. */
  task: string;
  /**
   * Runs from the icon in the app bar, and leaves without claiming anything.
   */
  close: Tap;
  /**
   * Shown only while the coupon is not among the user's used ones; after that, a line of text
   * takes their place.
   */
  parts: Part[];
}

/** An offer under its banner; its form gives the user the coupon that the screen was opened with. */
const claim = (key: ScreenKey, { percent, banner, task, close, parts }: Offer) =>
  screen(key, {
    needs: [coupon],
    statusBar: 'light',
    header: [
      appBar('appBar', {
        title: `${percent}%OFF Coupon`,
        right: [{ icon: 'clear', action: close }],
        backgroundColor: '@primary',
        color: '@contrast:backgroundColor',
      }),
    ],
    body: stack(APP_BAR_END, 20, [
      keepShape(
        group('banner', wide(248), [
          keepShape(image('photo', wide(248), banner)),
          image('logo', at(262, 104, 116, 40), images.logoLight, { imageResize: 'contain' }),
        ]),
      ),
      column('offer', 2, [
        label('task', inset(22), `${task} and get`, { ...fonts.row, ...centred }),
        label('reward', inset(28), `${percent}% OFF your next order!`, {
          ...fonts.amount,
          ...centred,
        }),
      ]),
      around('claim', [
        guestCard('Log in or create an account to claim this coupon.'),
        expectIf(lacks(me(users.usedCoupons), route(coupon)), column('parts', 12, parts)),
        showIf(
          holds(me(users.usedCoupons), route(coupon)),
          label('used', inset(22), 'You have used this coupon already.', {
            ...fonts.body,
            ...centred,
          }),
        ),
      ]),
    ]),
  });

/**
 * One change for both offers, to be passed to an update of the user's record. It adds to the
 * coupons the user holds; the used ones, which decide whether the form is shown, are a separate
 * list.
 */
const holdCoupon = link(users.coupons, route(coupon));

/**
 * Stands above the form, so that it is read before the subscription is sent.
 */
const CONSENT =
  'By signing up via email, you agree to receive recurring automated promotional and personalized marketing emails from Korve at the email address used when signing up. Consent is not a condition of any purchase. Check for Terms & Privacy that apply. Cannot be combined with other coupons.\u00a0';

/**
 * The form edits the user's own record instead of making a new one, and its one field is required.
 * The coupon is linked in the steps after the submit, so the subscription is written before the
 * reward. Cancel goes to home3, while the icon in the bar goes to home.
 */
export const newsletterCoupon = claim('newsletterCoupon', {
  percent: 15,
  banner: images.newsletterBanner,
  task: 'Subscribe to our newsletter',
  close: go('home', 'none'),
  parts: [
    label('consent', inset(90), CONSENT, fonts.caption),
    form('form', inset(112), {
      does: me(users),
      table: users,
      fields: [field(users.subscribedToNewsletter, 'Subscribe to newsletter', { required: true })],
      submit: 'CLAIM MY COUPON',
      then: [update(me(users), holdCoupon), go('newsletterCouponClaimed', 'modal')],
    }),
    textLink('cancel', at(135, 0, 120, 44), 'Cancel', go('home3', 'none'), {
      ...centred,
      color: colors.error,
    }),
  ],
});

/** The post goes to the discussion board and to the feed. */
export const firstPostCoupon = claim('firstPostCoupon', {
  percent: 10,
  banner: images.firstPostBanner,
  task: 'Create your first post',
  close: go('home3', 'none'),
  parts: [
    form('form', inset(400), {
      does: 'new',
      table: boardPosts,
      fields: [
        field(boardPosts.text, 'Caption', {
          placeholder: 'Enter caption...',
          required: true,
          multiline: true,
        }),
        field(boardPosts.image, 'Image', { placeholder: 'Enter post image...', required: true }),
      ],
      hiddenFields: [hidden(boardPosts.author, me(users))],
      submit: 'SHARE POST',
      then: [
        update(me(users), holdCoupon, set(users.firstPostCouponClaimed, true)),
        create(
          post,
          set(post.caption, created(boardPosts.text)),
          set(post.image, created(boardPosts.image)),
          set(post.author, me(users)),
          set(post.time, now()),
        ),
        go('firstPostCouponClaimed', 'modal'),
      ],
    }),
  ],
});
