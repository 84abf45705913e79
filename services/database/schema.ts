import type { AppDefinition, Field, FieldType, Relation } from '../../lib/types';

export interface DatabaseRecord {
  id: number;
  [fieldId: string]: unknown;
}

type Fields = ReadonlyMap<string, FieldType>;

export interface Schema {
  datasourceId: string;
  /**
   * The fields of every table by their ids, built-in ones included. These are maps, since a request
   * may well ask for a field "constructor".
   */
  tables: ReadonlyMap<string, Fields>;
  /** The table of the people who sign in. */
  usersTable: string;
}

/** Where the pairs of records that a relation links are stored. */
export interface Links {
  /** Each row of this table holds one pair. */
  table: string;
  from: string;
  to: string;
  /** The table that the relation leads from. */
  origin: string;
  /** The table that the relation leads to. */
  target: string;
  /** The relation leads to any number of records. */
  isList: boolean;
}

const builtIn: Record<string, FieldType> = { id: 'number', created_at: 'date', updated_at: 'date' };
const userFields: Record<string, FieldType> = {
  email: 'text',
  username: 'text',
  full_name: 'text',
  password: 'password',
};

const getTypes = (fields: Record<string, Field>): [string, FieldType][] =>
  Object.entries(fields).map(([fieldId, { type }]) => [fieldId, type]);

/** The schema of the app's one database. */
export function getSchema({ datasources }: Pick<AppDefinition, 'datasources'>): Schema {
  const [datasourceId = '', datasource] = Object.entries(datasources)[0] ?? [];
  if (datasource?.type !== 'plimb-backend') throw new Error('The app has no database');
  const usersTable = datasource.auth.table;
  const tables = Object.entries(datasource.tables).map(
    ([tableId, { fields }]): [string, Fields] => {
      const fixed = { ...builtIn, ...(tableId === usersTable && userFields) };
      return [tableId, new Map([...Object.entries(fixed), ...getTypes(fields)])];
    },
  );
  return { datasourceId, tables: new Map(tables), usersTable };
}

export const isRelation = (type: FieldType | undefined): type is Relation =>
  typeof type === 'object';

/** The links of a relation field; nothing for any other field. */
export function getLinks({ tables }: Schema, tableId: string, fieldId: string): Links | undefined {
  const relation = tables.get(tableId)?.get(fieldId);
  if (!isRelation(relation)) return undefined;
  const { type, tableId: target } = relation;
  const end = { origin: tableId, target, isList: type !== 'belongsTo' };
  if (type === 'belongsTo') return { ...end, table: tableId, from: 'id', to: fieldId };
  const otherEnd = tables.get(target)?.get(fieldId);
  if (type === 'hasMany' && isRelation(otherEnd) && otherEnd.type === 'belongsTo') {
    return { ...end, table: target, from: fieldId, to: 'id' };
  }
  return type === 'manyToManyReverse'
    ? { ...end, table: fieldId, from: 'target', to: 'source' }
    : { ...end, table: fieldId, from: 'source', to: 'target' };
}

/** Whether links have a table of their own, and not a column in that of a linked record. */
export const hasOwnTable = ({ from, to }: Links): boolean => from !== 'id' && to !== 'id';
