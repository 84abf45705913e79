import { dataTypes } from '../../platformConstants';

export type DateType = typeof dataTypes.DATE | typeof dataTypes.DATE_ONLY;

const pad = (part: number, length = 2) => String(part).padStart(length, '0');

const toDay = (date: Date) =>
  `${pad(date.getFullYear(), 4)}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`;

/** A stored date: a day such as "2026-08-01", or a moment. Nothing for what is neither. */
export function parseDate(value: unknown): Date | undefined {
  if (typeof value !== 'string' || !value) return undefined;
  // A day without a time is the same day wherever the user is.
  const date = new Date(value.length === 10 ? `${value}T00:00` : value);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/** How a picked date is stored. */
export const toStoredDate = (date: Date, type: DateType): string =>
  type === dataTypes.DATE_ONLY ? toDay(date) : date.toISOString();

/** The date as a browser's date field takes it: in local time, without a zone. */
export const toFieldDate = (date: Date, type: DateType): string =>
  type === dataTypes.DATE_ONLY
    ? toDay(date)
    : `${toDay(date)}T${pad(date.getHours())}:${pad(date.getMinutes())}`;
