import { parseDate } from '../../data/bindings/dates';
import { dataTypes } from '../../platformConstants';

export type DateType = typeof dataTypes.DATE | typeof dataTypes.DATE_ONLY;

/** A stored date, or one from a browser's date field; nothing for what is no date. */
export function readDate(value: unknown): Date | undefined {
  const date = typeof value === 'string' && value ? parseDate(value) : undefined;
  return date && !Number.isNaN(date.getTime()) ? date : undefined;
}

const pad = (part: number, length = 2) => String(part).padStart(length, '0');

/** The date as a browser's date field takes it: in local time, without a zone. */
export function toFieldDate(date: Date, type: DateType): string {
  // While a year is being typed it is a very early one, with zeros in front.
  const day = [pad(date.getFullYear(), 4), pad(date.getMonth() + 1), pad(date.getDate())].join('-');
  return type === dataTypes.DATE_ONLY
    ? day
    : `${day}T${pad(date.getHours())}:${pad(date.getMinutes())}`;
}

/** How a picked date is stored: as a day, which is the same everywhere, or as a moment. */
export const toStoredDate = (date: Date, type: DateType): string =>
  type === dataTypes.DATE_ONLY ? toFieldDate(date, type) : date.toISOString();
