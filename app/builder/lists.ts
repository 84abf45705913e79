import { dataTypes, sortDirections, sourceTypes } from '../../lib/platformConstants';
import type { DataType, RelationSource, Sort, Source } from '../../lib/types';
import type { FieldHandle, TableHandle } from '../definition/tables/defineTable';
import { datasourceId, type TableKey } from '../definition/tables/tableIds';
import type { Test } from './conditions';
import { readField, type Read } from './values';

interface ListSettings {
  /** Tests that every record must pass; in several lists, those of one list. */
  where?: Test[] | Test[][];
  sort?: Sort;
  limit?: number;
  /** Load more while the user scrolls. */
  paged?: boolean;
  /** Ask for news every few seconds, as a chat does. */
  live?: boolean;
}

/** A list as screens write it: its tests become a stored filter with the screen's own ids. */
export type ListSource = Source & { where?: Test[][] };

export const ascending = ({ fieldId, type }: FieldHandle): Sort => ({
  fieldId,
  direction: sortDirections.ASC,
  type: type as DataType,
});

export const descending = (field: FieldHandle): Sort => ({
  ...ascending(field),
  direction: sortDirections.DESC,
});

const toGroups = (where: Test[] | Test[][] = []): Test[][] =>
  where.length ? (Array.isArray(where[0]) ? (where as Test[][]) : [where as Test[]]) : [];

function withSettings(source: Source, settings: ListSettings): Read {
  const { where, sort, limit, paged, live } = settings;
  const list = {
    ...source,
    ...(sort && { sort }),
    ...(limit && { options: { limit: String(limit) } }),
    ...(where && { where: toGroups(where) }),
  } as ListSource;
  const options = { ...(paged && { paginate: true }), ...(live && { listenForChanges: true }) };
  return { source: list, ...((paged || live) && { options }) };
}

/** The records of a table: `all(product, { sort: ascending(product.price), paged: true })`. */
export const all = <A extends TableKey>(table: TableHandle<A>, settings: ListSettings = {}): Read =>
  withSettings(
    { type: sourceTypes.DATA, dataType: dataTypes.LIST, datasourceId, tableId: table.tableId },
    settings,
  );

/** The records that a relation leads to, filtered or sorted: `listed(me(users.lines), { … })`. */
export const listed = (relation: Read, settings: ListSettings): Read =>
  withSettings(relation.source as RelationSource, settings);

/** A field of the first record of a list. Its id stands for the record in an action. */
export const first = (list: Read, field: FieldHandle): Read => ({
  source: readField(list.source as Source, field),
});

const aggregate =
  (type: 'count' | 'sum' | 'avg') =>
  (list: Read, field?: FieldHandle): Read => ({
    source: {
      type,
      dataType: dataTypes.NUMBER,
      fieldId: field?.fieldId,
      source: list.source as Source,
    },
  });

export const count: (list: Read) => Read = aggregate('count');
export const sum: (list: Read, field: FieldHandle) => Read = aggregate('sum');
export const average: (list: Read, field: FieldHandle) => Read = aggregate('avg');

/** Whether a list holds a record. A toggle that is bound to it links and unlinks the two. */
export const among = (list: Read, record: Read): Read => ({
  source: {
    type: sourceTypes.AUTOSAVE,
    dataType: dataTypes.BOOLEAN,
    source: list.source as Source,
    value: record.source as Source,
  },
});
