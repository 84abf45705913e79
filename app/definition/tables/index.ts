/*
 * Gathers the table handles of all modules and turns them into the form an app definition stores.
 * getStoredTables walks tableIds, takes the own fields of each table and passes them one by one to
 * getStoredField. Declaration order matters on the way: it decides the primary field and the
 * display order.
 */
import type { Field, Table } from '../../../lib/types';
import * as board from './board';
import { isRelation, type FieldHandle, type TableHandle } from './defineTable';
import * as forum from './forum';
import * as messages from './messages';
import * as orders from './orders';
import * as products from './products';
import * as social from './social';
import * as storefront from './storefront';
import { tableIds, type TableKey } from './tableIds';
import { users } from './users';

export const tables = {
  users,
  ...products,
  ...orders,
  ...storefront,
  ...social,
  ...forum,
  ...board,
  ...messages,
} satisfies Record<TableKey, TableHandle>;

/** The fields of a table without those that every record has. */
export const getOwnFields = (table: TableHandle): FieldHandle[] =>
  Object.values<string | FieldHandle>({ ...table }).filter(
    (value): value is FieldHandle => typeof value === 'object' && !value.isBuiltIn,
  );

/**
 * Flags are added only when they hold, so a plain field is stored as just its name and type.
 */
function getStoredField(field: FieldHandle, isFirst: boolean): Field {
  const stored: Field = { name: field.name, type: field.type };
  if (isFirst) stored.isPrimaryField = true;
  if (field.requiresValidation) stored.requiresValidation = true;
  // Only these two ends get a reciprocal. It reuses the field's own id, which works because both
  // ends share it.
  if (isRelation(field) && ['hasMany', 'manyToManyReverse'].includes(field.type.type)) {
    const { id, name } = tableIds[field.target];
    stored.reciprocal = { name, fieldId: field.fieldId, tableId: id };
  }
  return stored;
}

/** The tables as an app definition stores them, by id. */
export function getStoredTables(): Record<string, Table> {
  const stored: Record<string, Table> = {};
  for (const [key, { id, name }] of Object.entries(tableIds)) {
    // The index counts unlisted fields too, so the first declared field is primary even if it has
    // no place in `orderedFields`.
    const ownFields = getOwnFields(tables[key as TableKey]);
    stored[id] = {
      name,
      fields: Object.fromEntries(
        ownFields.map((field, index) => [field.fieldId, getStoredField(field, index === 0)]),
      ),
      tableId: id,
      orderedFields: ownFields.filter((field) => !field.unlisted).map((field) => field.fieldId),
    };
  }
  return stored;
}
