import { fileTypes, imageTypes, selectors } from '../../platformConstants';
import type { AggregateSource, RecordId, RelationSource, Source, Value } from '../../types';
import type { EvaluationContext } from '../context';
import type { StoredRecord } from '../model/StoredRecord';
import { buildColumnFilter } from '../filters/buildColumnFilter';
import { isSearch } from '../filters/evaluateFilters';
import { getConditionValue } from '../filters/getConditionValue';
import { getFilteredCollection } from '../filters/getFilteredCollection';
import { getPayload } from '../protocol/tokens';
import { getAuthToken } from '../slices/auth';
import {
  getCollection,
  getCollectionEntry,
  getIsCollectionAggregate,
  getIsCollectionOrdered,
  getItemById,
} from '../slices/dataSelectors';
import { getCurrentLocation } from '../slices/location';
import { getDateSourceValue } from './dates';
import type { Evaluate } from './Evaluate';
import { evaluateFormula } from './evaluateFormula';
import { formatValue } from './formatValue';
import { getAggregateValue } from './getAggregateValue';
import { getInputKey } from './getInputKey';
import { getFieldValue, getRecord } from './getRecord';
import { getRecordId, isRecordId } from '../model/getRecordId';
import { getUploadURL } from './getUploadURL';
import { getInputValue, selectorResolvers } from './selectorResolvers';
import {
  getList,
  getRootList,
  getRootListId,
  getRootSource,
  isAggregate,
  isInRow,
  isPlainRelation,
  isRecord,
  isSource,
  type ListSource,
  type ValueOf,
} from '../model/sources';

type IdList = RecordId[] | null | undefined;
type ValueType = Extract<Value, { type: unknown }>['type'];

/** A relation's field holds an id, or a list of them. */
const getIds = (link: unknown): RecordId[] | undefined =>
  link === undefined || Array.isArray(link) ? link : link === null ? [] : [link as RecordId];

/** The ids that the records before a relation hold: none in a record that was fetched without it. */
function getRelatedIds(source: RelationSource, context: EvaluationContext): IdList {
  const parent = getBindingValue(source.source, context) as StoredRecord[] | StoredRecord | null;
  if (!parent) return parent;
  const { fieldId } = source;
  if (!Array.isArray(parent)) return getIds(parent[fieldId]);
  const links = parent.map((record) => getIds(record[fieldId]));
  return links.every((ids) => ids) ? [...new Set(links.flatMap((ids) => ids ?? []))] : undefined;
}

function getRelated(source: RelationSource, context: EvaluationContext) {
  const ids = getRelatedIds(source, context);
  if (!ids) return ids;
  if (source.dataType !== 'list') return getRecord(source, ids[0], context);
  const records = ids.map((id) => getItemById(context.state, source.tableId, id));
  // Some answers tell no more than the ids of related records.
  if (records.includes(undefined)) return undefined;
  const found = records.filter((record) => record !== null && record !== undefined);
  return getFilteredCollection(found, source, context, evaluateBinding);
}

function getListIds(source: Source, context: EvaluationContext): unknown[] | null | undefined {
  if (isPlainRelation(source)) return getRelatedIds(source, context);
  const records = getBindingValue(source, context);
  return Array.isArray(records) ? records.map(getRecordId) : (records as null | undefined);
}

function getCount({ source }: AggregateSource, context: EvaluationContext) {
  if (isPlainRelation(source)) {
    // The service counts related records without sending them.
    const parent = getBindingValue(source.source, context);
    const count = isRecord(parent) ? parent[`${source.fieldId}_count`] : undefined;
    if (count !== undefined) return count;
  }
  const ids = getListIds(source, context);
  return ids && ids.length;
}

function getAggregate(source: AggregateSource, context: EvaluationContext) {
  const list = getBindingValue(source.source, context);
  return list === undefined ? undefined : getAggregateValue(list, source);
}

const getSession = (datasourceId = '', { state }: EvaluationContext) =>
  getPayload(getAuthToken(state, datasourceId));

/** How each kind of value that is a record comes to its value. */
const steps: { [T in ValueType]: (value: ValueOf<T>, context: EvaluationContext) => unknown } = {
  binding({ id, source, format, options }, context) {
    const counts = !options?.onlyIf || getConditionValue(options.onlyIf, context, evaluateBinding);
    if (!counts) return counts === false ? null : undefined;
    const list = getList(source);
    const records = list ? getCollection(context.state, id, context.getParams()) : null;
    const own = { ...context, objectId: id };
    const value =
      list && (records || !(isInRow(list) || getRootList(source)))
        ? getListValue(source, list, records, own)
        : evaluateBinding(source, own);
    return formatValue(value, format);
  },
  formula: (formula, context) =>
    formatValue(evaluateFormula(formula, context, evaluateBinding), formula.format),
  fileBinding: ({ fileType, filename1x, binding = null }, context) =>
    fileType === fileTypes.UPLOADED && filename1x ? filename1x : evaluateBinding(binding, context),
  imageBinding({ imageType, filename1x, binding = null, options }, context) {
    if (imageType === imageTypes.UPLOADED && filename1x) return filename1x;
    const parts = Array.isArray(binding?.source) ? binding.source : [];
    const isIncomplete = parts.some((part) => (evaluateBinding(part, context) ?? null) === null);
    if (isIncomplete && options?.placeholderImageEnabled && options.placeholderImage) {
      const address = context.getAssetURL(options.placeholderImage);
      return typeof address === 'string' ? address : null;
    }
    return evaluateBinding(binding, context);
  },

  data(source, context) {
    const { selector } = source;
    if (!selector) return getRootRecords(source, context);
    return selector.type === selectors.LIST_ITEM
      ? context.getBinding(selector.listObjectId)
      : getRecord(source, selectorResolvers[selector.type]?.(source, context), context);
  },
  param: (source, context) => {
    const value = context.getParams()[source.paramId] ?? null;
    return source.dataType === 'object' ? getRecord(source, value, context) : value;
  },
  apiEndpoint: getRootRecords,

  field: getField,
  apiField: getField,
  belongsToRelation: getRelated,
  hasManyRelation: getRelated,
  manyToManyRelation: getRelated,

  count: getCount,
  sum: getAggregate,
  avg: getAggregate,
  min: getAggregate,
  max: getAggregate,
  minMax: getAggregate,
  autosave({ source, value }, context) {
    const ids = getListIds(source, context);
    const record = getBindingValue(value, context);
    if (ids === undefined || record === undefined) return undefined;
    const id = getRecordId(record);
    // An id that comes out of a link is a text.
    return ids !== null && (ids.includes(id) || ids.includes(Number(id)));
  },

  input: ({ objectId }, context) => getInputValue(context, getInputKey(objectId, context)) ?? null,
  dateTime: getDateSourceValue,
  deviceLocation({ fieldId }, { state }) {
    const { location = null } = getCurrentLocation(state);
    const value = fieldId ? getFieldValue(location, fieldId) : location;
    return fieldId === 'name' ? value || getFieldValue(location, 'fullAddress') : value;
  },
  externalUsersId: ({ datasourceId }, context) => getSession(datasourceId, context)?.id ?? null,
  externalUsersToken: ({ datasourceId }, context) =>
    getSession(datasourceId, context)?.authToken ?? null,
  customAction: ({ customActionId, key }, context) =>
    context.getCustomActionOutput?.(customActionId, key) ?? null,
  actionArgument: ({ argumentIndex }, context) =>
    context.getActionArguments?.(argumentIndex) ?? null,
};

/** Where a chain tells no more than the id of a record, the record that the store holds under it. */
function getParent(source: Source, context: EvaluationContext): unknown {
  const value = getBindingValue(source, context);
  return isRecordId(value) && 'tableId' in source && source.tableId
    ? (getItemById(context.state, source.tableId, value) ?? null)
    : value;
}

function getField(source: ValueOf<'field'>, context: EvaluationContext) {
  const parent = getParent(source.source, context);
  const isLocal = source.fieldId === 'url' && (source.uri || (isRecord(parent) && parent.uri));
  const value = getFieldValue(parent, isLocal ? 'uri' : source.fieldId);
  return source.isUploadURL && typeof value === 'string'
    ? getUploadURL(value, source.source.dataType === 'image' ? 'image' : 'file', context)
    : value;
}

/** What a list asks for of the records that were fetched for it. */
function getFetched(
  listId: string,
  list: ListSource,
  records: StoredRecord[],
  context: EvaluationContext,
) {
  const isOrdered = getIsCollectionOrdered(context.state, listId, context.getParams());
  return getFilteredCollection(records, list, context, evaluateBinding, isOrdered);
}

/** The records of the table's list that a longer chain starts from. */
function getRootRecords(list: ListSource, context: EvaluationContext) {
  const listId = getRootListId(context.objectId ?? '', list);
  const records = getCollection(context.state, listId, context.getParams());
  return records ? getFetched(listId, list, records, context) : undefined;
}

/** What a binding makes of the list that was fetched for it. */
function getListValue(
  source: Value,
  list: ListSource,
  records: StoredRecord[] | null,
  context: EvaluationContext,
) {
  if (!records) {
    const root = getRootSource(list);
    // Without the record that a list hangs on there is none to fetch.
    return root !== list && getBindingValue(root, context) === null ? null : undefined;
  }
  const { state, objectId = '', getParams } = context;
  const filter = list.options?.filter;
  if (isSource(source) && isAggregate(source) && isSearch(filter)) {
    // What an earlier search has found says nothing of how much there is to find now.
    const answered = getCollectionEntry(state, objectId, getParams())?.columnFilter;
    if (buildColumnFilter(filter, context, evaluateBinding) !== answered) return undefined;
  }
  const rows = getIsCollectionAggregate(state, objectId, getParams())
    ? records
    : getFetched(objectId, list, records, context);
  if (source === list || !isSource(source))
    return list.dataType === 'list' ? rows : (rows[0] ?? null);
  return isAggregate(source)
    ? getAggregateValue(rows, source, objectId)
    : getFieldValue(rows, (source as ValueOf<'field'>).fieldId);
}

/** Walks a binding, or a chain of sources, from its root to its value. */
function getBindingValue(
  value: Extract<Value, { type: unknown }>,
  context: EvaluationContext,
): unknown {
  // A record of another kind, such as a stored setting, has no value.
  const step = steps[value.type] as Evaluate | undefined;
  return step ? step(value, context) : null;
}

/**
 * The value of anything that may stand where a value is asked for: `undefined` while something is
 * still to be fetched for it, `null` where there is nothing. Never fetches.
 */
export function evaluateBinding(value: Value | undefined, context: EvaluationContext): unknown {
  if (Array.isArray(value)) {
    const parts = value.map((part) => evaluateBinding(part, context));
    return parts.filter((part) => part || part === 0).join('');
  }
  return typeof value === 'object' && value !== null ? getBindingValue(value, context) : value;
}
