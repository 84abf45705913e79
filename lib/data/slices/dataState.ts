import type { RecordId } from '../../types';
import type { RouteParams } from '../model/Route';
import type { StoredRecord } from '../model/StoredRecord';
import type { URLOptions } from '../protocol/buildURL';
import type { Told } from './readRows';

/** The records of a table by their keys; null stands for a record that is known to be gone. */
export type TableRecords = Readonly<Record<RecordId, StoredRecord | null>>;

export type Tables = Readonly<Record<string, TableRecords>>;

/** What the last fetch for a binding brought. */
export interface CollectionEntry {
  tableId: string;
  /** Record keys in the order of the answer, all pages together. */
  ids: readonly RecordId[];
  /** The rows are sums, counts and the like instead of records. */
  isAggregate: boolean;
  /** Such rows stand in no table: under other route parameters the same id has another result. */
  rows?: TableRecords;
  /** The filter that the service has applied. */
  columnFilter?: string;
  /** What the user had created last when the list was asked for. */
  created?: Exchange['created'];
  /** The ids stand in the order in which the rows are shown, whatever the next page brings. */
  isOrdered?: boolean;
}

/** A request in its place among the others, and what its answer has told; nothing before that. */
export interface Exchange {
  /** A write has no number: its place is that of its answer. */
  request?: number;
  /** What the user had created last when it was made. */
  created?: StoredRecord['_meta'];
  told?: Told[];
  /** The bindings and the route parameters of the lists that it has filled. */
  filled?: { bindingIds: readonly string[]; routeKey: string };
}

export interface DataState {
  /** The records as the service has told them. */
  tables: Tables;
  /** By binding id, then by the route parameters of the screen (`hashObject`). */
  collections: Readonly<Record<string, Readonly<Record<string, CollectionEntry>>>>;
  /** From the oldest request without an answer on, in the order in which they were made. */
  exchanges?: readonly Exchange[];
  /** Which record the user has created last: the mark that it carries itself. */
  created?: StoredRecord['_meta'];
  /** The writes that are shown ahead of their answers, and the tables with them laid over. */
  ahead?: { writes: readonly WriteMeta[]; tables: Tables };
}

/** What a fetch asks for: a dependency of the screen, completed by the screen. */
export interface FetchDescription extends URLOptions {
  collectionId?: string;
  endpointId?: string;
  apiParams?: Record<string, unknown>;
  /** The bindings whose lists the answer fills. */
  bindingId?: string[];
  routeParams?: RouteParams;
  /** The list only grows at its start: a new first page leaves the records behind it in place. */
  keepsOlder?: boolean;
  /** The list is asked for from its end on. */
  isReversed?: boolean;
}

export interface FetchMeta extends Omit<FetchDescription, 'external'> {
  /** Counts the requests, so that the answer to an older one does not replace a newer one. */
  request: number;
}

/** A write that nobody has asked for, or whose run tells of it. */
export interface MaybeSilent {
  /** No toast tells of its failure, and no screen fetches anew after it. */
  isSilent?: boolean;
}

/** What the store keeps of an update or a delete: enough to show it, and to send it again. */
export interface WriteMeta extends MaybeSilent {
  datasourceId: string;
  tableId: string;
  objectId: RecordId;
  /** Whose change it is: it never goes out under another name. */
  userId: unknown;
  url: string;
  /** The fields that an update writes. */
  object?: Record<string, unknown>;
  /** What is shown until the answer comes: fields over the record, or null for no record. */
  shown?: Record<string, unknown> | null;
  /** Without an answer, the write is sent again later. */
  isRepeatable: boolean;
  /** Deletes its user's account: before that, nothing else has to be written. */
  endsAccount?: boolean;
}
