import { column, inset, label, type Part } from '../../builder/parts';
import { fonts } from '../../builder/theme';
import { me, type Content } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { heading, note } from './texts';

export const SPACE = '\u00a0';
export const COMMA = `,${SPACE}`;

/** The texts that an order's address and the user's own have under the same name. */
export const addressFields = [
  'firstName',
  'lastName',
  'addressLine1',
  'addressLine2',
  'state',
  'city',
  'postcode',
  'contactEmail',
] as const;

/** Where an order goes: the name, and the other lines in grey. */
export const addressBlock = (name: Content, lines: Content[]): Part =>
  column('address', 4, [
    heading('title', 'Ship to', inset(32)),
    label('name', inset(22), name, { ...fonts.row, fontWeight: '500' }),
    ...lines.map((text, index) => note(`line${index}`, text)),
  ]);

/** The phone number that is kept with the user's account. */
export const myPhone = [me(users.areaCode), me(users.phoneNumber)];

export const phoneLine: Content = [`Tel.:${SPACE}`, ...myPhone];

/** The address that is kept with the user's account. */
export const myAddress = (...more: Content[]): Part =>
  addressBlock(
    [me(users.firstName), SPACE, me(users.lastName)],
    [
      [me(users.addressLine1), COMMA, me(users.addressLine2)],
      [me(users.city), COMMA, me(users.state), COMMA, me(users.postcode)],
      me(users.country),
      phoneLine,
      ...more,
    ],
  );
