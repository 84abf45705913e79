/*
 * Builds a second landing page from the same shared parts as home, with a card of promises added.
 * It differs in the order of its parts and in its banners, which come first, have no action or
 * dots and move on with an autoplay of 3. The card's link leads to the privacy policy.
 */
import { go } from '../../builder/actions';
import { icon } from '../../builder/library';
import { at, group, inset, label, line, section, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, colors, flushRight, fonts } from '../../builder/theme';
import { tabBar } from '../shared/bars';
import { textLink } from '../shared/texts';
import {
  banners,
  collection,
  logoBar,
  picks,
  searchAndLikes,
  shopByCategory,
  tags,
} from './homeParts';

const green = { iconSize: 20, iconColor: colors.success };
const bold = { ...fonts.strong, fontSize: 14 };

/**
 * The words begin at 28, after the icon of 20 and a gap of 8, and take the rest: a width of 146
 * leaves 118. The title also names the group, so two promises in one card need different titles.
 */
const promise = (x: number, width: number, iconName: string, title: string, detail: string) =>
  group(title, at(x, 14, width, 40), [
    icon('icon', at(0, 0, 20, 20), iconName, undefined, green),
    label('title', at(28, 0, width - 28, 20), title, bold),
    label('detail', at(28, 21, width - 28, 18), detail, fonts.caption),
  ]);

/**
 * The two promises stand side by side, from 16 to 162 and from 170 to 350, and end at 54. The
 * divider follows at 67 and the bar runs from 68 to 112, within the height of 114.
 */
const commitments = section('commitments', inset(114), cardStyle, [
  promise(16, 146, 'assignment-return', 'Free returns', 'Within 60 days'),
  promise(170, 180, 'local-shipping', 'Delivery guarantee', 'Refund for any issue'),
  line('divider', at(16, 67, 326, 1)),
  group('bar', at(16, 68, 326, 44), [
    icon('icon', at(0, 12, 20, 20), 'beenhere', undefined, green),
    label('title', at(28, 12, 200, 20), "KORVE's Commitments", bold),
    textLink('more', at(238, 0, 88, 44), 'See more', go('privacyPolicy', 'none'), flushRight),
  ]),
]);

/** A landing page that also tells what the shop promises. */
export const home2 = screen('home2', {
  header: [logoBar],
  body: stack(80, 16, [
    banners({ autoplay: 3, dots: false }),
    searchAndLikes,
    tags,
    shopByCategory(go('subcategoryPage', 'none')),
    commitments,
    collection,
    picks,
  ]),
  footer: [tabBar({ active: 'home' })],
});
