import { useEffect, useState } from 'react';
import { formatTimeLeft } from '@/ui/dates/relativeTime';

const DAILY_CHALLENGE_COUNTDOWN_REFRESH_MS = 60_000;

/** The time until the next challenge in words, such as "5 hours"; null when that time is unknown or has passed. */
export function useResetCountdown(nextResetAt: string | undefined): string | null {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!nextResetAt) return;
    const clock = setInterval(() => setNow(Date.now()), DAILY_CHALLENGE_COUNTDOWN_REFRESH_MS);
    return () => clearInterval(clock);
  }, [nextResetAt]);
  return formatTimeLeft(nextResetAt, now) || null;
}
