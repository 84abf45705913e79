/*
 * Lets the user choose options for the product in the route and adds it to the cart. The pickers
 * appear according to `hasColor` and `hasSize`, and `addToCart` finds the choices through the
 * paths in `picks`. In the footer a grey button without an action lies beneath the working ones,
 * which appear when their condition holds.
 */
import { back } from '../../builder/actions';
import { isFalse, isNotEmpty, isTrue, type Test } from '../../builder/conditions';
import { button, icon } from '../../builder/library';
import { horizontalImageList } from '../../builder/libraryLists';
import { ascending, listed } from '../../builder/lists';
import {
  at,
  group,
  inset,
  label,
  section,
  select,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { currency, picked, route, row, type Read } from '../../builder/values';
import type { FieldHandle } from '../../definition/tables/defineTable';
import { product, productColors, productImages, sizes } from '../../definition/tables/products';
import { addToCart } from '../shared/cart';

/**
 * Each path is the name of a group followed by the name of the select in it: `option('color',
 * ...)` holds a select called `pick`, hence `color/pick`. Renaming either one without changing the
 * path breaks the link to the choice.
 */
const picks = { color: 'color/pick', size: 'size/pick' };

/**
 * `name` becomes the first half of a path in `picks`. The select starts at 30 and is 48 high,
 * which makes up the group's 78.
 */
const option = (name: string, title: string, options: Read, labels: FieldHandle): Part =>
  group(name, inset(78), [
    label('caption', at(0, 0, 358, 22), `${title}:`, { fontSize: 15, fontWeight: '500' }),
    select('pick', at(0, 30, 358, 48), { label: title, options, labels }),
  ]);

/**
 * Shared by the grey button and the working ones, so that one exactly covers the other. With 16
 * above and below, 48 fills the bar's height of 80.
 */
const place = at(16, 16, 358, 48);
/**
 * The product is added before `back()` closes the sheet. For a product with colours and none
 * picked, neither condition holds and the grey button stays; picking one shows `add`. Where
 * `hasColor` is false, `addWithoutColor` shows at once.
 */
const add = (name: string, condition: Test) =>
  showIf(condition, button(name, place, 'ADD TO CART', [...addToCart(picks), back()]));

/** A sheet over a page: pick a colour and a size, and put the product into the cart. */
export const pickOptions = screen('pickOptions', {
  header: [
    icon('close', at(334, 24, 48, 48), 'clear', back(), { iconSize: 32, iconColor: '@primary' }),
  ],
  body: stack(80, 16, [
    horizontalImageList('pictures', wide(330), {
      records: listed(route(product.images), { sort: ascending(productImages.id) }),
      image: row(productImages.image),
      size: 220,
      shape: 1,
    }),
    group('product', inset(60), [
      label('name', at(0, 0, 358, 28), route(product.name), { fontSize: 20, fontWeight: '500' }),
      label('price', at(0, 32, 358, 28), currency(route(product.price)), {
        fontSize: 18,
        fontWeight: '700',
        color: '@primary',
      }),
    ]),
    showIf(
      isTrue(route(product.hasColor)),
      option('color', 'Color', route(product.colors), productColors.name),
    ),
    showIf(
      isTrue(route(product.hasSize)),
      option('size', 'Size', route(product.sizes), sizes.size),
    ),
  ]),
  footer: [
    section('bar', wide(80), { backgroundColor: '@background' }, [
      button('idle', place, 'ADD TO CART', undefined, { primaryColor: '#8d8781' }),
      add('add', isNotEmpty(picked(picks.color, productColors.name))),
      add('addWithoutColor', isFalse(route(product.hasColor))),
    ]),
  ],
});
