/*
 * Checks how the app's language and the device's region together choose the wording of dates,
 * relative times and countdowns. The app's language is really switched, while the device's locales
 * come from a mock, so each case can pair the two freely.
 */
import { setAppLanguage } from '@/core/i18n/i18n';
import { getPreferredLocales } from '@/platform/locales';
import { getDateLocaleForAppLanguage } from './dateLocale';
import { formatDate } from './formatDate';
import { formatRelativeTime, formatTimeLeft } from './relativeTime';
import { inTimeZone } from './timeZone.testing';

// Jest lifts this call above the imports, so `dateLocale` receives the mock as well.
jest.mock('@/platform/locales', () => ({ getPreferredLocales: jest.fn(() => []) }));

const setDeviceTags = (...tags: string[]) =>
  jest.mocked(getPreferredLocales).mockReturnValue(tags.map((languageTag) => ({ languageTag, languageCode: null })));

// Both settings outlive a test, so each one starts again from English on an American device.
beforeEach(async () => {
  setDeviceTags('en-US');
  await setAppLanguage('en');
});

// The region counts only when the languages match: English on a German device falls back to the
// American form, and German ignores the British region.
test.each([
  ['en', 'en-GB', '5 Mar 2024'],
  ['en', 'de-DE', 'Mar 5, 2024'],
  ['de', 'en-GB', '5. März 2024'],
  ['fr', 'fr-CA', '5 mars 2024'],
])('the app in %s on a device set to %s writes %s', async (language, deviceTag, expected) => {
  setDeviceTags(deviceTag);
  await setAppLanguage(language);
  expect(formatDate(new Date(2024, 2, 5), 'PP')).toBe(expected);
});

// The table has no entry for pt-PT, so the lookup falls back to plain pt. The unknown xx is
// treated as English and then takes the British region of the device.
test.each([
  ['pt', 'pt-PT', 'pt'],
  ['fr', 'fr-CA', 'fr-CA'],
  ['xx', 'en-GB', 'en-GB'],
  ['', 'de-DE', 'en-US'],
  ['it', '', 'it'],
])('language %j on a device set to %j takes the locale %s', (language, deviceTag, code) => {
  setDeviceTags(deviceTag);
  expect(getDateLocaleForAppLanguage(language).code).toBe(code);
});

// `formatDate` treats 0 as no value, although `readDateValue` would read it as the epoch.
test('no value gives no text, and a value that is no date comes back as it was', () => {
  expect([null, undefined, '', 0].map((value) => formatDate(value, 'PP'))).toEqual(['', '', '', '']);
  expect(formatDate('garbage', 'PP')).toBe('garbage');
  expect(formatDate('2024-02-30', 'PP')).toBe('2024-02-30');
});

test.each(['America/Los_Angeles', 'Pacific/Kiritimati'])('a birthday is not a day off in %s', (timeZone) => {
  expect(inTimeZone(timeZone, () => formatDate('2024-03-05', 'PP'))).toBe('Mar 5, 2024');
});

describe('relative times', () => {
  const now = new Date(2024, 2, 5, 12);

  test('are worded in the language of the app', async () => {
    expect(formatRelativeTime('2024-03-02T12:00:00', now)).toBe('3 days ago');
    await setAppLanguage('de');
    expect(formatRelativeTime('2024-03-02T12:00:00', now)).toBe('vor 3 Tagen');
  });

  // From noon, 17:59:59 is one second short of 6 hours. The day 2024-03-08 begins at local
  // midnight, 60 hours away, so 2.5 days become 2.
  test('a countdown is rounded down and ends without a text', () => {
    expect(formatTimeLeft('2024-03-05T17:59:59', now)).toBe('5 hours');
    expect(formatTimeLeft('2024-03-08', now)).toBe('2 days');
    expect(formatTimeLeft(now.getTime() + 59_000, now)).toBe('59 seconds');
    expect(formatTimeLeft(now, now)).toBe('');
  });

  test.each([undefined, null, '', 'soon', '2024-02-30', Number.NaN, new Date('soon')])('%p gives no text', (time) => {
    expect(formatRelativeTime(time, now)).toBe('');
    expect(formatTimeLeft(time, now)).toBe('');
  });
});
