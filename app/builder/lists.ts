import { dataTypes, sortDirections, sourceTypes } from '../../lib/platformConstants';
import type { Sort, Source } from '../../lib/types';
import type { FieldHandle, TableHandle } from '../definition/tables/defineTable';
import { datasourceId, type TableKey } from '../definition/tables/tableIds';
import { both, type Rule } from './conditions';
import { fieldOf, type Read, type Test } from './values';

interface ListSettings {
  /** Tests that every record must pass; in several lists, those of one list. */
  where?: Rule;
  sort?: Order;
  limit?: number;
  /** Load more while the user scrolls. */
  paged?: boolean;
  /** Ask for news every few seconds, as a chat does. */
  live?: boolean;
}

/** A list as screens write it: its tests become a stored filter with the screen's own ids. */
export type ListSource = Source & { where?: Test[][]; order?: Order };

interface Order {
  field: FieldHandle;
  direction: Sort['direction'];
}

export const ascending = (field: FieldHandle): Order => ({ field, direction: sortDirections.ASC });

export const descending = (field: FieldHandle): Order => ({
  field,
  direction: sortDirections.DESC,
});

/**
 * The records of a relation or of another list, filtered or sorted: `listed(me(users.lines), { … })`.
 * The tests are added to those that the list has; the other settings take the place of its own.
 */
export function listed(list: Read, { where, sort, limit, paged, live }: ListSettings): Read {
  const before = list.source as ListSource;
  const source = {
    ...before,
    ...(sort && { order: sort }),
    ...(limit && { options: { limit: String(limit) } }),
    ...(where && { where: both(before.where, where) }),
  } as ListSource;
  const options = {
    ...list.options,
    ...(paged !== undefined && { paginate: paged }),
    ...(live !== undefined && { listenForChanges: live }),
  };
  return { source, ...(Object.keys(options).length > 0 && { options }) };
}

/** The records of a table: `all(product, { sort: ascending(product.price), paged: true })`. */
export const all = <A extends TableKey>(table: TableHandle<A>, settings: ListSettings = {}): Read =>
  listed(
    {
      source: {
        type: sourceTypes.DATA,
        dataType: dataTypes.LIST,
        datasourceId,
        tableId: table.tableId,
      },
    },
    settings,
  );

/** A field of the first record of a list. Its id stands for the record in an action. */
export const first: (list: Read, field: FieldHandle) => Read = fieldOf;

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
