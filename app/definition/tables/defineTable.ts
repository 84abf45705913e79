import type { FieldType, Relation, RelationType } from '../../../lib/types';
import { datasourceId, tableIds, type TableKey } from './tableIds';

interface FieldOptions {
  /** Updates of this field wait for the service: neither shown ahead nor sent later. */
  requiresValidation?: true;
  /** The field has no place in the table's display order. */
  unlisted?: true;
}

interface FieldSpec extends FieldOptions {
  fieldId: string;
  /** The stored name, which need not be unique. */
  name: string;
  type: FieldType;
  /** Every record has the field without the table listing it. */
  isBuiltIn?: true;
}

interface RelationSpec<Target extends TableKey> extends FieldSpec {
  type: Relation;
  target: Target;
}

/** A field as screens name it: `product.price`. */
export interface FieldHandle<Owner extends TableKey = TableKey> extends FieldSpec {
  table: Owner;
  tableId: string;
}

/** A field that leads to records of another table, `target`. */
export interface RelationHandle<
  Owner extends TableKey = TableKey,
  Target extends TableKey = TableKey,
> extends FieldHandle<Owner> {
  type: Relation;
  target: Target;
}

/** What every table has. */
export interface TableHandle<Owner extends TableKey = TableKey> {
  tableId: string;
  id: FieldHandle<Owner>;
  createdAt: FieldHandle<Owner>;
  updatedAt: FieldHandle<Owner>;
}

const plainField =
  (type: FieldType) =>
  (fieldId: string, name: string, options: FieldOptions = {}): FieldSpec => ({
    fieldId,
    name,
    type,
    ...options,
  });

export const text = plainField('text');
export const number = plainField('number');
export const boolean = plainField('boolean');
export const date = plainField('date');
export const dateOnly = plainField('dateOnly');
export const image = plainField('image');

export const builtIn = (fieldId: string, name: string, type: FieldType): FieldSpec => ({
  fieldId,
  name,
  type,
  isBuiltIn: true,
});

const relation =
  (type: RelationType) =>
  <Target extends TableKey>(
    fieldId: string,
    name: string,
    target: Target,
    options: FieldOptions = {},
  ): RelationSpec<Target> => ({
    fieldId,
    name,
    type: { type, tableId: tableIds[target].id, datasourceId },
    target,
    ...options,
  });

export const belongsTo = relation('belongsTo');
export const hasMany = relation('hasMany');
export const manyToMany = relation('manyToMany');
export const manyToManyReverse = relation('manyToManyReverse');

type Handles<Owner extends TableKey, Specs> = {
  [Name in keyof Specs]: Specs[Name] & FieldHandle<Owner>;
};

/**
 * Describes a table. The first field names a record. The two ends of a relation share one field id:
 * belongsTo with hasMany, manyToMany with manyToManyReverse.
 */
export function defineTable<Owner extends TableKey, Specs extends Record<string, FieldSpec>>(
  table: Owner,
  fields: Specs,
): TableHandle<Owner> & Handles<Owner, Specs> {
  const tableId = tableIds[table].id;
  const handles: Record<string, FieldHandle<Owner>> = {};
  const specs = {
    id: builtIn('id', 'ID', 'number'),
    createdAt: builtIn('created_at', 'Created Date', 'date'),
    updatedAt: builtIn('updated_at', 'Updated Date', 'date'),
    ...fields,
  };
  for (const [name, spec] of Object.entries(specs)) handles[name] = { ...spec, table, tableId };
  return { tableId, ...handles } as TableHandle<Owner> & Handles<Owner, Specs>;
}

/** The route parameter that holds a record of the table. */
export const getRouteParam = ({ tableId }: TableHandle): string => `${datasourceId}.${tableId}`;

export const isRelation = (field: FieldHandle): field is RelationHandle =>
  typeof field.type === 'object';
