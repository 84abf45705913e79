/*
 * Builds three versions of the checkout's summary from one function: the newest cart lines, the
 * bill and the checkout bar, with different parts above or below the lines. The contact email
 * typed here appears in the bill at once. On the page keyed 'checkoutPage', the email and the
 * country are also what the shipping address form starts from. Everything below the lines is shown
 * only while the cart has some.
 */
import { go, type Tap } from '../../builder/actions';
import { isFalse, isNotEmpty, isTrue } from '../../builder/conditions';
import { horizontalImageList, simpleList } from '../../builder/libraryLists';
import { all, first, listed, sum } from '../../builder/lists';
import {
  column,
  input,
  inset,
  line,
  lower,
  select,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { commas, currency, route, row, typed } from '../../builder/values';
import { countries, coupon, orderItems } from '../../definition/tables/orders';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { bill, billRow, freeShipping } from '../shared/bill';
import { cartTotal, newestCartLines, removeCoupon } from '../shared/cart';
import { cartGuestCard, checkoutBar, emptyCart } from '../shared/cartParts';
import { isLineInCart, usableCoupons } from '../shared/coupons';
import { lineList, quantity } from '../shared/orderLine';
import { heading, note, textLink } from '../shared/texts';
import { captioned } from './captioned';
import { checkedQuantity, lineDetails } from './lineDetails';

/**
 * The pictures and the list of coupons read the same records, so both show the same offers.
 */
const coupons = listed(usableCoupons, { paged: true });

const offers = column('offers', 12, [
  heading('title', 'Offers'),
  horizontalImageList('pictures', wide(96), {
    records: coupons,
    image: row(coupon.squareImage),
    size: 80,
  }),
]);

const offerDetails = column('offerDetails', 8, [
  simpleList('coupons', wide(224), {
    records: coupons,
    firstLine: row(coupon.percentOff),
    secondLine: row(coupon.status),
    dividerType: 'full',
  }),
  billRow('All discounts:', commas(sum(all(coupon), coupon.factor))),
]);

/**
 * Chooses between the two halves of lineCoupon: a line without a coupon shows its full price and
 * the way to pick one, a line with one shows the reduced price and the way to remove it.
 */
const hasCoupon = route(orderItems.hasCoupon);

/**
 * Once the line has left the cart, its price and coupon can still be read, but the links to change
 * them are gone.
 */
const ifInCart = (name: string, text: string, tap: Tap) =>
  showIf(isLineInCart, textLink(name, inset(44), text, tap));

/** What the line that the screen was opened with costs. Until it is ordered, its coupon can change. */
const lineCoupon = showIf(
  isNotEmpty(route(orderItems.name)),
  column('lineCoupon', 4, [
    heading('title', route(orderItems.name)),
    showIf(
      isFalse(hasCoupon),
      column('full', 0, [
        note('price', ['Without a coupon: ', currency(route(orderItems.amount))]),
        ifInCart('use', 'Use a coupon', go('couponPicker', 'modal')),
      ]),
    ),
    showIf(
      isTrue(hasCoupon),
      note('reduced', ['With coupon: ', currency(route(orderItems.amount))]),
    ),
    showIf(
      isTrue(hasCoupon),
      column('coupon', 0, [
        note('name', ['Coupon: ', route(orderItems.coupon, coupon.name)]),
        ifInCart('undo', 'Remove coupon', removeCoupon(route)),
      ]),
    ),
    lower(8, line('divider', inset(1))),
  ]),
);

/**
 * The shipping address form reads the inputs 'email' and 'country' by these names from
 * checkoutPage and empties them after saving. Renaming one here without the other side would cut
 * that connection.
 */
const contact = column('contact', 16, [
  captioned(
    'Contact Email',
    input('email', inset(48), {
      placeholder: 'Enter contact email...',
      accessibilityLabel: 'Contact Email',
      inputType: 'email',
    }),
  ),
  captioned(
    'We deliver to',
    select('country', inset(48), {
      label: 'We deliver to',
      placeholder: 'Select country...',
      options: all(countries),
      labels: countries.name,
    }),
  ),
]);

/**
 * Subtotal and total are the same cart total, since shipping is free. The contact row is left out
 * until something is typed.
 */
const costs = bill(
  'Order Summary',
  [
    showIf(isNotEmpty(typed('email')), billRow('Contact:', typed('email'))),
    billRow('Subtotal:', currency(cartTotal)),
    freeShipping,
  ],
  cartTotal,
);

/** What stands below the lines comes with them: it would move while it is filled in. */
const hasLines = isNotEmpty(first(newestCartLines, orderItems.id));

/**
 * Only the quantities must be given; the other two lists default to empty, and the gap above the
 * cart depends on it: no parts give 0, one or more give 16.
 */
interface SummarySettings {
  /**
   * Decides whether a line without a quantity gets a warning: checkedQuantity has one, a bare
   * quantity() has none.
   */
  quantities: Part[];
  /** Stand above the cart, and below it. */
  above?: Part[];
  /**
   * These share the condition of the contact inputs and the bill, so they vanish with an empty
   * cart, while what stands above it does not.
   */
  below?: Part[];
}

/** The cart once more with what it costs, and "CHECKOUT". */
const summary = (key: ScreenKey, { quantities, above = [], below = [] }: SummarySettings) =>
  screen(key, {
    header: [backBar('Checkout')],
    body: stack(88, 0, [
      cartGuestCard,
      ...above,
      lower(above.length && 16, lineList(newestCartLines, lineDetails(quantities))),
      emptyCart,
      lower(20, showIf(hasLines, column('summary', 28, [...below, contact, costs]))),
    ]),
    footer: [checkoutBar()],
  });

/**
 * The last one is meant to be opened with an order line: lineCoupon reads it from the route and
 * draws nothing if the line has no name.
 */
export const summaries = [
  summary('checkoutPage', { quantities: checkedQuantity, below: [offers] }),
  summary('checkoutSummary', { quantities: [quantity()], below: [offers, offerDetails] }),
  summary('checkoutSummary2', { quantities: [quantity()], above: [lineCoupon] }),
];
