import { getOwnFields, tables } from '../../app/definition/tables';
import { isRelation, type TableHandle } from '../../app/definition/tables/defineTable';
import type { Records } from './records';

const isLinked = (field: ReturnType<typeof getOwnFields>[number]) =>
  isRelation(field) && field.type.type === 'manyToMany';

const TIMES = new Set(['createdAt', 'updatedAt']);

/** Times and names of files are never the same twice. */
const settle = (value: unknown) =>
  JSON.stringify(value)
    ?.replace(/\d{4}-\d\d-\d\dT[\d:.]+Z/g, 'a time')
    .replace(/[0-9a-f]{32}\.\w+/g, 'a file');

/** All that somebody gets to see in a shop, a line for each value that is set. */
export async function takeStock(records: Records): Promise<string[]> {
  const lists = Object.entries<TableHandle>(tables).map(async ([name, table]) => {
    const rows = await records.list(table, ...getOwnFields(table).filter(isLinked));
    return rows.flatMap(({ id, ...values }) =>
      Object.entries(values)
        .filter(([field, value]) => !TIMES.has(field) && value !== null && value !== undefined)
        .map(([field, value]) => `${name} ${id}, ${field}: ${settle(value)}`),
    );
  });
  return (await Promise.all(lists)).flat();
}

/** What one shop has and the other lacks. */
export function compareStocks(expected: string[], actual: string[]): string[] {
  const [wanted, found] = [new Set(expected), new Set(actual)];
  return [
    ...expected.filter((line) => !found.has(line)).map((line) => `missing: ${line}`),
    ...actual.filter((line) => !wanted.has(line)).map((line) => `unexpected: ${line}`),
  ];
}
