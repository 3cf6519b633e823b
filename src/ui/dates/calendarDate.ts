/**
 * Calendar dates: texts of the form "yyyy-MM-dd" that name one day, with no time and no zone.
 * They are read and written in the device's local time, so a birthday is the same day everywhere.
 */

const CALENDAR_DATE = /^([0-9]{4})-([0-9]{2})-([0-9]{2})$/;

/** Whether the text has the form of a calendar date; the day it names may still not exist. */
export function looksLikeCalendarDate(text: string): boolean {
  return CALENDAR_DATE.test(text);
}

/** Gives the local midnight that begins the named day, or null when the text names no real day. */
export function parseCalendarDate(text: string | null | undefined): Date | null {
  const parts = CALENDAR_DATE.exec(text ?? '');
  if (!parts) return null;

  const date = createLocalDay(Number(parts[1]), Number(parts[2]) - 1, Number(parts[3]));
  // The platform rolls 30 February over into March: only a day that reads back unchanged exists.
  return formatCalendarDate(date) === text ? date : null;
}

/** Writes the local day of the date as "yyyy-MM-dd". */
export function formatCalendarDate(date: Date): string {
  const year = String(date.getFullYear()).padStart(4, '0');
  const month = String(date.getMonth() + 1).padStart(2, '0');
  const day = String(date.getDate()).padStart(2, '0');
  return `${year}-${month}-${day}`;
}

/** Gives the UTC midnight of the date's local day, for example "2024-03-05T00:00:00.000Z". */
export function localDateToUtcDayISOString(date: Date): string {
  const utcDay = new Date(0);
  utcDay.setUTCFullYear(date.getFullYear(), date.getMonth(), date.getDate());
  return utcDay.toISOString();
}

/** Gives the local time of day of `base` on the day that `utcDay` has in UTC. */
export function utcDayToLocalDate(utcDay: Date, base: Date | number | string): Date {
  const result = new Date(base);
  result.setFullYear(utcDay.getUTCFullYear(), utcDay.getUTCMonth(), utcDay.getUTCDate());
  return result;
}

function createLocalDay(year: number, month: number, day: number): Date {
  // The date constructor would read the years 0 to 99 as 1900 to 1999.
  const date = new Date(2000, 0, 1);
  date.setFullYear(year, month, day);
  return date;
}
