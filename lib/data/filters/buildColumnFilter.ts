import { encode } from 'js-base64';
import { comparators, selectors } from '../../platformConstants';
import type { Comparator, DataType, Filter, FilterCondition, ListOptions } from '../../types';
import { asKilometers } from '../bindings/distances';
import type { Evaluate } from '../bindings/Evaluate';
import { getRecordId } from '../model/getRecordId';
import { parseStringToNumber } from '../bindings/parseStringToNumber';
import { selectorResolvers } from '../bindings/selectorResolvers';
import { isInRow, isPlainRelation, isRelation, isSource } from '../model/sources';
import type { EvaluationContext } from '../context';
import { getGroups, evaluateFilters, type ResolvedCondition } from './evaluateFilters';

/** A field of the listed table, or one of the record that a relation of it leads to. */
export type ConditionField =
  string | { targetTable: string; mainFieldId: string; id: string; dataType: DataType };

/** One test as the database service reads it. */
export interface SentCondition {
  field: ConditionField;
  options?: { radiusKms: number };
  /** Tests whether the field's record is among those of a relation: "table.id.field". */
  among?: string;
  /** The id of a record; "" asks for an empty value, or for one that is not. */
  value: unknown;
  type: Comparator;
  value2?: unknown;
}

const { TRUE, FALSE, DISTANCE_LESS_THAN, DISTANCE_GREATER_THAN } = comparators;
const { LIST_CONTAINS, LIST_NOT_CONTAINS } = comparators;
const SWITCHES = new Set<Comparator | undefined>([TRUE, FALSE]);
const DISTANCES = new Set<Comparator>([DISTANCE_LESS_THAN, DISTANCE_GREATER_THAN]);
const LISTS = new Set<Comparator | undefined>([LIST_CONTAINS, LIST_NOT_CONTAINS]);

type Tested = Pick<FilterCondition, 'fieldId' | 'comparator'>;

/**
 * Takes apart the question whether the row's record, or one that it belongs to, is in a relation of a
 * record from outside the list: "is its author among those whom the user has blocked?"
 */
function getMembership({ fieldId, comparator }: Tested) {
  const source = typeof fieldId === 'object' ? fieldId.source : undefined;
  if (!isSource(source) || source.type !== 'autosave' || !SWITCHES.has(comparator))
    return undefined;
  const { source: list, value: member } = source;
  if (!isPlainRelation(list) || !isInRow(member)) return undefined;
  const owner = list.source;
  if (owner.type !== 'data' || !owner.selector || owner.selector.type === selectors.LIST_ITEM) {
    return undefined;
  }
  const isParent = member.type === 'belongsToRelation' && !member.source.source;
  if (member.source && !isParent) return undefined;
  const getOwnerId = selectorResolvers[owner.selector.type];
  return {
    field: isParent ? member.fieldId : 'id',
    // Without that record, as for a guest, the relation is one of nobody.
    getRelation: (context: EvaluationContext) =>
      [owner.tableId, getOwnerId?.(owner, context) || 0, list.fieldId].join('.'),
  };
}

/** What the service is to test; nothing where only the device can. */
function getConditionField({ fieldId, comparator }: Tested): ConditionField | undefined {
  if (typeof fieldId !== 'object') return fieldId;
  const { source } = fieldId;
  const membership = getMembership({ fieldId, comparator });
  if (membership) return membership.field;
  if (!isSource(source) || !isInRow(source)) return undefined;
  if (isPlainRelation(source) && !source.source.source && LISTS.has(comparator)) {
    return source.fieldId;
  }
  if (source.type !== 'field') return undefined;
  const { source: parent, dataType, fieldId: id } = source;
  if (!parent.source) return id;
  return isRelation(parent) && !parent.source.source
    ? { targetTable: parent.tableId, mainFieldId: parent.fieldId, id, dataType }
    : undefined;
}

/** Whether the device has to test the service's records once more before it counts or cuts them. */
export const hasDeviceConditions = (filter: Filter = []): boolean =>
  getGroups(filter).some((group) =>
    group.some((condition) => condition.fieldId && !getConditionField(condition)),
  );

function getSentCondition(
  condition: ResolvedCondition,
  context: EvaluationContext,
): SentCondition[] {
  const { comparator: type, comparison: value, comparison2, options } = condition;
  const field = getConditionField(condition);
  if (!field) return [];
  const among = getMembership(condition)?.getRelation(context);
  if (SWITCHES.has(type)) return [{ value: type, type, field, among }];
  const radiusKms = asKilometers(parseStringToNumber(options.radius), options.unit);
  return [
    {
      field,
      ...(DISTANCES.has(type) && { options: { radiusKms } }),
      // An address ends up in logs: a record is named, not written out.
      value: DISTANCES.has(type) ? value : getRecordId(value),
      type,
      ...(Boolean(comparison2) && { value2: comparison2 }),
    },
  ];
}

/** The part of a filter that the service applies, encoded; "" for none. */
export function buildColumnFilter(
  filter: Filter | undefined,
  context: EvaluationContext,
  evaluate: Evaluate,
): string {
  const groups = evaluateFilters(filter, context, evaluate)
    .filter((group) => group.length > 0)
    .map((group) => group.flatMap((condition) => getSentCondition(condition, context)));
  // Records that only the device can find must come in spite of the other groups.
  if (groups.length === 0 || groups.some((group) => group.length === 0)) return '';
  const texts = groups.map((group) => JSON.stringify(group));
  return encode(`[${[...new Set(texts)].join(',')}]`);
}

/** The query parameters of an external collection by name, encoded; "" for none. */
export function getAPIFilter(
  parameters: ListOptions['queryParams'],
  context: EvaluationContext,
  evaluate: Evaluate,
): string {
  if (!parameters) return '';
  const named = parameters.flatMap(({ name, value = '' }) =>
    name ? [[name, evaluate(value, context)]] : [],
  );
  return encode(JSON.stringify(Object.fromEntries(named)));
}
