import { back } from '../../builder/actions';
import { isEmpty, isFalse, isNotEmpty, isTrue } from '../../builder/conditions';
import { button, icon } from '../../builder/library';
import { horizontalImageList } from '../../builder/libraryLists';
import { ascending, listed } from '../../builder/lists';
import {
  around,
  at,
  column,
  expectIf,
  inset,
  label,
  select,
  showIf,
  stack,
  wide,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors, fonts } from '../../builder/theme';
import { currency, picked, route, row, type Read } from '../../builder/values';
import type { FieldHandle } from '../../definition/tables/defineTable';
import { product, productColors, productImages, sizes } from '../../definition/tables/products';
import { actionBar } from '../shared/bars';
import { addToCart } from '../shared/cart';

const picks = { color: 'Color', size: 'Size' };
const hasColor = route(product.hasColor);
const color = picked(picks.color, productColors.name);

const option = (title: string, options: Read, labels: FieldHandle) =>
  column(title, 6, [
    label('caption', inset(20), `${title}:`, { fontSize: 14, fontWeight: '500' }),
    select(title, inset(48), { label: title, options, labels }),
  ]);

const place = at(16, 16, 358, 48);
const add = button('add', place, 'ADD TO CART', [...addToCart(picks), back()]);
const idle = button('idle', place, 'ADD TO CART', undefined, { primaryColor: colors.divider });

/** A sheet over a page: pick a colour and a size, and put the product into the cart. */
export const pickOptions = screen('pickOptions', {
  body: stack(24, 16, [
    column('top', 4, [
      icon('close', at(334, 0, 48, 48), 'clear', back(), { iconSize: 32, iconColor: '@primary' }),
      horizontalImageList('pictures', wide(330), {
        records: listed(route(product.images), { sort: ascending(productImages.id) }),
        image: row(productImages.image),
        size: 220,
        shape: 1,
      }),
    ]),
    column('product', 0, [
      label('name', inset(26), route(product.name), fonts.title),
      label('price', inset(28), currency(route(product.price)), fonts.amount),
    ]),
    expectIf(isTrue(hasColor), option('Color', route(product.colors), productColors.name)),
    expectIf(isTrue(route(product.hasSize)), option('Size', route(product.sizes), sizes.size)),
  ]),
  footer: [
    actionBar([
      expectIf(
        isTrue(hasColor),
        around('withColor', [showIf(isEmpty(color), idle), showIf(isNotEmpty(color), add)]),
      ),
      showIf(isFalse(hasColor), add),
    ]),
  ],
});
