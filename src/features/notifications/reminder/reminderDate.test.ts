/*
 * Checks the chosen reminder dates with Berlin as the device's time zone, where ten o'clock is
 * +01:00 in winter and +02:00 in summer.
 */
import { inTimeZone } from '@/ui/dates/timeZone.testing';
import { getNextDailyChallengeReminderDate } from './reminderDate';

// Each row gives now, the reset, the play state and the expected date. In 'reset at ten', today's
// reminder is not before the reset, and ten o'clock is not after itself, so the date moves to the
// next day.
test.each([
  ['open in the morning', '03-04T08:00+01:00', '03-05T00:00+01:00', 'started', '03-04T10:00+01:00'],
  ['open at ten sharp', '03-04T10:00+01:00', '03-05T00:00+01:00', 'not_started', '03-05T10:00+01:00'],
  ['completed in the morning', '03-04T08:00+01:00', '03-05T00:00+01:00', 'completed', '03-05T10:00+01:00'],
  ['reset before ten', '03-04T08:30+01:00', '03-04T09:00+01:00', 'not_started', '03-04T10:00+01:00'],
  ['reset at ten', '03-04T08:00+01:00', '03-04T10:00+01:00', 'not_started', '03-05T10:00+01:00'],
  ['reset long past', '03-04T11:00+01:00', '03-01T00:00+01:00', 'completed', '03-05T10:00+01:00'],
  ['summer time begins', '03-30T11:00+01:00', '03-31T01:00+01:00', 'not_started', '03-31T10:00+02:00'],
] as const)('%s', (_case, now, reset, playState, expected) => {
  const date = inTimeZone('Europe/Berlin', () =>
    getNextDailyChallengeReminderDate({ now: new Date(`2024-${now}`), nextResetAt: `2024-${reset}`, playState }),
  );
  expect(date).toEqual(new Date(`2024-${expected}`));
});
