/*
 * Checks the table definitions as a whole, because a wrong field id or relation type in one module
 * shows only against the table at the other end. The first two tests work on the output of
 * getStoredTables, the last on how a screen derives its parameters from a record.
 */
import { addRelatedBindings } from '../../../lib/data/actions/openScreens';
import { makeStore } from '../../../lib/shell/initializeStore';
import type { RelationType } from '../../../lib/types';
import { app } from '../../index';
import { getOwnFields, getStoredTables, tables } from '.';
import { getRouteParam, isRelation } from './defineTable';

const otherEnds: Record<RelationType, RelationType> = {
  belongsTo: 'hasMany',
  hasMany: 'belongsTo',
  manyToMany: 'manyToManyReverse',
  manyToManyReverse: 'manyToMany',
};

/** Links that can be followed from one side only. */
const oneWay = [
  'orderItems.coupon',
  'order.coupon',
  'order.orderedBy',
  'order.color',
  'order.products',
  'wishlists.products',
];

test('every field has an id of its own within its table, and both ends of a relation agree', () => {
  const stored = getStoredTables();
  const withoutOtherEnd: string[] = [];
  for (const [key, table] of Object.entries(tables)) {
    const fields = getOwnFields(table);
    const ids = fields.map((field) => field.fieldId);
    // Lists each repeat of an id. Stored fields are keyed by id, so a repeat would overwrite the
    // earlier field.
    expect(ids.filter((id, index) => ids.indexOf(id) !== index)).toEqual([]);

    for (const field of fields.filter(isRelation)) {
      // A manyToMany from a table to itself finds itself under the shared id, not a
      // manyToManyReverse, so the comparison below would fail.
      if (field.target === field.table && field.type.type === 'manyToMany') continue;
      const otherEnd = stored[field.type.tableId]?.fields[field.fieldId]?.type;
      if (otherEnd) {
        expect(otherEnd).toMatchObject({
          type: otherEnds[field.type.type],
          tableId: table.tableId,
        });
      } else {
        // A handle does not know its property name, so it is looked up by identity; getOwnFields
        // passes on the same objects.
        const name = Object.entries(table).find(([, value]) => value === field)?.[0];
        withoutOtherEnd.push(`${key}.${name}`);
      }
    }
  }
  expect(withoutOtherEnd.sort()).toEqual([...oneWay].sort());
});

test('a stored table names its first field as the primary one and says where reverse ends lead', () => {
  const coupon = getStoredTables()[tables.coupon.tableId];
  expect(Object.values(coupon?.fields ?? {}).filter((field) => field.isPrimaryField)).toEqual([
    { name: 'Name', type: 'text', isPrimaryField: true },
  ]);
  // The name is that of the target table, not of the field, and the field id is the same at both
  // ends.
  expect(coupon?.fields[tables.coupon.usedBy.fieldId]?.reciprocal).toEqual({
    name: 'Users',
    fieldId: tables.users.usedCoupons.fieldId,
    tableId: tables.users.tableId,
  });
});

test('after a block, the next screen is about the person who was blocked', () => {
  const { tableId, blockingUser, blockedUser } = tables.block;
  // The record holds 2 as the blocking and 3 as the blocked user; the users parameter must become
  // 3.
  const record = { id: 1, [blockingUser.fieldId]: 2, [blockedUser.fieldId]: 3 };
  const data = { tables: { [tableId]: { 1: record } }, collections: {}, answered: {} };
  const state = makeStore({ data }).getState();
  const params = addRelatedBindings({ [getRouteParam(tables.block)]: 1 }, state, app);
  expect(params[getRouteParam(tables.users)]).toBe(3);
});
