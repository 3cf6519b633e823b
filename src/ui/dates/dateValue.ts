import { looksLikeCalendarDate, parseCalendarDate } from './calendarDate';

/** What the service and the stores hand over as a date: a date, milliseconds since the epoch or a text. */
export type DateValue = Date | number | string | null | undefined;

/**
 * Reads a date value, or gives null when it names no moment.
 * A calendar date is that local day: the platform would take it for midnight UTC, a day early in the Americas.
 */
export function readDateValue(value: DateValue): Date | null {
  if (value === null || value === undefined || value === '') return null;
  if (typeof value === 'string' && looksLikeCalendarDate(value)) return parseCalendarDate(value);

  const date = new Date(value);
  return Number.isNaN(date.getTime()) ? null : date;
}
