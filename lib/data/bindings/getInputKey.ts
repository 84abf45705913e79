import type { EvaluationContext } from '../context';

/**
 * The key of an input in the store. Inside lists it begins with the record ids of the rows around
 * the input, of which the source names the lists.
 */
export function getInputKey(
  objectId: string | string[],
  { getBindingsList }: Pick<EvaluationContext, 'getBindingsList'>,
): string {
  if (typeof objectId === 'string') return objectId;
  const lists = objectId.length - 1;
  return [...getBindingsList().slice(0, lists), ...objectId.slice(lists)].join('.');
}
