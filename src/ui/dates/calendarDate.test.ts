/*
 * Checks that a calendar date keeps its day on the way from text to local `Date`, back to text and
 * on to UTC midnight, in zones on both sides of UTC. Cases that depend on the zone build and
 * compare their dates inside the `inTimeZone` callback, because the former zone returns as soon as
 * it ends.
 */
import { formatCalendarDate, localDateToUtcDayISOString, parseCalendarDate, utcDayToLocalDate } from './calendarDate';
import { inTimeZone } from './timeZone.testing';

// On 4 November 2018 the clocks of São Paulo skipped midnight.
const TIME_ZONES = ['America/Los_Angeles', 'America/Sao_Paulo', 'UTC', 'Asia/Seoul', 'Pacific/Kiritimati'];

test.each([
  '',
  undefined,
  '2024-3-05',
  '2024-03-05T00:00',
  ' 2024-03-05',
  '2024-03-05\n',
  '2024-13-01',
  '2024-00-10',
  '2023-02-29',
  '2024-04-31',
  '٢٠٢٤-٠٣-٠٥',
  '２０２４-０３-０５',
])('%j names no day', (text) => {
  expect(parseCalendarDate(text)).toBeNull();
});

test.each(TIME_ZONES)('a day stays the same day in %s', (timeZone) => {
  inTimeZone(timeZone, () => {
    for (const text of ['1999-12-31', '2024-02-29', '2018-11-04', '0099-01-01']) {
      const date = parseCalendarDate(text)!;
      expect(formatCalendarDate(date)).toBe(text);
      expect(localDateToUtcDayISOString(date)).toBe(`${text}T00:00:00.000Z`);
    }
    // In Los Angeles 23:30 on 5 March is already 07:30 on 6 March in UTC, so the day must come
    // from the local fields.
    expect(localDateToUtcDayISOString(new Date(2024, 2, 5, 23, 30))).toBe('2024-03-05T00:00:00.000Z');
  });
});

test.each(TIME_ZONES)('a UTC day takes over the local time of day in %s', (timeZone) => {
  inTimeZone(timeZone, () => {
    const base = new Date(2023, 0, 31, 14, 30);
    expect(utcDayToLocalDate(new Date('2024-03-05T00:00:00.000Z'), base)).toEqual(new Date(2024, 2, 5, 14, 30));
    // `setFullYear` changes a date in place, so this holds only while the function works on a
    // copy.
    expect(base).toEqual(new Date(2023, 0, 31, 14, 30));
  });
});
