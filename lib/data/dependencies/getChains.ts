import type { Binding, Source } from '../../types';
import {
  getRootList,
  getRootListId,
  isBinding,
  isPlainRelation,
  isRecord,
  isRelation,
  isSource,
  nameComparison,
} from '../model/sources';

/** A chain of sources inside a value: what has to be fetched before it can be evaluated. */
export interface Chain {
  source: Source;
  /** The binding that the chain is the source of: a list is kept under its id. */
  binding?: Binding;
  /** The chain tests the records of the list that is kept under this id. */
  testedList?: string;
  /** The table whose rows the chain gives. */
  pagedBy?: string;
}

interface Place {
  binding?: Binding;
  /** The id of the list around: the one that a filter belongs to. */
  list?: string;
  rootList?: string;
  testedList?: string;
}

/** Every chain in a value, those of its filters, formulas and comparisons included. */
export function getChains(value: unknown, { binding, ...place }: Place = {}): Chain[] {
  if (Array.isArray(value)) return value.flatMap((part) => getChains(part, place));
  if (isBinding(value)) {
    const { source, ...rest } = value;
    const root = getRootList(source);
    const rootList = root && getRootListId(value.id, root);
    const own = { ...place, list: value.id, rootList, binding: value };
    return [...getChains(source, own), ...getParts(rest, place)];
  }
  if (!isRecord(value)) return [];
  const { testedList } = place;
  const own = isSource(value) ? [{ source: value, binding, testedList }] : [];
  return [...own, ...getParts(value, place)];
}

const getParts = (value: object, place: Place): Chain[] =>
  Object.entries(value).flatMap(([name, part]) => {
    // A parent source belongs to the same chain.
    if (name === 'source' && isSource(value) && isSource(part)) {
      // The filter of a table's list tests that list, not the one that the chain leads to.
      const { list, rootList } = place;
      return getParts(part, { ...place, list: part.source ? list : (rootList ?? list) });
    }
    if (name === 'comparison') return getChains(nameComparison(part), place);
    return getChains(part, name === 'fieldId' ? { testedList: place.list } : place);
  });

/**
 * Where a chain starts, and the relation fields that lead on from there. An "id" at the end tells that
 * the ids of the related records will do: a product may have a thousand likes.
 */
export function getPath(source: Source): { root: Source; path: string[] } {
  const { root, path } = source.source ? getPath(source.source) : { root: source, path: [] };
  if (source.type === 'autosave' && isPlainRelation(source.source)) {
    return { root, path: [...path, 'id'] };
  }
  return { root, path: isRelation(source) ? [...path, source.fieldId] : path };
}
