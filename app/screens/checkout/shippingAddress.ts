import { emptyOn, fillIn, go, set, update, when } from '../../builder/actions';
import { isEmpty, isFalse, isTrue } from '../../builder/conditions';
import { field, form, hidden } from '../../builder/forms';
import { button } from '../../builder/library';
import { chipList } from '../../builder/libraryLists';
import { all, ascending } from '../../builder/lists';
import { around, at, column, expectIf, inset, showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import {
  created,
  me,
  now,
  picked,
  pickedOn,
  route,
  typed,
  typedOn,
  type Read,
} from '../../builder/values';
import { images } from '../../definition/images';
import type { FieldHandle } from '../../definition/tables/defineTable';
import { countries, order, orderInformation as address } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import { addressFields } from '../shared/address';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { privacyLink } from './privacyLink';

const required = (handle: FieldHandle, caption: string) =>
  field(handle, `${caption}*`, {
    placeholder: `Enter ${caption.toLowerCase()}...`,
    required: true,
  });

const addressForm = form('form', inset(900), {
  does: 'new',
  table: address,
  fields: [
    required(address.firstName, 'First Name'),
    required(address.lastName, 'Last Name'),
    { ...required(address.phoneNumber, 'Phone Number'), inputType: 'phone' },
    required(address.addressLine1, 'Address Line 1'),
    field(address.addressLine2, 'Address Line 2', { placeholder: 'Enter address line 2...' }),
    required(address.state, 'State/Province'),
    required(address.city, 'City'),
    required(address.postcode, 'Post/Zip Code'),
    field(address.country, 'Country*', {
      placeholder: 'Select country...',
      required: true,
      options: all(countries, { sort: ascending(countries.name) }),
      labels: countries.name,
    }),
    { ...required(address.contactEmail, 'Contact Email'), inputType: 'email' },
  ],
  hiddenFields: [
    hidden(address.user, me(users)),
    hidden(address.countryName, picked(address.country, countries.name)),
  ],
  submit: 'SAVE',
  then: [
    update(
      route(order),
      set(order.time, now()),
      set(order.addressAdded, true),
      set(order.information, created(address)),
    ),
    update(
      me(users),
      ...addressFields.map((name) => set(users[name], created(address[name]))),
      set(users.country, created(address.countryName)),
      // Here it is typed whole. The record keeps a number, which has lost a leading zero.
      set(users.areaCode, null),
      set(users.phoneNumber, typed(address.phoneNumber)),
      set(users.hasShippingAddress, true),
    ),
    // Back leads to an empty form. What has been corrected must not stand there again.
    emptyOn('checkoutPage', 'email'),
    emptyOn('checkoutPage', 'country'),
    go('orderConfirmation'),
  ],
});

/** Chips without a title are not drawn, so nobody slips past the form. */
const chips = (name: string, records: Read) =>
  chipList(name, at(16, 0, 21, 21), {
    records,
    title: '',
    onPress: go('orderConfirmation', 'none'),
  });

const entry = column('entry', 0, [
  addressForm,
  privacyLink('push'),
  chips('orders', me(users.orders)),
  chips('addresses', me(users.orderInformation)),
]);

/** The way back from the thank-you page comes by here. */
const placed = emptyNotice(
  images.thankYou,
  'This order has been placed.',
  button('home', at(75, 8, 240, 48), 'HOME', go('home', 'none')),
);

/** The first step of the checkout: where the order goes. The address is kept with the account too. */
export const shippingAddress = screen('shippingAddress', {
  needs: [order],
  // Where somebody lives is the same for the next order.
  about: [],
  // The checkout page has asked for these already.
  onVisit: [
    when(
      isEmpty(typed(address.contactEmail)),
      fillIn(address.contactEmail, typedOn('checkoutPage', 'email')),
    ),
    when(
      isEmpty(picked(address.country, countries)),
      fillIn(address.country, pickedOn('checkoutPage', 'country', countries.id)),
    ),
  ],
  header: [backBar('Shipping Address')],
  body: stack(92, 0, [
    around('content', [
      expectIf(isFalse(route(order.completed)), entry),
      showIf(isTrue(route(order.completed)), placed),
    ]),
  ]),
});
