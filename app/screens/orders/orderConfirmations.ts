import { create, go, set, update, type Step } from '../../builder/actions';
import { isAtLeast, isEmpty, isFalse, isLess, isNotEmpty, isTrue } from '../../builder/conditions';
import { count } from '../../builder/lists';
import {
  around,
  at,
  column,
  expectIf,
  label,
  line,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, fonts } from '../../builder/theme';
import { commas, created, formatted, me, route, type Read } from '../../builder/values';
import type { FieldHandle } from '../../definition/tables/defineTable';
import { order, orderInformation as address } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import {
  addressBlock,
  addressFields,
  myAddress,
  myPhone,
  phoneLine,
  SPACE,
} from '../shared/address';
import { actionBar, backBar } from '../shared/bars';
import { bill, billRow, freeShipping, orderCouponRows } from '../shared/bill';
import { mainButton, totalBar } from '../shared/cartParts';
import { couponArea } from './couponArea';

const total = route(order.total);
const lineCount = count(route(order.lines));
const isOpen = isFalse(route(order.completed));
const canBePlaced = [isOpen, isAtLeast(lineCount, 1)];

/**
 * One flag brings the order into the history. The service takes all that it holds out of the cart. What
 * the app knows of it is written once more, so that the order is placed like that, or not at all, and so
 * that nothing is new to it in an update that still waits.
 */
const placeOrder = (information: Read): Step[] => [
  update(
    route(order),
    set(order.completed, true),
    set(order.time, route(order.time)),
    set(order.total, total),
    set(order.coupon, route(order.coupon)),
    set(order.couponApplied, route(order.couponApplied)),
    set(order.information, information),
    set(order.addressAdded, true),
    set(order.orderId, route(order.id)),
    set(order.number, [commas(route(order.id))]),
  ),
  go('thankYouPage'),
];

const summary = bill(
  'Order Summary',
  [
    billRow('Order number:', commas(route(order.id))),
    billRow('Order date:', formatted(route(order.createdAt), 'relativeDate')),
    billRow('Items:', commas(lineCount)),
    freeShipping,
    ...orderCouponRows,
  ],
  total,
);

/** Stands in the place of "PLACE ORDER", and says why. */
const notice = (text: string) =>
  around(text, [
    actionBar([label('text', at(16, 29, 358, 22), text, { ...fonts.body, ...centred })]),
  ]);

interface Shipping {
  block: Part;
  /** Holds a value once there is an address. */
  given: Read;
  /** The record that the order goes out with, and what makes it. */
  information: Read;
  steps?: Step[];
}

/** The last step of the checkout: address, coupon and total, and "PLACE ORDER". */
function confirmation(key: ScreenKey, { block, given, information, steps = [] }: Shipping) {
  const place = totalBar(total, mainButton('PLACE ORDER', [...steps, ...placeOrder(information)]));
  const states = [
    showIf([...canBePlaced, isNotEmpty(given)], place),
    showIf([...canBePlaced, isEmpty(given)], notice('Please go back and enter your address.')),
    showIf(
      [isOpen, isLess(lineCount, 1)],
      notice('Your cart has changed. Please check out again.'),
    ),
    showIf(isTrue(route(order.completed)), notice('This order has been placed.')),
  ];
  return screen(key, {
    needs: [order],
    header: [backBar('Order Confirmation')],
    body: stack(88, 24, [
      expectIf(isNotEmpty(given), column('shipping', 20, [block, line('rule', wide(1))])),
      expectIf(canBePlaced, couponArea),
      summary,
    ]),
    footer: [around('foot', states)],
  });
}

const joined = (...fields: FieldHandle<'orderInformation'>[]) =>
  fields.flatMap((field) => [SPACE, route(order.information, field)]).slice(1);

const savedForOrder: Shipping = {
  block: addressBlock(joined(address.firstName, address.lastName), [
    joined(address.addressLine1, address.addressLine2),
    joined(address.city, address.state, address.countryName, address.postcode),
    phoneLine,
  ]),
  given: route(order.information, address.id),
  information: route(order.information),
};

const keptWithAccount: Shipping = {
  block: myAddress(),
  given: me(users.addressLine1),
  information: created(address),
  steps: [
    create(
      address,
      ...addressFields.map((name) => set(address[name], me(users[name]))),
      set(address.phoneNumber, myPhone),
      set(address.countryName, me(users.country)),
      set(address.user, me(users)),
    ),
  ],
};

export const orderConfirmations = [
  confirmation('orderConfirmation', savedForOrder),
  confirmation('orderConfirmation2', keptWithAccount),
];
