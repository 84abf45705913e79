import { set, update } from '../../app/builder/actions';
import { equals } from '../../app/builder/conditions';
import { all, descending } from '../../app/builder/lists';
import { inset, label, stack, type Part } from '../../app/builder/parts';
import { screen } from '../../app/builder/screen';
import { me } from '../../app/builder/values';
import { product } from '../../app/definition/tables/products';
import { users } from '../../app/definition/tables/users';
import type { ScreenKey } from '../../app/screens/ids';
import { backBar } from '../../app/screens/shared/bars';

/** A screen of samples. It borrows the id of one of the app's screens. */
export const page = (
  key: ScreenKey,
  title: string,
  samples: Part[],
  settings: { reverseScroll?: boolean } = {},
) => ({
  key,
  title,
  screen: screen(key, { header: [backBar(title)], body: stack(88, 16, samples), ...settings }),
});

/** Says what the next samples show. */
export const caption = (text: string): Part =>
  label(text, inset(18), text, { fontSize: 13, fontWeight: '600', color: '#6b6762' });

/** A part with settings that its builder does not offer. */
export const withAttributes = (part: Part, attributes: object): Part => ({
  ...part,
  attributes: { ...part.attributes, ...attributes },
});

export const longText =
  'An extraordinarily long name that nobody had in mind when the room for it was measured';

/** Products with a long name and a huge price, or with neither price nor picture. */
export const oddProducts = () => all(product, { where: [equals(product.tagText, 'limits')] });

/** People with a long name and no picture. */
export const oddPeople = (limit: number) => all(users, { sort: descending(users.id), limit });

/** An action that the service has to answer. */
export const save = update(me(users), set(users.loggedIn, true));

export const MATERIAL = '@rodiruzer/ivazuzoz-urevarared';
