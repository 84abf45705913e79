import type { TextValue } from '../props';

/** The items whose text contains the query, without regard to case. */
export function filterItems<T>(
  items: T[],
  query: string,
  getText: (item: T) => TextValue | undefined,
): T[] {
  const text = query.toLowerCase();
  return text
    ? items.filter((item) =>
        String(getText(item) ?? '')
          .toLowerCase()
          .includes(text),
      )
    : items;
}
