import { parseDate } from '../../data/bindings/dates';
import { dataTypes } from '../../platformConstants';

export type DateType = typeof dataTypes.DATE | typeof dataTypes.DATE_ONLY;

/** A stored date, or one from a browser's date field; nothing for what is no date. */
export function readDate(value: unknown): Date | undefined {
  const date = typeof value === 'string' && value ? parseDate(value) : undefined;
  return date && !Number.isNaN(date.getTime()) ? date : undefined;
}

/** The date as a browser's date field takes it: in local time, without a zone. */
export function toFieldDate(date: Date, type: DateType): string {
  const local = new Date(date.getTime() - date.getTimezoneOffset() * 60_000);
  return local.toISOString().slice(0, type === dataTypes.DATE_ONLY ? 10 : 16);
}

/** How a picked date is stored: as a day, which is the same everywhere, or as a moment. */
export const toStoredDate = (date: Date, type: DateType): string =>
  type === dataTypes.DATE_ONLY ? toFieldDate(date, type) : date.toISOString();
