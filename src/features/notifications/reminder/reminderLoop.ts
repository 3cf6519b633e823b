import { onForeground } from '@/core/network/onForeground';
import { notifications } from '@/platform/notifications';
import { getNotificationPermissionState } from '../permission';
import {
  cancelScheduledDailyChallengeReminders,
  type Reminder,
  scheduleDailyChallengeReminder,
} from './scheduledReminder';

const PERMISSION_POLL_MS = 1000;

/**
 * Schedules the reminder as soon as the device allows it, without ever asking: an unanswered permission is read again
 * every second, a refused one at each return to the foreground. Each return also schedules the next reminder, since the
 * last one may have come meanwhile. Gives the function that stops it.
 */
export function runDailyChallengeReminderLoop(reminder: Reminder): () => void {
  let isActive = true;
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function syncDailyChallengeReminder() {
    const permission = getNotificationPermissionState(await notifications.getPermission());
    if (!isActive) return;
    clearTimeout(timer);
    if (permission === 'undetermined') timer = setTimeout(run, PERMISSION_POLL_MS);
    else if (permission === 'blocked') await cancelScheduledDailyChallengeReminders();
    else await scheduleDailyChallengeReminder(reminder, () => isActive);
  }

  // A missed reminder is nothing to trouble anybody with; the next return tries again.
  const run = () => void syncDailyChallengeReminder().catch(() => {});

  run();
  const stopListening = onForeground(run);
  return () => {
    isActive = false;
    clearTimeout(timer);
    stopListening();
  };
}
