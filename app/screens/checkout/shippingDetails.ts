/*
 * Builds two screens for editing the shipping address in the user's own record. One table of
 * captions drives the inputs, the values that are saved and the address in one line, so a field's
 * name ties all three together. Saving writes the country first, then the other fields, and then
 * takes whatever steps the screen adds. Guests see a card that asks them to log in instead of the
 * form.
 */
import { go, set, update, when, type Step } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { button } from '../../builder/library';
import { all } from '../../builder/lists';
import {
  around,
  at,
  column,
  expectIf,
  input,
  inset,
  lower,
  select,
  showIf,
  stack,
  type Box,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me, picked, typed } from '../../builder/values';
import { countries } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { COMMA } from '../shared/address';
import { backBar } from '../shared/bars';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { note } from '../shared/texts';
import { captioned } from './captioned';
import { privacyLink } from './privacyLink';

/** The user's fields that have an input each, and what it is called. */
const captions = {
  firstName: 'First Name',
  lastName: 'Last Name',
  areaCode: 'Area code',
  phoneNumber: 'Phone Number',
  addressLine1: 'Address Line 1',
  addressLine2: 'Address Line 2',
  state: 'State/Province',
  city: 'City',
  postcode: 'Zip/Postal Code',
  contactEmail: 'Contact Email',
};
/**
 * Each name is at once an input on the screen and a field of users; one that users lacks would not
 * compile.
 */
type Name = keyof typeof captions;

/** An order keeps the phone number as a number, and could not be placed with anything else. */
const inputTypes: Partial<Record<Name, 'phone' | 'email'>> = {
  areaCode: 'phone',
  phoneNumber: 'phone',
  contactEmail: 'email',
};

/**
 * The input bears the field's name, which lets typed(name) find it when saving. Without a
 * placeholder of its own, city gets "Enter City...".
 */
const entry = (name: Name, box: Box = inset(48), placeholder = `Enter ${captions[name]}...`) =>
  input(name, box, {
    placeholder,
    accessibilityLabel: captions[name],
    defaultValue: me(users[name]),
    inputType: inputTypes[name],
  });

const question = (name: Name) => captioned(`${captions[name]}*`, entry(name));

/**
 * Two inputs share one row under a single caption: the area code ends at 16 + 72 = 88, and the
 * number starts 8 further on, at 96.
 */
const phone = around('phone', [
  entry('areaCode', at(16, 0, 72, 48), '+'),
  entry('phoneNumber', at(96, 0, 278, 48)),
]);

/**
 * The select does not start from the stored country, unlike the inputs, so a note below it shows
 * what is saved.
 */
const country = captioned(
  'Country*',
  select('country', inset(48), {
    label: 'Country',
    placeholder: 'Select Country...',
    options: all(countries),
    labels: countries.name,
  }),
  showIf(isNotEmpty(me(users.country)), note('saved', ['Saved: ', me(users.country)])),
);

/**
 * Follows the order in captions, which is also the order in the one-line address. The contact
 * email must stay last there, because the slice below drops the last name and adds the email again
 * after the country.
 */
const names = Object.keys(captions) as Name[];

/** The country stands before the last. */
const inOneLine = [
  ...names.slice(0, -1).map(typed),
  me(users.country),
  typed('contactEmail'),
].flatMap((value, index) => (index ? [COMMA, value] : [value]));

/**
 * The user's record keeps the country as its name, not as a link to the table of countries.
 */
const pickedCountry = picked('country', countries.name);

/**
 * The country goes first because the one-line address reads it back from the record; the other way
 * round, the text would keep the old one. If nothing is picked, the stored country stays.
 */
const save: Step[] = [
  when(isNotEmpty(pickedCountry), update(me(users), set(users.country, pickedCountry))),
  update(
    me(users),
    ...names.map((name) => set(users[name], typed(name))),
    set(users.shippingText, inOneLine),
    set(users.hasShippingAddress, true),
  ),
];

/** The address that is kept with the account. Its inputs start from what is stored. */
function details(key: ScreenKey, ...then: Step[]) {
  const form = column('form', 16, [
    question('firstName'),
    question('lastName'),
    captioned('Phone Number*', phone),
    question('addressLine1'),
    question('addressLine2'),
    question('state'),
    question('city'),
    question('postcode'),
    country,
    question('contactEmail'),
    lower(8, button('save', inset(48), 'Save', [...save, ...then])),
  ]);
  // The form writes to the user's record and so waits for a log-in, while the privacy link stands
  // outside that condition and is there for guests too.
  return screen(key, {
    header: [backBar('Shipping Address')],
    body: stack(92, 0, [
      guestCard('Log in to keep a shipping address with your account.'),
      expectIf(isSignedIn, form),
      privacyLink('none'),
    ]),
  });
}

/**
 * The first is a step of the checkout and goes on to the confirmation after saving; the second
 * stays where it is.
 */
export const shippingDetails = [
  details('shippingDetails', go('orderConfirmation2')),
  details('shippingDetails2'),
];
