import { formatDistance } from 'date-fns/formatDistance';
import { formatDistanceStrict } from 'date-fns/formatDistanceStrict';
import { getDateLocaleForAppLanguage } from './dateLocale';
import { type DateValue, readDateValue } from './dateValue';

/**
 * Words how far a time lies from now in the app's language: "3 days ago", "in about 2 hours".
 * A time that cannot be read gives the empty text.
 */
export function formatRelativeTime(time: DateValue, now: Date | number = Date.now()): string {
  const date = readDateValue(time);
  return date ? formatDistance(date, now, { addSuffix: true, locale: getDateLocaleForAppLanguage() }) : '';
}

/**
 * Words the time left until a moment in one whole unit, rounded down: "5 hours" for 5 hours and 59 minutes.
 * A moment that has passed or cannot be read gives the empty text, so a countdown simply ends.
 */
export function formatTimeLeft(until: DateValue, now: Date | number = Date.now()): string {
  const end = readDateValue(until);
  if (!end || end.getTime() <= Number(now)) return '';
  return formatDistanceStrict(end, now, { roundingMethod: 'floor', locale: getDateLocaleForAppLanguage() });
}
