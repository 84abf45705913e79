/*
 * Builds a screen that counts, sums and averages a filtered set of products, and a second one that
 * pages through the products. The typed price feeds the shared filter, so the figures and the list
 * all follow the input.
 */
import { back } from '../../app/builder/actions';
import { equals, includes, isMore } from '../../app/builder/conditions';
import { button } from '../../app/builder/library';
import { all, average, count, descending, sum } from '../../app/builder/lists';
import { at, inset, input, label, list, stack } from '../../app/builder/parts';
import { screen } from '../../app/builder/screen';
import { cents, commas, currency, minus, row, times, typed } from '../../app/builder/values';
import { product } from '../../app/definition/tables/products';

/** Either a coat by its name that costs more than typed, or the one cap. */
const where = [
  [includes(product.name, 'coat'), isMore(product.price, typed('price'))],
  [equals(product.name, 'Oat Cap')],
];
const found = all(product, { where });
/**
 * Uses the same filter as the figures, but shows at most two rows, so the list can be shorter than
 * the count above it.
 */
const dearest = all(product, { where, sort: descending(product.price), limit: 2 });

const total = sum(found, product.price);
/**
 * Comes to zero when sum, average and count agree on the same rows: prices of 10 and 20 give 30 −
 * 15 × 2 = 0. Rounding to cents on the screen hides the tiny remainder that an uneven average can
 * leave.
 */
const rest = minus(total, times(average(found, product.price), count(found)));

/**
 * Tax is taken on the whole sum and rounded once: a sum of 19.99 gives 23.988 and shows as 23.99.
 */
export const values = screen('search', {
  body: stack(40, 12, [
    input('price', inset(48), { placeholder: 'Price' }),
    label('count', inset(24), [commas(count(found), 'products', 'product')]),
    label('total', inset(24), ['Together: ', currency(total)]),
    label('taxed', inset(24), ['With tax: ', currency(cents(times(total, 1.2)))]),
    label('rest', inset(24), ['Left over: ', currency(cents(rest))]),
    list('dearest', inset(48), dearest, [
      label('name', at(0, 0, 358, 24), row(product.name)),
      label('reviews', at(0, 24, 358, 24), [commas(count(row(product.reviews)), 'reviews')]),
    ]),
    button('back', inset(48), 'Back', back()),
  ]),
});

export const catalog = screen('category', {
  body: [
    list('products', inset(48), all(product, { paged: true }), [
      label('id', at(0, 12, 358, 48), ['Product ', row(product.id)]),
    ]),
  ],
});
