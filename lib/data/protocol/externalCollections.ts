import type { Binding, Datasource, Table, Template } from '../../types';
import { evaluateBinding } from '../bindings/evaluateBinding';
import type { EvaluationContext } from '../context';

/** A table of a datasource. */
export interface TableRef {
  datasource?: Datasource;
  tableId?: string;
}

const getTable = ({ datasource, tableId = '' }: TableRef): Table | undefined =>
  datasource?.type === 'plimb-backend' ? datasource.tables[tableId] : undefined;

/** Whether the service fetches the records of a table from elsewhere. */
export const isExternalCollection = (ref: TableRef): boolean => getTable(ref)?.type === 'api';

/** The bindings in the keys and addresses of an external collection, by their ids. */
export function getExternalCollectionBindings(ref: TableRef): Record<string, Binding> | undefined {
  const table = getTable(ref);
  if (!table) return undefined;
  const values = [
    ...(table.auth ?? []).map(({ value }) => value),
    ...Object.values(table.endpoints ?? {}).map(({ url }) => url),
  ];
  const bindings: Record<string, Binding> = {};
  for (const part of values.flat()) {
    if (typeof part === 'object') bindings[part.id] ??= part;
  }
  return bindings;
}

/** The templates are evaluated outside every list row: a request serves the whole screen. */
const evaluate = (value: string | Template, context: EvaluationContext): unknown =>
  evaluateBinding(value, { ...context, getBinding: () => null, getBindingsList: () => [] });

/** The keys of an external collection, evaluated; null when none of them is a template. */
export function resolveAuth(ref: TableRef, context: EvaluationContext) {
  const auth = getTable(ref)?.auth ?? [];
  return auth.some(({ value }) => Array.isArray(value))
    ? auth.map((entry) => ({ ...entry, value: evaluate(entry.value, context) }))
    : null;
}

/** The endpoints of an external collection, evaluated; null when no address is a template. */
export function resolveEndpoints(ref: TableRef, context: EvaluationContext) {
  const endpoints = Object.entries(getTable(ref)?.endpoints ?? {});
  return endpoints.some(([, { url }]) => Array.isArray(url))
    ? Object.fromEntries(
        endpoints.map(([key, endpoint]) => [
          key,
          { ...endpoint, url: evaluate(endpoint.url, context) },
        ]),
      )
    : null;
}
