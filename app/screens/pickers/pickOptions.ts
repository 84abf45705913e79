/*
 * Builds five sheets for choosing the options of a product, all from `pickerSheet`. The template
 * stacks icons, pictures, product head and selects, then whatever the caller adds. Its footer bar
 * is handed `back()` as the step to take, the same step that the close icon has.
 */
import { back, go } from '../../builder/actions';
import { isAtLeast } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { count } from '../../builder/lists';
import {
  at,
  column,
  group,
  inset,
  list,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { currency, me, row } from '../../builder/values';
import { checkouts } from '../../definition/tables/orders';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { heading, note } from '../shared/texts';
import { addBar, offeredSelects, pictureStrip, productHead } from './picker';

/**
 * An icon of 32 in a box of 48 leaves 8 on each side, for a larger touch area.
 */
const large = { iconSize: 32, iconColor: '@primary' };
const close = icon('close', at(334, 0, 48, 48), 'clear', back(), large);

/** A sheet over a page: pick a colour and a size, and put the product into the cart. */
const pickerSheet = (key: ScreenKey, icons: Part[] = [], ...more: Part[]) =>
  screen(key, {
    needs: [product],
    // A cart shows what was picked on this one, whatever the product.
    about: key === 'pickOptions2' ? [] : undefined,
    body: stack(24, 16, [
      column('top', 4, [group('icons', wide(48), [...icons, close]), pictureStrip()]),
      productHead,
      ...offeredSelects,
      ...more,
    ]),
    footer: [addBar(back())],
  });

export const pickOptions = pickerSheet('pickOptions');

/**
 * The arrow function is needed: given `pickerSheet` itself, `map` would also pass the index and
 * the array, which would land in `icons` and `more`. `as const` keeps the names as literal types,
 * so that they fit `ScreenKey`.
 */
export const optionPickers = (['optionPicker', 'optionPicker2', 'optionPicker3'] as const).map(
  (key) => pickerSheet(key),
);

/**
 * The condition wraps the whole column, so without checkouts the heading goes too.
 */
const myCheckouts = showIf(
  isAtLeast(count(me(users.checkouts)), 1),
  column('checkouts', 8, [
    heading('heading', 'Your checkouts'),
    list('rows', inset(24), me(users.checkouts), [
      note('total', ['Total: ', currency(row(checkouts.total))], at(0, 0, 358, 24)),
    ]),
  ]),
);

/**
 * The home icon ends at 8 + 48 = 56, where the cart icon starts, so the two touch without
 * overlapping.
 */
export const pickOptions2 = pickerSheet(
  'pickOptions2',
  [
    icon('home', at(8, 0, 48, 48), 'home', go('home', 'none'), large),
    icon('cart', at(56, 0, 48, 48), 'shopping-cart', go('cartTab', 'none'), large),
  ],
  myCheckouts,
);
