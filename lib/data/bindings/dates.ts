import type { DateTimeSource } from '../../types';
import type { EvaluationContext } from '../context';

const DAY = 86_400_000;

const DATE_ONLY = /^\d{4}-\d{2}-\d{2}$/;

/** Whether a text is a calendar date without time. */
export const isDateFormatYYYYMMDD = (value: unknown): value is string =>
  typeof value === 'string' && DATE_ONLY.test(value);

/** The calendar date of an instant where the device is, as "YYYY-MM-DD". */
export function getDateString(date: Date): string {
  const parts = [date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0'));
  return [date.getFullYear(), ...parts].join('-');
}

/** A date text as the instant to show: a calendar date starts where the device is. */
export const parseDate = (text: string): Date =>
  new Date(isDateFormatYYYYMMDD(text) ? `${text}T00:00:00` : text);

/**
 * The current date and time, as many days on as the source tells. What is shown or filtered by goes by
 * whole minutes, so that it stays the same for a while.
 */
export function getDateSourceValue(
  { dataType, options = {} }: DateTimeSource,
  { isAction }: Pick<EvaluationContext, 'isAction'>,
): string {
  const date = new Date();
  if (!isAction) date.setSeconds(0, 0);
  date.setDate(date.getDate() + (options.offset ?? 0));
  if (options.startOfDay) date.setHours(0, 0, 0, 0);
  return dataType === 'dateOnly' ? getDateString(date) : date.toISOString();
}

/**
 * A date in days since 1970, with the time of day as a fraction. As a calendar date it counts from its
 * start.
 */
export function toDays(value: unknown, isDateOnly: boolean): number {
  const text = String(value);
  const date = isDateOnly && !isDateFormatYYYYMMDD(text) ? getDateString(new Date(text)) : text;
  return Date.parse(date) / DAY;
}

/** The date text of a number of days since 1970; null for none. */
export function fromDays(days: number, isDateOnly: boolean): string | null {
  const date = new Date(days * DAY);
  if (days === 0 || Number.isNaN(date.getTime())) return null;
  return isDateOnly ? date.toISOString().slice(0, 10) : date.toISOString();
}
