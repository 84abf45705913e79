/** The items whose text contains the query, without regard to case. */
export function filterItems<T>(
  items: T[],
  query: string,
  getText: (item: T) => string | undefined,
): T[] {
  const text = query.trim().toLowerCase();
  return text ? items.filter((item) => getText(item)?.toLowerCase().includes(text)) : items;
}
