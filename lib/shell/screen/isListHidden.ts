import type { EvaluationContext } from '../../data/context';
import { getChains } from '../../data/dependencies/getChains';
import { getVisible } from '../../data/filters/getVisible';
import type { ScreenDefinition, ScreenObject } from '../../types';

/** A list of the runtime goes by its own id, one of a library by that of a binding among its props. */
const draws = ({ id, attributes }: ScreenObject, listId: string): boolean =>
  id === listId || getChains(attributes).some(({ binding }) => binding?.id === listId);

/** The object that draws a list, and those around it. */
function findPath(objects: ScreenObject[], listId: string): ScreenObject[] {
  for (const object of objects) {
    if (draws(object, listId)) return [object];
    const inner = findPath(object.children ?? [], listId);
    if (inner.length > 0) return [object, ...inner];
  }
  return [];
}

/**
 * Whether a condition hides a list, such as the results of a search that nobody has begun. The end of
 * the page is then not the end of that list.
 */
export const isListHidden = (
  { layout }: ScreenDefinition,
  listId: string,
  context: EvaluationContext,
): boolean => findPath(layout.body, listId).some((object) => getVisible(object, context) === false);
