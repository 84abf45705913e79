/*
 * Builds the two cards that confirm a claimed coupon, alike except for their keys.
 */
import { go } from '../../builder/actions';
import { button } from '../../builder/library';
import { label, stack } from '../../builder/parts';
import { centred, fonts } from '../../builder/theme';
import type { ScreenKey } from '../ids';
import { card, inCard } from '../shared/overlays';

/**
 * The close icon and the button share this tap, so both leave the card the same way.
 */
const goHome = go('home', 'none');

const claimedCard = (key: ScreenKey) =>
  card(key, {
    title: 'Coupon Claimed!',
    close: goHome,
    parts: stack(24, 24, [
      label('text', inCard(22), 'You have successfully claimed your coupon!', {
        ...fonts.body,
        ...centred,
      }),
      button('home', inCard(48), 'Home', goHome),
    ]),
  });

/**
 * The forms that give out the coupons open these cards by key.
 */
export const claimed = [
  claimedCard('newsletterCouponClaimed'),
  claimedCard('firstPostCouponClaimed'),
];
