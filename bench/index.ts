/*
 * Defines the small app that the benchmarks open: a start screen with buttons to a product list, a
 * product grid and a screen full of bindings. The screens are built from parts and compiled
 * together into one app, to which a manifest for the bench's own library component is added. The
 * measurements find their way by the texts 'Products', 'Grid', 'Bindings' and 'Search...', so
 * these must stay in step with them.
 */
import { back, go } from '../app/builder/actions';
import { includes, isMore } from '../app/builder/conditions';
import { button, iconToggle, libraryPart } from '../app/builder/library';
import { all, among, count } from '../app/builder/lists';
import { at, image, inset, input, label, list, stack } from '../app/builder/parts';
import { compileOnDemand, screen } from '../app/builder/screen';
import { commas, currency, me, row, typed } from '../app/builder/values';
import { createApp } from '../app/definition/app';
import { tables } from '../app/definition/tables';
import { productGrid } from '../app/screens/shared/products';

const { product, users } = tables;

const start = screen('welcome', {
  body: stack(24, 12, [
    button('products', inset(48), 'Products', go('shopHome', 'none')),
    button('grid', inset(48), 'Grid', go('category', 'none')),
    button('bindings', inset(48), 'Bindings', go('home', 'none')),
    libraryPart('bench', 'StoreDoor', 'door', inset(0), {}),
  ]),
});

/** The page that is also written by hand. */
const products = screen('shopHome', {
  body: stack(24, 12, [
    button('back', inset(48), 'Back', back()),
    input('search', inset(48), { placeholder: 'Search...' }),
    list(
      'products',
      inset(96),
      all(product, { where: [includes(product.name, typed('search'))], limit: 500 }),
      [
        image('image', at(0, 0, 80, 96), row(product.image), { borderRadius: 6 }),
        label('name', at(96, 22, 200, 22), row(product.name), {
          fontSize: 16,
          fontWeight: '500',
          maxLines: 1,
        }),
        label('price', at(96, 50, 200, 20), currency(row(product.price))),
        iconToggle('like', at(322, 36, 24, 24), among(me(users.favoriteProducts), row(product))),
      ],
      { rowMargin: 12 },
    ),
  ]),
});

/** The same products as the shop shows them. */
const grid = screen('category', {
  body: [productGrid('products', { products: all(product, { limit: 500 }), onPress: back() })],
});

/**
 * The bindings screen deals these out in turn over the 50 labels of a row: label 4 gets 4 % 3 = 1,
 * the price. With 10 rows that makes the 500 values.
 */
const columns = [row(product.name), currency(row(product.price)), row(product.tagText)];

/** 500 values, and two lists over all products. */
const bindings = screen('home', {
  body: stack(24, 12, [
    label('count', inset(20), commas(count(all(product, { where: [isMore(product.price, 50)] })))),
    list(
      'products',
      inset(1000),
      all(product, { limit: 10 }),
      Array.from({ length: 50 }, (_, index) =>
        label(`${index}`, at(0, 20 * index, 358, 20), columns[index % columns.length] ?? ''),
      ),
    ),
  ]),
});

/**
 * The manifests are taken out of the app so that one more library can join them below.
 */
const { libraryComponentManifests, ...rest } = createApp(
  compileOnDemand([start, products, grid, bindings]),
);

/**
 * `bench` and `StoreDoor` are the names by which the start screen asks for its library part, so
 * both places must change together. The spread comes first and keeps the other libraries.
 */
export const app = {
  ...rest,
  libraryComponentManifests: {
    ...libraryComponentManifests,
    bench: { StoreDoor: { displayName: 'Store Door', props: [] } },
  },
};
