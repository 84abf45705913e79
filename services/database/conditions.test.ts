/*
 * Runs the shared comparator cases as SQL in a real database, so that the service's filters cannot
 * drift from the results that the cases expect.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { conditionCases } from '../../lib/data/filters/conditionCases';
import type { DataType, FieldType } from '../../lib/types';
import { getCondition, isComparator } from './conditions';
import { openFolder, type Database } from './connect';
import { list, sql, type Sql } from './sql';

/**
 * Types that are not listed here are tested as text.
 */
const columns: Partial<Record<DataType, Sql>> = {
  number: sql`float8`,
  boolean: sql`boolean`,
  date: sql`timestamptz`,
  dateOnly: sql`date`,
  object: sql`integer`,
};

let database: Database;
before(async () => {
  database = await openFolder();
});
after(() => database.close());

test('the database agrees with the device on every comparator', async () => {
  const conditions = conditionCases.map(([dataType, value, comparator, comparison]) => {
    if (!isComparator(comparator)) throw new Error(`No test for ${comparator}`);
    // An object stands for the record that a relation leads to, so it is compared by its integer
    // id.
    const type: FieldType =
      dataType === 'object'
        ? { type: 'belongsTo', tableId: '', datasourceId: '' }
        : (dataType as FieldType);
    const tested = sql`(${value}::text)::${columns[dataType] ?? sql`text`}`;
    // A comparison with null gives null in SQL, which has to count as no.
    return sql`coalesce(${getCondition({ value: tested, type }, comparator, comparison)}, false)`;
  });
  const [row] = await database.query<Record<'results', boolean[]>>(
    sql`select array[${list(conditions)}] as results`,
  );
  // Each case is rebuilt with the database's result in fifth place, so a failure shows the whole
  // case and not just a boolean.
  const results = conditionCases.map((testCase, index) => [
    ...testCase.slice(0, 4),
    row?.results[index],
  ]);
  assert.deepEqual(results, conditionCases);
});
