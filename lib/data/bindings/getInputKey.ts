import type { EvaluationContext } from '../context';

/**
 * The key of an input in the store. It begins with the ids of the records that the screen is about:
 * what is typed to one person never stands under another. Inside lists those of the rows around the
 * input follow, of which the source names the lists.
 */
export function getInputKey(
  objectId: string | string[],
  { getSubject, getBindingsList }: Pick<EvaluationContext, 'getSubject' | 'getBindingsList'>,
): string {
  const path = typeof objectId === 'string' ? [objectId] : objectId;
  const lists = path.length - 1;
  return [...getSubject(), ...getBindingsList().slice(0, lists), ...path.slice(lists)].join('.');
}
