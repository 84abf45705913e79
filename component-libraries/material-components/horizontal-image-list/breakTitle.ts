/**
 * A title in two parts: one that is longer than the limit breaks after the last space before it,
 * so that its end can be cut off in a line of its own.
 */
export function breakTitle(title: string, limit: number): [string, string] {
  if (title.length <= limit) return [title, ''];
  const end = title.slice(0, limit + 1).lastIndexOf(' ') + 1;
  return [title.slice(0, end), title.slice(end)];
}
