import { getOwnFields, tables } from '../../app/definition/tables';
import { isRelation, type TableHandle } from '../../app/definition/tables/defineTable';
import { getFields, type Records } from './records';

const isLinked = (field: ReturnType<typeof getOwnFields>[number]) =>
  isRelation(field) && field.type.type === 'manyToMany';

/** No two shops give out the same ones: a creation that is tried again may use up an id. */
const OWN = new Set(['id', 'createdAt', 'updatedAt']);

/** Times and names of files are never the same twice. */
const settle = (value: unknown) =>
  JSON.stringify(value)
    .replace(/\d{4}-\d\d-\d\dT[\d:.]+Z/g, 'a time')
    .replace(/[0-9a-f]{32}\.\w+/g, 'a file');

/**
 * All that somebody gets to see in a shop, a line for each value that is set. Records go by their
 * places in their tables.
 */
export async function takeStock(records: Records): Promise<string[]> {
  const lists = await Promise.all(
    Object.entries<TableHandle>(tables).map(async ([name, table]) => {
      const rows = await records.list(table, ...getOwnFields(table).filter(isLinked));
      const fields = getFields(table).filter(([field]) => !OWN.has(field));
      return { name, fields, rows: rows.reverse() as Record<string, unknown>[] };
    }),
  );
  const places = new Map(
    lists.flatMap(({ name, rows }) => rows.map(({ id }, index) => [`${name} ${id}`, index + 1])),
  );
  const toPlaces = (table: string, ids: unknown) =>
    [ids].flat().map((id) => places.get(`${table} ${id}`));

  return lists.flatMap(({ name, fields, rows }) =>
    rows.flatMap((row, index) =>
      fields
        .filter(([field]) => row[field] !== null && row[field] !== undefined)
        .map(([field, handle]) => {
          const value = isRelation(handle) ? toPlaces(handle.target, row[field]) : row[field];
          return `${name} ${index + 1}, ${field}: ${settle(value)}`;
        }),
    ),
  );
}

/** What one shop has and the other lacks. */
export function compareStocks(expected: string[], actual: string[]): string[] {
  const [wanted, found] = [new Set(expected), new Set(actual)];
  return [
    ...[...wanted].filter((line) => !found.has(line)).map((line) => `missing: ${line}`),
    ...[...found].filter((line) => !wanted.has(line)).map((line) => `unexpected: ${line}`),
  ];
}
