/*
 * Opens one shop with a made-up screen of aggregate bindings, fills it with a few products, and
 * checks what list requests for those bindings answer. The tests share that shop and only read
 * from it, so the expected numbers all follow from the records made in the setup. The last test
 * needs no shop: it compares the service's choice with the device's for the app's real screens.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { brands, product } from '../../app/definition/tables/products';
import { datasourceId } from '../../app/definition/tables/tableIds';
import { screenDefinitions as components } from '../../app/screens';
import { hasDeviceConditions } from '../../lib/data/filters/buildColumnFilter';
import { getList, isAggregate, isSource } from '../../lib/data/model/sources';
import type { AggregateSource, Binding, Filter, ScreenDefinition } from '../../lib/types';
import { encodeFilter } from '../testing/encodeFilter';
import { openShop } from '../testing/shop';
import { getRequestedAggregates } from './aggregates';

const { tableId, price, likedBy } = product;

/**
 * Gives an entry for `Object.fromEntries`. A count carries the price field too, but its SQL
 * ignores the column.
 */
const sumUp = (id: string, type: AggregateSource['type'], filter?: Filter): [string, Binding] => {
  const source: AggregateSource = {
    type,
    dataType: 'number',
    fieldId: price.fieldId,
    source: { type: 'data', dataType: 'list', datasourceId, tableId, options: { filter } },
  };
  return [id, { type: 'binding', id, bindingType: 'libraryProp', source }];
};

/**
 * The relation starts from a single record and not from the row being listed, so `isSent` turns
 * this condition down although its comparator starts with "list".
 */
const liked: Filter = {
  fieldId: {
    type: 'binding',
    id: 'likes',
    bindingType: 'list',
    source: {
      type: 'manyToManyRelation',
      dataType: 'list',
      fieldId: likedBy.fieldId,
      tableId,
      source: { type: 'data', dataType: 'object', tableId },
    },
  },
  comparator: 'listContains',
  comparison: 1,
};

const screen: ScreenDefinition = {
  id: 'prices',
  name: 'Prices',
  type: 'component',
  layout: { body: [], fixed: [] },
  objects: [],
  actions: {},
  width: 390,
  height: 844,
  dataBindings: Object.fromEntries([
    sumUp('number', 'count'),
    sumUp('total', 'sum'),
    sumUp('mean', 'avg'),
    sumUp('ends', 'minMax'),
    sumUp('liked', 'count', liked),
  ]),
};

let shop: Awaited<ReturnType<typeof openShop>>;
before(async () => {
  shop = await openShop(screen);
  const anna = await shop.signUp('anna');
  await shop.makeModerator(anna);
  // Created one after another, so that the product priced 10 comes first and is the one with id 1
  // that gets the brand below. The null price tells counting rows from summing numbers.
  for (const value of [10, 20, 60, null]) await shop.create(product, [[price, value]], anna.token);
  const { body } = await shop.create(brands, [[brands.name, 'Ostara']], anna.token);
  await shop.link(product.brand, 1, body.id, anna.token);
});
after(() => shop.close());

const ask = async (bindingIds: string, query = {}) =>
  (await shop.list(product, { componentId: 'prices', bindingIds, ...query })).body;

// The product without a price counts as a row but not as a number: the count is 4, while the mean
// is 90 / 3 = 30. Answers keep the order of the requested ids.
test('the service sums up what all bindings of a request want summed up', async () => {
  assert.deepEqual(await ask('number,total,mean,ends'), [
    { id: 'count_number', [`${tableId}_count`]: 4 },
    { id: 'sum_total', [`${tableId}_sum`]: 90 },
    { id: 'avg_mean', [`${tableId}_avg`]: 30 },
    { id: 'minMax_ends', [`${tableId}_minMax`]: [10, 60] },
  ]);
  // No id is below 0, so no row is left: SQL then counts 0, but its sum is null and not 0.
  const none = encodeFilter([[{ field: 'id', type: '<', value: 0 }]]);
  assert.deepEqual(await ask('number,total', { column_filter: none }), [
    { id: 'count_number', [`${tableId}_count`]: 0 },
    { id: 'sum_total', [`${tableId}_sum`]: null },
  ]);
});

// Only the product priced 10 has a brand. For the others the brand's name is null, which passes
// "false": three rows, and 20 + 60 = 80.
test('sums and counts follow a field of a related record, which may be missing', async () => {
  const field = { mainFieldId: product.brand.fieldId, id: brands.name.fieldId };
  const query = { column_filter: encodeFilter([[{ field, type: 'false' }]]) };
  assert.deepEqual(await ask('number,total', query), [
    { id: 'count_number', [`${tableId}_count`]: 3 },
    { id: 'sum_total', [`${tableId}_sum`]: 80 },
  ]);
});

// Four entries mean the products themselves, since sums would give one row for each binding. One
// unknown id is enough to turn down the whole request.
test('it gives the records where one binding, or a condition, needs them', async () => {
  for (const bindingIds of ['number,other', 'liked', '']) {
    assert.equal((await ask(bindingIds)).length, 4);
  }
});

// Were the two to disagree, the service would sum up records that the device still has to filter,
// or send records where a sum would do.
test('it sums up every list of the app whose conditions the device sends along', () => {
  for (const { id, name, dataBindings } of Object.values(components)) {
    for (const [bindingId, { source }] of Object.entries(dataBindings)) {
      if (!isSource(source) || !isAggregate(source)) continue;
      assert.equal(
        getRequestedAggregates({ components }, id, [bindingId]) === undefined,
        hasDeviceConditions(getList(source)?.options?.filter),
        name,
      );
    }
  }
});
