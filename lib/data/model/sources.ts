import { selectors, sourceTypes } from '../../platformConstants';
import type {
  AggregateSource,
  Binding,
  RelationSource,
  Source,
  SourceType,
  Value,
} from '../../types';
import { isRecord } from '../../types/isRecord';

export { isRecord };

/** The record that stands behind the type of a value or a source. */
export type ValueOf<T, V = Value> = V extends { type: infer U } ? (T extends U ? V : never) : never;

const SOURCE_TYPES = new Set<unknown>(Object.values(sourceTypes));

const { COUNT, SUM, AVERAGE, MIN, MAX, MIN_MAX } = sourceTypes;
/** What the service can work out itself, without sending the records. */
export const serverSideAggregates = new Set<unknown>([COUNT, SUM, AVERAGE, MIN, MAX, MIN_MAX]);

const { BELONGS_TO, HAS_MANY, MANY_TO_MANY } = sourceTypes;
const RELATIONS = new Set<SourceType>([BELONGS_TO, HAS_MANY, MANY_TO_MANY]);

const { DATA, API_ENDPOINT, FIELD, API_FIELD } = sourceTypes;

export type ListSource =
  Extract<Source, { type: typeof DATA | typeof API_ENDPOINT }> | RelationSource;

// Objects of a screen have types too, but only sources tell the data type of their value.
export const isSource = (value: unknown): value is Source =>
  isRecord(value) && 'dataType' in value && SOURCE_TYPES.has(value.type);

export const isBinding = (value: unknown): value is Binding =>
  isRecord(value) && value.type === 'binding';

export const isAggregate = (source: Source): source is AggregateSource =>
  serverSideAggregates.has(source.type);

export const isRelation = (source: Source): source is RelationSource => RELATIONS.has(source.type);

/** The source at the start of a chain. */
export const getRootSource = (source: Source): Source =>
  source.source ? getRootSource(source.source) : source;

/** The list whose row a chain starts at: what the chain leads to comes with the rows. */
export function getRowList(source: Source): string | undefined {
  const root = getRootSource(source);
  if (root.type !== DATA || root.selector?.type !== selectors.LIST_ITEM) return undefined;
  return root.selector.listObjectId;
}

export const isInRow = (source: Source): boolean => getRowList(source) !== undefined;

/** An endpoint that gives a single record has its answer kept as a list of one. */
const isList = (source: Source): source is ListSource =>
  source.type === API_ENDPOINT ||
  (source.dataType === 'list' && (source.type === DATA || isRelation(source)));

/** The list that a source gives, counts, sums up or takes the first record of. */
export function getList(source: unknown): ListSource | undefined {
  if (!isSource(source)) return undefined;
  const isReader = isAggregate(source) || source.type === FIELD || source.type === API_FIELD;
  const list = isReader ? source.source : source;
  return isList(list) ? list : undefined;
}

/** The table's list at the start of a longer chain, such as all orders in "the lines of all orders". */
export function getRootList(source: unknown): ListSource | undefined {
  if (!isSource(source)) return undefined;
  const root = getRootSource(source);
  return isList(root) && getList(source) !== root ? root : undefined;
}

/** Such a list is kept beside the one that its binding may have for itself. */
export const getRootListId = (bindingId: string, list: Parameters<typeof getTableId>[0]): string =>
  `${bindingId}.${getTableId(list)}`;

/**
 * What a value is compared with. A table's list is kept under the id of its binding: one that stands
 * here without a binding goes by what it says.
 */
export const nameComparison = <T>(value: T): T | Binding =>
  isSource(value) && isList(getRootSource(value))
    ? { type: 'binding', id: JSON.stringify(value), bindingType: 'libraryProp', source: value }
    : value;

/** Whether a list has to be fetched for a source. */
export const readsList = (source: unknown): boolean =>
  Boolean(getList(source) ?? getRootList(source));

/** A list of related records taken whole: the ids that its parent record holds tell all of it. */
export const isPlainRelation = (source: Source): source is RelationSource =>
  isRelation(source) &&
  source.dataType === 'list' &&
  !source.options?.filter &&
  !source.options?.limit;

/** The table of a source, or the collection that stands in for one. */
export const getTableId = (source: { tableId?: string; collectionId?: string }): string =>
  source.tableId ?? source.collectionId ?? '';
