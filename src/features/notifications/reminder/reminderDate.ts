import type { DailyChallengeStatus } from '@/domain/records/games';

/** In the device's time zone. */
const DAILY_CHALLENGE_REMINDER_HOUR = 10;

function getFirstReminderAfter(instant: Date): Date {
  const onDay = (daysLater: number) =>
    new Date(instant.getFullYear(), instant.getMonth(), instant.getDate() + daysLater, DAILY_CHALLENGE_REMINDER_HOUR);
  return onDay(0) > instant ? onDay(0) : onDay(1);
}

/**
 * An open challenge is announced at the next ten o'clock, if it is still on by then; otherwise the next challenge is.
 * Null when the time of the reset can't be read.
 */
export function getNextDailyChallengeReminderDate({
  now,
  nextResetAt,
  playState,
}: Pick<DailyChallengeStatus, 'nextResetAt' | 'playState'> & { now: Date }): Date | null {
  const reset = new Date(nextResetAt);
  if (Number.isNaN(reset.getTime())) return null;
  const next = getFirstReminderAfter(now);
  if (playState !== 'completed' && next < reset) return next;
  return getFirstReminderAfter(reset > now ? reset : now);
}
