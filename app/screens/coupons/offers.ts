/*
 * Shows the coupons on offer and leads from them to where they are earned or spent. The lists
 * start from usableCoupons, either narrowed to one code or taken whole, and offerList turns a list
 * into tappable cards. The newsletter offer opens its claim screen directly, while the first-post
 * offer passes through popUp2, whose button goes on to firstPostCoupon. Because cards and button
 * are rows of a coupon list, they appear just when a matching coupon is found.
 */
import { go, type Tap } from '../../builder/actions';
import { equals } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { listed } from '../../builder/lists';
import { at, image, inset, keepWidth, label, list, section, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, centred, colors, fonts } from '../../builder/theme';
import { row, type Content, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { coupon } from '../../definition/tables/orders';
import { backBar } from '../shared/bars';
import { usableCoupons } from '../shared/coupons';
import { heading, note } from '../shared/texts';

/**
 * Matches the code exactly. The result stays a list, so it can feed offerList and popUp2 as it is,
 * even when it holds nothing.
 */
const withCode = (code: string) =>
  listed(usableCoupons, { where: equals(coupon.code, code), paged: true });

/**
 * Codes are compared as text, so they stay in quotes. They must equal the code stored on the
 * coupon, or the offer has no row to draw.
 */
const newsletterCoupons = withCode('36150486613');
const firstPostCoupons = withCode('730047713004');

/**
 * Title and text may be fixed words or reads from the row's coupon, since they are placed inside
 * the card that is repeated for it.
 */
const offerList = (name: string, coupons: Read, title: Content, text: Content, tap: Tap) => {
  // The measures run across 358: the picture ends at 12 + 80 = 92, the words run from 108 to 108 +
  // 212 = 320, and the arrow from 324 to 348. Widening one means moving the next.
  const card = section('card', at(0, 0, 358, 104), cardStyle, [
    keepWidth(image('picture', at(12, 12, 80, 80), row(coupon.squareImage), { borderRadius: 8 })),
    label('title', at(108, 18, 212, 22), title, fonts.strong),
    note('text', text, at(108, 44, 212, 40)),
    icon('arrow', at(324, 40, 24, 24), 'chevron-right', undefined, { iconColor: colors.muted }),
  ]);
  // The 104 here repeats the card's height; change both together. The tap belongs to the row, so
  // the arrow needs no action of its own.
  return list(name, inset(104), coupons, [card], { rowMargin: 12 }, tap);
};

/**
 * Has a value just inside a list of coupons, where a row supplies the record.
 */
const percentOff = row(coupon.percentOff);

/** The two coupons that a user can earn. */
export const allCoupons = screen('allCoupons', {
  header: [backBar('Offers')],
  body: stack(88, 12, [
    offerList(
      'newsletter',
      newsletterCoupons,
      [percentOff, ' for our newsletter'],
      'Subscribe, and save on your next order.',
      go('newsletterCoupon', 'modal'),
    ),
    offerList(
      'firstPost',
      firstPostCoupons,
      '10% OFF for your first post',
      'Share a look, and save on your next order.',
      go('popUp2', 'modal'),
    ),
  ]),
});

/**
 * Takes the usable coupons without a code, so the two offers above can turn up here too.
 */
const everyCoupon = listed(usableCoupons, { paged: true });

/**
 * Puts the coupon's status where the offers have a sentence, and a tap leads to the shop instead
 * of to a claim.
 */
export const couponList = screen('couponList', {
  header: [backBar('Coupons')],
  body: stack(88, 12, [
    heading('title', 'Products'),
    offerList('coupons', everyCoupon, percentOff, row(coupon.status), go('shopHome', 'none')),
  ]),
});

/**
 * Used for the card and for the strip over the artwork's foot alike, so that the strip blends in.
 * The strip covers the artwork from 358 down to its end at 428.
 */
const ARTWORK_GROUND = '#f6f1e9';

/**
 * The row that popUp2 repeats for the first-post coupon. Its size of 132 by 44 must match the
 * list's place there, which centres it: 113 + 132 + 113 = 358. The label is centred in height too,
 * as 13 + 18 + 13 = 44.
 */
const showMe = section(
  'showMe',
  at(0, 0, 132, 44),
  {
    borderColor: '@primary',
    borderStyle: 'solid',
    borderWidth: 1,
    borderRadius: 6,
    accessibilityLabel: 'Show me',
  },
  [
    label('text', at(0, 13, 132, 18), 'SHOW ME', {
      ...fonts.caption,
      ...centred,
      color: '@primary',
    }),
  ],
  go('firstPostCoupon', 'none'),
);

/** The artwork of the first-post offer. It leads on while the shop has that coupon. */
export const popUp2 = screen('popUp2', {
  overlay: 'card',
  body: [
    section('card', inset(448), { backgroundColor: ARTWORK_GROUND, borderRadius: 16 }, [
      image('artwork', at(0, 0, 358, 428), images.firstPostOffer, {
        borderRadius: 16,
        accessibilityLabel: '10% off your next order, for your first post',
      }),
      icon('close', at(306, 4, 48, 48), 'clear', go('home3', 'none'), {
        iconSize: 30,
        iconColor: '@secondary',
      }),
      // Hides the artwork's own words: they stand there once, and elsewhere on a wider phone.
      section('foot', at(0, 358, 358, 70), { backgroundColor: ARTWORK_GROUND }),
      list('coupons', at(113, 379, 132, 44), firstPostCoupons, [showMe], { rowMargin: 8 }),
    ]),
  ],
});
