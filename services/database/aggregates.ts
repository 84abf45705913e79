import { selectors } from '../../lib/platformConstants';
import type {
  AggregateSource,
  AppDefinition,
  Binding,
  FilterCondition,
  Source,
} from '../../lib/types';
import type { Context } from './rights';
import { all, list, name, sql, type Sql } from './sql';

const aggregates: Record<AggregateSource['type'], (column: Sql) => Sql> = {
  count: () => sql`count(*)::float8`,
  sum: (column) => sql`sum(${column})`,
  avg: (column) => sql`avg(${column})`,
  min: (column) => sql`min(${column})`,
  max: (column) => sql`max(${column})`,
  minMax: (column) => sql`array[min(${column}), max(${column})]`,
};

const isAggregate = (source: Binding['source']): source is AggregateSource =>
  typeof source === 'object' && source !== null && 'type' in source && source.type in aggregates;

const isRow = (source: Source): boolean =>
  source.type === 'data' && source.selector?.type === selectors.LIST_ITEM;

/** All related records of one that passes the test. */
const isWholeRelation = (source: Source, isOwner: (owner: Source) => boolean): boolean =>
  (source.type === 'hasManyRelation' || source.type === 'manyToManyRelation') &&
  !source.options?.filter &&
  !source.options?.limit &&
  isOwner(source.source);

/** Whether the request's filter holds a condition. One that goes a longer way is the device's. */
function isSent({ fieldId, comparator = '==' }: FilterCondition): boolean {
  if (typeof fieldId !== 'object' || fieldId === null) return true;
  const source = fieldId.source as Source;
  if (source.type === 'field') return !source.source.source?.source;
  if (source.type !== 'autosave') {
    return comparator.startsWith('list') && isWholeRelation(source, isRow);
  }
  const member = source.value.type === 'belongsToRelation' ? source.value.source : source.value;
  return (
    ['true', 'false'].includes(comparator) &&
    isRow(member) &&
    isWholeRelation(source.source, (owner) => owner.type === 'data' && !isRow(owner))
  );
}

function hasOnlySentConditions({ source }: AggregateSource): boolean {
  const options = 'options' in source ? source.options : undefined;
  const filter = options && 'filter' in options ? options.filter : undefined;
  return [filter ?? []].flat(2).every(isSent);
}

/**
 * What a list request wants to have summed up, by binding id. Nothing when one of its bindings needs
 * the records themselves.
 */
export function getRequestedAggregates(
  { components }: Pick<AppDefinition, 'components'>,
  componentId = '',
  bindingIds: string[],
): Map<string, AggregateSource> | undefined {
  const bindings = components[componentId]?.dataBindings ?? {};
  const requested = new Map<string, AggregateSource>();
  for (const bindingId of bindingIds) {
    const source = bindings[bindingId]?.source ?? null;
    if (!isAggregate(source) || !hasOnlySentConditions(source)) return undefined;
    requested.set(bindingId, source);
  }
  return requested.size > 0 ? requested : undefined;
}

/** One row for each binding, with what the listed records come to. */
export async function readAggregates(
  tableId: string,
  requested: Map<string, AggregateSource>,
  conditions: Sql[],
  page: Sql,
  { queries, schema }: Context,
): Promise<Record<string, unknown>[]> {
  const columns = [...requested.values()].map(({ type, fieldId = '' }, index) => {
    const isNumber = schema.tables.get(tableId)?.get(fieldId) === 'number';
    const column = isNumber ? sql`record.${name(fieldId)}` : sql`null::float8`;
    return sql`${aggregates[type](column)} as ${name(String(index))}`;
  });
  const [row] = await queries.query(
    sql`select ${list(columns)} from
      (select * from ${name(tableId)} record where ${all(conditions)} ${page}) record`,
  );
  return [...requested].map(([bindingId, { type }], index) => ({
    id: `${type}_${bindingId}`,
    [`${tableId}_${type}`]: getResult(row?.[index]),
  }));
}

/** The two ends of a range, or one where they are the same; nothing for a range without numbers. */
const getResult = (value: unknown): unknown =>
  Array.isArray(value) ? (value[0] === null ? null : [...new Set(value)]) : (value ?? null);
