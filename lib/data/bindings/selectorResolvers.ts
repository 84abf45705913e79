import { selectors } from '../../platformConstants';
import type { DataSource, Selector } from '../../types';
import type { EvaluationContext } from '../context';
import { getPayload } from '../protocol/tokens';
import { getAuthToken } from '../slices/auth';
import { getInputKey } from './getInputKey';
import { getFinalValue, getValue } from '../slices/formInputs';

interface Place {
  datasourceId?: string;
  tableId?: string;
  collectionId?: string;
}

/** The key under which route parameters and action runs hold the id of a table's record. */
export const getTableKey = ({ datasourceId, tableId, collectionId }: Place): string =>
  `${datasourceId}.${tableId ?? collectionId}`;

/** The table that such a key names. */
export function readTableKey(key: string) {
  const [datasourceId = '', tableId = ''] = key.split('.');
  return { datasourceId, tableId };
}

/** The current value of an input; an action takes the final one. */
export const getInputValue = ({ state, isAction }: EvaluationContext, key: string): unknown =>
  isAction ? getFinalValue(state, key) : getValue(state, key);

/** How a selector finds the id of its record. A row of a list has the record itself. */
export const selectorResolvers: Record<
  Exclude<Selector['type'], typeof selectors.LIST_ITEM>,
  (source: DataSource, context: EvaluationContext) => unknown
> = {
  [selectors.CURRENT_USER]: ({ datasourceId = '' }, { state }) =>
    getPayload(getAuthToken(state, datasourceId))?.userId,
  [selectors.ROUTE_PARAM]: (source, { getParams }) => getParams()[getTableKey(source)],
  [selectors.SELECT_VALUE]: ({ selector }, context) =>
    selector?.type === selectors.SELECT_VALUE &&
    getInputValue(context, getInputKey(selector.selectObjectId, context)),
  [selectors.CREATED_OBJECT]: (source, { createdObjects }) => createdObjects?.[getTableKey(source)],
};
