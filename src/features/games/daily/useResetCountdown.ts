import { formatTimeLeft } from '@/ui/dates/relativeTime';
import { useTimedText } from '@/ui/dates/useTimedText';

/** The time until the next challenge in words, such as "5 hours"; empty when that time is unknown or has passed. */
export const useResetCountdown = (nextResetAt: string | undefined): string =>
  useTimedText(() => formatTimeLeft(nextResetAt));
