/*
 * Builds two screens for choosing a place, one with single location inputs and one with a form.
 * Both save into a location field that is added to the users table for the gallery. withHomes has
 * to run on the app definition before the pages are used with it, because their bindings refer to
 * that field by its id.
 */
import { set, update } from '../../app/builder/actions';
import { field, form } from '../../app/builder/forms';
import { fonts } from '../../app/builder/theme';
import { inset, label, locationInput, lower } from '../../app/builder/parts';
import { addressOf, located, me } from '../../app/builder/values';
import type { FieldHandle } from '../../app/definition/tables/defineTable';
import { datasourceId } from '../../app/definition/tables/tableIds';
import { users } from '../../app/definition/tables/users';
import type { AppDefinition, DatabaseDatasource } from '../../lib/types';
import { caption, longText, page } from './page';

/** No table of the shop holds a place: the gallery gives its users one. */
export const home: FieldHandle<'users'> = {
  ...users.city,
  fieldId: 'c_home',
  name: 'Home',
  type: 'location',
};

/**
 * Changes the definition it is given and returns the same object, so a caller that needs the
 * original has to copy it first. A second run writes the same entry again.
 */
export function withHomes(app: AppDefinition): AppDefinition {
  // The assertion is for the compiler only: without a users table the next line throws.
  const { fields } = (app.datasources[datasourceId] as DatabaseDatasource).tables[users.tableId]!;
  fields[home.fieldId] = { name: home.name, type: home.type };
  return app;
}

/**
 * One part for both pages, so a place saved on either shows on the other.
 */
const saved = label('saved', inset(20), ['Saved: ', addressOf(me(home))]);

/**
 * The save label reads its place with located('town'), so that name has to match the first input.
 * 'own' starts from the saved place, while 'fixed' gets an object with nothing but an address,
 * made long on purpose.
 */
const inputs = page('shippingAddress', 'Location inputs', [
  caption('With an icon; its place is saved by a tap'),
  locationInput('town', inset(48), { placeholder: 'Town', icon: 'location_on' }),
  label(
    'save',
    inset(20),
    'Save this place',
    fonts.link,
    update(me(users), set(home, located('town'))),
  ),
  saved,
  caption('Defaults: the saved place, a fixed one'),
  locationInput('own', inset(48), { placeholder: 'Saved place', defaultValue: me(home) }),
  locationInput('fixed', inset(48), {
    placeholder: 'Fixed place',
    icon: 'store',
    defaultValue: { fullAddress: longText },
  }),
  caption('On a dark ground'),
  locationInput('dark', inset(48), {
    ...{ placeholder: 'Destination', icon: 'search', placeholderColor: '#bdbdbd' },
    ...{ backgroundColor: '#2b2b2b', borderColor: '#2b2b2b', color: '#ffffff' },
    errorColor: '#ffb4ab',
  }),
]);

/**
 * The form works on the current user's own record, and home is required while the name is not
 * marked so.
 */
const inForm = page('shippingDetails', 'Location in a form', [
  caption('The field stands low, and comes up when it is used'),
  saved,
  lower(
    360,
    form('address', inset(240), {
      does: me(users),
      table: users,
      fields: [
        field(users.fullName, 'Name'),
        field(home, 'Home', { placeholder: 'Search for a place', icon: 'home', required: true }),
      ],
      submit: 'Save',
    }),
  ),
]);

export const places = [inputs, inForm];
