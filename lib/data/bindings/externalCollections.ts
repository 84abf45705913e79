import type { Binding, Template } from '../../types';
import type { EvaluationContext } from '../context';
import { getTable, isExternalCollection, type TableRef } from '../model/tables';
import type { ExternalQuery } from '../protocol/buildURL';
import { evaluateBinding } from './evaluateBinding';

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
function resolveAuth(ref: TableRef, context: EvaluationContext) {
  const auth = getTable(ref)?.auth ?? [];
  return auth.some(({ value }) => Array.isArray(value))
    ? auth.map((entry) => ({ ...entry, value: evaluate(entry.value, context) }))
    : null;
}

/** The endpoints of an external collection, evaluated; null when no address is a template. */
function resolveEndpoints(ref: TableRef, context: EvaluationContext) {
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

/** What a request tells the service of an external collection; nothing for any other table. */
export function getExternalQuery(
  ref: TableRef,
  context: EvaluationContext,
): ExternalQuery | undefined {
  if (!isExternalCollection(ref)) return undefined;
  return {
    auth: resolveAuth(ref, context) ?? undefined,
    endpoints: resolveEndpoints(ref, context) ?? undefined,
  };
}
