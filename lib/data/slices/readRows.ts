import type { ApiCollection, Datasource, RecordId } from '../../types';
import { getTableId } from '../model/sources';

/** Where the records of an answer come from. */
export interface RecordOrigin {
  datasourceId: string;
  datasource?: Datasource;
  tableId?: string;
  /** For an API datasource, in place of a table. */
  collectionId?: string;
}

export type Row = Record<string, unknown>;

/** Behind a relation's field id: the related records that an answer embeds. */
const INCLUDED = '_value';

/** The key under which a row of an answer is held. */
export function getRecordKey(row: Row, { datasource, collectionId }: RecordOrigin): RecordId {
  const collection: ApiCollection | undefined =
    datasource?.type === 'api' ? datasource.collections[collectionId ?? ''] : undefined;
  const key = row[collection?.primaryKeyField ?? 'id'] as RecordId;
  return collection?.primaryKeyType === 'url' ? (String(key).split('/').pop() ?? '') : key;
}

/** The table that a member of a row embeds records of, and the field that leads there. */
function getIncluded(name: string, { datasource, tableId = '' }: RecordOrigin) {
  if (!name.endsWith(INCLUDED) || datasource?.type !== 'plimb-backend') return undefined;
  const fieldId = name.slice(0, -INCLUDED.length);
  const relation = datasource.tables[tableId]?.fields[fieldId]?.type;
  return typeof relation === 'object' ? { fieldId, tableId: relation.tableId } : undefined;
}

/** What an answer tells of one record. */
export interface Told {
  tableKey: string;
  id: RecordId;
  /** Null where the service has no such record. */
  fields: Row | null;
  origin: RecordOrigin;
}

/**
 * Finds the records in the rows of an answer. Related ones in them are told of for themselves, and
 * leave their ids in the relation's field.
 */
export function readRows(rows: Row[], origin: RecordOrigin): Told[] {
  const told: Told[] = [];

  /** Has the ids of embedded records stand in their place. */
  const separate = (row: Row, embedded: string[], from: RecordOrigin): Row => {
    const fields = { ...row };
    for (const name of embedded) {
      const { [name]: value } = row;
      const included = getIncluded(name, from);
      delete fields[name];
      if (!included || !value) continue;
      const readRelated = (related: Row) =>
        readRow(related, { ...from, tableId: included.tableId });
      const { fieldId } = included;
      if (Array.isArray(value)) {
        fields[fieldId] = value.map(readRelated);
        // An earlier answer may have counted fewer; this one may bring only the newest.
        fields[`${fieldId}_count`] = row[`${fieldId}_count`] ?? value.length;
      } else {
        fields[fieldId] = readRelated(value as Row);
      }
    }
    return fields;
  };

  const readRow = (row: Row, from: RecordOrigin): RecordId => {
    const embedded = Object.keys(row).filter((name) => getIncluded(name, from));
    // Most rows embed nothing, and are taken over as they are.
    const fields = embedded.length > 0 ? separate(row, embedded, from) : row;
    const id = getRecordKey(row, from);
    told.push({ tableKey: getTableId(from), id, fields, origin: from });
    return id;
  };

  rows.forEach((row) => readRow(row, origin));
  return told;
}
