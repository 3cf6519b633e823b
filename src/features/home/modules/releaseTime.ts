import { differenceInCalendarDays } from 'date-fns/differenceInCalendarDays';
import type { TFunction } from 'i18next';
import { readDateValue } from '@/ui/dates/dateValue';
import { formatDate } from '@/ui/dates/formatDate';
import { formatTimeLeft } from '@/ui/dates/relativeTime';

/** When an album comes out, seen from the device's own day: "Today", "Tomorrow", "In 3 days". */
export function getReleaseTime(releaseDate: string, t: TFunction, now = new Date()): string {
  const release = readDateValue(releaseDate);
  const daysAhead = release ? differenceInCalendarDays(release, now) : Number.NaN;
  if (daysAhead === 0) return t('today');
  if (daysAhead === 1) return t('tomorrow');
  // East of the service, its "today" may be over already.
  return daysAhead > 1 ? t('inTime', { time: formatTimeLeft(release, now) }) : formatDate(releaseDate, 'PP');
}
