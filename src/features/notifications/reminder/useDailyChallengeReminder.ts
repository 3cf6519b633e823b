import { useEffect } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { UserNotificationPreferences } from '@/domain/records/notifications';
import { useDailyChallengeStatus } from '@/features/games/daily/queries';
import { useNotificationPreferences } from '../preferences/queries';
import { runDailyChallengeReminderLoop } from './reminderLoop';
import { cancelScheduledDailyChallengeReminders, type Reminder } from './scheduledReminder';

type Knowledge = { userId: string; preferences?: UserNotificationPreferences; status?: Reminder['status'] };

/** As long as the user's preferences or the day's status are unknown, the reminder of an earlier run stays. */
function getDailyChallengeReminderSyncAction({ userId, preferences, status }: Knowledge) {
  if (preferences?.userId !== userId) return 'wait';
  if (!preferences.notificationsEnabled || !preferences.dailyChallengeReminder) return 'cancel';
  return status ? 'schedule' : 'wait';
}

/** Keeps one reminder of the daily challenge scheduled while this user wants it. */
export function useDailyChallengeReminder(userId: string): void {
  const { t } = useAppTranslation();
  const { data: preferences } = useNotificationPreferences({ userId });
  const { data: status } = useDailyChallengeStatus();

  const action = getDailyChallengeReminderSyncAction({ userId, preferences, status });
  const title = t('dailyChallenge.reminder.title');
  const body = t('dailyChallenge.reminder.body');

  useEffect(() => {
    if (action === 'cancel') cancelScheduledDailyChallengeReminders().catch(() => {});
    return action === 'schedule' && status ? runDailyChallengeReminderLoop({ status, title, body }) : undefined;
  }, [action, status, title, body]);
}
