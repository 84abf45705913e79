import { isBlurhashValid } from 'blurhash';
import type { FieldType } from '../../lib/types';
import { isFileName } from '../isFileName';
import { getId, parseInstant, parseNumber } from './conditions';
import { isRelation, type Schema } from './schema';

/** What a request writes into a record, checked and in the form in which it is stored. */
export interface Values {
  /** By field id; null empties a field. */
  columns: Record<string, unknown>;
  /** The related records by relation field. */
  lists: Record<string, number[]>;
}

type Members = Partial<Record<string, unknown>>;

/** Other people's phones draw a preview from this: it is kept only where it is sound. */
function parseMetadata(value: unknown): Members | undefined {
  const { width, height, blurHash } = (value ?? {}) as Members;
  const isSound =
    [width, height].every((side) => typeof side === 'number' && side > 0) &&
    typeof blurHash === 'string' &&
    isBlurhashValid(blurHash).result;
  return isSound ? { width, height, blurHash } : undefined;
}

/** An uploaded file, given whole or by its name in the storage. */
function parseFile(value: unknown): string | undefined {
  const file = (typeof value === 'string' ? { url: value } : value) as Members;
  const { url, filename, size, metadata } = file;
  if (typeof url !== 'string' || !isFileName(url)) return undefined;
  return JSON.stringify({
    url,
    filename: typeof filename === 'string' ? filename.slice(0, 255) : url,
    size: parseNumber(size),
    metadata: parseMetadata(metadata),
  });
}

function parseLocation(value: unknown): string | undefined {
  const { coordinates } = value as { coordinates?: { latitude?: unknown; longitude?: unknown } };
  const isPoint = [coordinates?.latitude, coordinates?.longitude].every(Number.isFinite);
  return isPoint ? JSON.stringify(value) : undefined;
}

export const LONGEST_TEXT = 20_000;

const parseText = (value: unknown): string | undefined =>
  typeof value === 'object' || String(value).length > LONGEST_TEXT
    ? undefined
    : String(value).replaceAll('\0', '');

const parseDay = (value: unknown): string | undefined => parseInstant(value)?.slice(0, 10);

const booleans = new Map<unknown, boolean>([
  [true, true],
  ['true', true],
  [false, false],
  ['false', false],
]);

/** How a value is read; nothing for one that does not fit. */
const parsers: Record<Extract<FieldType, string>, (value: unknown) => unknown> = {
  text: parseText,
  password: parseText,
  number: parseNumber,
  boolean: (value) => booleans.get(value),
  date: parseInstant,
  dateOnly: parseDay,
  image: parseFile,
  file: parseFile,
  location: parseLocation,
};

const complaints: Partial<Record<Extract<FieldType, string>, string>> = {
  text: 'Please enter a shorter text.',
  number: 'Please enter a number.',
  date: 'Please enter a date.',
  dateOnly: 'Please enter a date.',
  image: 'Please choose a picture.',
  file: 'Please choose a file.',
};

const getComplaint = (type: FieldType): string =>
  (!isRelation(type) && complaints[type]) || 'Please check this field.';

/** A record's id; nothing for anything else. */
export function parseId(value: unknown): number | undefined {
  const id = parseNumber(getId(value));
  return Number.isInteger(id) && id && id > 0 && id < 2 ** 31 ? id : undefined;
}

const SET_BY_SERVICE = new Set(['id', 'created_at', 'updated_at']);

/** Reads the body of a write; what is wrong with it is told by field id. */
export function parseValues(
  { tables }: Schema,
  tableId: string,
  body: Record<string, unknown>,
): { values: Values; errors: Record<string, string> } {
  const values: Values = { columns: {}, lists: {} };
  const errors: Record<string, string> = {};
  for (const [fieldId, value] of Object.entries(body)) {
    if (SET_BY_SERVICE.has(fieldId)) continue;
    const type = tables.get(tableId)?.get(fieldId);
    const isNothing = value === null || value === undefined || value === '';
    if (!type) {
      errors[fieldId] = `There is no field ${fieldId}.`;
    } else if (isRelation(type) && type.type !== 'belongsTo') {
      const ids = (isNothing ? [] : [value].flat()).map(parseId);
      if (ids.includes(undefined)) errors[fieldId] = 'Please choose again.';
      values.lists[fieldId] = ids.flatMap((id) => id ?? []);
    } else if (isNothing) {
      values.columns[fieldId] = null;
    } else {
      const parsed = isRelation(type) ? parseId(value) : parsers[type](value);
      if (parsed === undefined) errors[fieldId] = getComplaint(type);
      values.columns[fieldId] = parsed;
    }
  }
  return { values, errors };
}
