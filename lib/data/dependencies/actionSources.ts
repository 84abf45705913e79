import { isSource, type ValueOf } from '../model/sources';
import type { SourceType } from '../../types';

/** The sources of a type, at any depth of what is given. */
export function findSources<T extends SourceType>(value: unknown, type: T): ValueOf<T>[] {
  if (typeof value !== 'object' || value === null) return [];
  const own = isSource(value) && value.type === type ? [value as ValueOf<T>] : [];
  return [...own, ...Object.values(value).flatMap((part) => findSources(part, type))];
}

export const searchForSource = (value: unknown, type: SourceType): boolean =>
  findSources(value, type).length > 0;
