import { go, type Tap } from '../../builder/actions';
import { equals } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { listed } from '../../builder/lists';
import {
  at,
  group,
  image,
  inset,
  keepShape,
  label,
  list,
  section,
  stack,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, colors, fonts } from '../../builder/theme';
import { row, type Content, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { coupon } from '../../definition/tables/orders';
import { backBar } from '../shared/bars';
import { usableCoupons } from '../shared/coupons';
import { heading, note } from '../shared/texts';

const withCode = (code: string) =>
  listed(usableCoupons, { where: equals(coupon.code, code), paged: true });

const newsletterCoupons = withCode('36150486613');
const firstPostCoupons = withCode('730047713004');

const offerCard = (x: number, picture: string | Read, title: Content, text: Content, tap: Tap) =>
  section(
    'card',
    at(x, 0, 358, 112),
    cardStyle,
    [
      image('picture', at(12, 12, 88, 88), picture, { borderRadius: 8 }),
      label('title', at(116, 22, 200, 22), title, fonts.strong),
      note('text', text, at(116, 48, 200, 40)),
      icon('arrow', at(324, 44, 24, 24), 'chevron-right', undefined, { iconColor: colors.muted }),
    ],
    tap,
  );

/** The two coupons that a user can earn. */
export const allCoupons = screen('allCoupons', {
  header: [backBar('Offers')],
  body: stack(88, 12, [
    list('newsletter', inset(112), newsletterCoupons, [
      offerCard(
        0,
        images.newsletterBanner,
        [row(coupon.percentOff), ' for our newsletter'],
        'Subscribe, and save on your next order.',
        go('newsletterCoupon', 'modal'),
      ),
    ]),
    offerCard(
      16,
      images.firstPostBanner,
      '10% OFF for your first post',
      'Share a look, and save on your next order.',
      go('popUp2', 'modal'),
    ),
  ]),
});

const anyCoupon = offerCard(
  0,
  row(coupon.squareImage),
  row(coupon.percentOff),
  row(coupon.status),
  go('shopHome', 'none'),
);

export const couponList = screen('couponList', {
  header: [backBar('Coupons')],
  body: stack(88, 12, [
    heading('title', 'Products'),
    list('coupons', inset(112), listed(usableCoupons, { paged: true }), [anyCoupon], {
      rowMargin: 12,
    }),
  ]),
});

/** A frame around the words that the artwork has at its foot. */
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
  [],
  go('firstPostCoupon', 'none'),
);

/** The artwork of the first-post offer. It leads on while the shop has that coupon. */
export const popUp2 = screen('popUp2', {
  overlay: 'card',
  body: [
    keepShape(
      group('card', inset(428), [
        image('artwork', at(0, 0, 358, 428), images.firstPostOffer, {
          borderRadius: 16,
          accessibilityLabel: '10% off your next order, for your first post',
        }),
        icon('close', at(306, 4, 48, 48), 'clear', go('home3', 'none'), {
          iconSize: 30,
          iconColor: '@secondary',
        }),
        list('coupons', at(107, 378, 132, 44), listed(firstPostCoupons, { limit: 1 }), [showMe]),
      ]),
    ),
  ],
});
