import { tooMuch } from '../refusal';
import type { DatabaseRecord } from './schema';
import { name, sql, type Sql } from './sql';
import { LONGEST_TEXT } from './values';

/** In letters, roughly. No request may ask for more. */
const LARGEST_ANSWER = 16_000_000;
/** Above this a list brings less of what is long, so that a phone can still load it. */
const LARGEST_LIST = 6_000_000;
const LARGEST_TEXTS = LARGEST_LIST / 2;

/** How long a record's text is with all that it holds: a few relations can lead to millions. */
const sizes = new WeakMap<DatabaseRecord, number>();

export const getSize = (records: DatabaseRecord[]): number =>
  records.reduce((size, record) => size + (sizes.get(record) ?? 0), 0);

/** Notes the size of a record, without or with what has been embedded in it. */
export const noteSize = (record: DatabaseRecord, embedded?: DatabaseRecord[]): void =>
  void sizes.set(record, embedded ? getSize([record, ...embedded]) : JSON.stringify(record).length);

export function requireSmall(records: DatabaseRecord[]): void {
  if (getSize(records) > LARGEST_ANSWER) throw tooMuch();
}

/** How often the records of a statement stand in an answer. */
export interface Occurrence {
  /** At the most. */
  rows: number;
  /** Several records may lead to the same one, which then stands in the answer as often. */
  isRepeated: boolean;
}

/**
 * Has long texts end early where those of all rows, here called "record", come to too much: what one
 * member writes must not make a page fail for the others. Nothing where they cannot.
 */
export function shortenTexts(
  fieldIds: string[],
  { rows, isRepeated }: Occurrence,
): ((value: Sql) => Sql) | undefined {
  if (rows * fieldIds.length * LONGEST_TEXT <= LARGEST_LIST) return undefined;
  const lengths = fieldIds.map((id) => sql`coalesce(octet_length(record.${name(id)}), 0)`);
  const length = lengths.reduce((sum, one) => sql`${sum} + ${one}`);
  const total = isRepeated
    ? sql`max(${length}) over () * ${rows}::int8`
    : sql`sum(${length}) over ()`;
  const letters = Math.floor(LARGEST_TEXTS / rows / fieldIds.length);
  return (value) =>
    sql`case when ${total} > ${LARGEST_TEXTS}::int8 and length(${value}) > ${letters}::int
      then left(${value}, ${letters}::int) || '…' else ${value} end`;
}

/** What each row may have of a sum, when those that need less leave the rest to the others. */
function getShare(needs: number[], sum: number): number {
  let rest = sum;
  for (const [index, need] of needs.sort((a, b) => a - b).entries()) {
    const share = rest / (needs.length - index);
    if (need > share) return share;
    rest -= need;
  }
  return Infinity;
}

/**
 * Leaves the oldest related records out of those rows that hold more than their share, where all
 * together are too much. Gives the relations from which some are missing.
 */
export function shortenLists(records: DatabaseRecord[], fieldIds: string[]): string[] {
  if (getSize(records) <= LARGEST_LIST) return [];
  const share = getShare(
    records.map((record) => getSize([record])),
    LARGEST_LIST,
  );
  return fieldIds.filter((fieldId) => {
    let isShortened = false;
    for (const record of records) {
      const linked = record[`${fieldId}_value`] as DatabaseRecord[];
      let excess = getSize([record]) - share;
      const first = linked.findIndex((related) => {
        if (excess <= 0) return true;
        excess -= getSize([related]);
        return false;
      });
      if (first === 0 || linked.length === 0) continue;
      const kept = first < 0 ? [] : linked.slice(first);
      sizes.set(record, getSize([record]) - getSize(linked) + getSize(kept));
      record[`${fieldId}_value`] = kept;
      record[fieldId] = kept.map(({ id }) => id);
      isShortened = true;
    }
    return isShortened;
  });
}
