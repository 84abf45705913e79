/*
 * Builds three gallery pages around tables and exports them as one list. The first narrows its
 * products by what is typed into the search field, and a tapped row leads to the second, which
 * takes the product's name from the route. The third holds shorter tables that try out line modes,
 * paging and an empty result. The name and price columns are shared, so a change to one of them
 * shows in more than one table.
 */
import { go } from '../../app/builder/actions';
import { equals, includes, isAtMost } from '../../app/builder/conditions';
import { all, ascending, descending } from '../../app/builder/lists';
import { input, inset, label } from '../../app/builder/parts';
import { table, tableColumn } from '../../app/builder/table';
import { currency, formatted, route, row, typed } from '../../app/builder/values';
import { brands, product } from '../../app/definition/tables/products';
import { users } from '../../app/definition/tables/users';
import { caption, oddProducts, page } from './page';
import { home } from './places';

const name = tableColumn('Name', 150, row(product.name));
const price = tableColumn('Price', 96, currency(row(product.price)));

/**
 * The id 'search' ties three places together: the input, the condition on the name and the message
 * for an empty result, which quotes the typed text. Renaming the input alone would break the other
 * two. The limit on product.id is what the number in the caption rests on.
 */
const paged = page('myOrders', 'Table', [
  input('search', inset(48), { placeholder: 'Search' }),
  caption('45 products; the first column stays'),
  table(
    'products',
    inset(440),
    all(product, {
      where: [isAtMost(product.id, 45), includes(product.name, typed('search'))],
      sort: ascending(product.name),
    }),
    {
      columns: [
        name,
        tableColumn('Picture', 72, row(product.image)),
        price,
        tableColumn('Brand', 130, row(product.brand, brands.name)),
        tableColumn('Sizes', 64, row(product.hasSize)),
        tableColumn('Added', 130, formatted(row(product.createdAt), 'relativeDate')),
      ],
      freezeFirstColumn: true,
      empty: { title: 'No products', body: ['Nothing is called “', typed('search'), '”.'] },
      accessibilityLabel: 'Products',
    },
    go('orderDetails'),
  ),
]);

const opened = page('orderDetails', 'A row of the table', [
  label('name', inset(20), ['Opened: ', route(product.name)]),
]);

/**
 * Spreading the price column makes a new object, so the width of 112 leaves the shared one at 96.
 * With a limit of 7 and a pageSize of 3, seven people fall into pages of 3, 3 and 1.
 */
const others = page('orderItems', 'More tables', [
  caption('Odd records: two lines, all lines'),
  table('odd', inset(88), oddProducts(), {
    columns: [
      tableColumn('Name', 104, row(product.name), 'multiLine'),
      tableColumn('Name', 140, row(product.name), 'noMax'),
      { ...price, width: 112 },
    ],
  }),
  caption('Three rows a page, with places'),
  table('people', inset(132), all(users, { sort: descending(users.updatedAt), limit: 7 }), {
    columns: [tableColumn('Name', 150, row(users.fullName)), tableColumn('Home', 150, row(home))],
    pageSize: 3,
  }),
  caption('No records'),
  table('none', inset(120), all(product, { where: [equals(product.name, '?')] }), {
    columns: [name, price],
    empty: { title: 'Nothing here yet', body: 'New products will show up in this table.' },
  }),
]);

export const tables = [paged, opened, others];
