import { useEffect } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useDailyChallengeStatus } from '@/features/games/daily/queries';
import { useNotificationPreferences } from '../preferences/queries';
import { runDailyChallengeReminderLoop } from './reminderLoop';
import { cancelScheduledDailyChallengeReminders } from './scheduledReminder';

/**
 * Keeps one reminder of the daily challenge scheduled while this user wants it. As long as their preferences or the
 * day's status are unknown, the reminder of an earlier run stays.
 */
export function useDailyChallengeReminder(userId: string): void {
  const { t } = useAppTranslation();
  const { data: preferences } = useNotificationPreferences({ userId });
  const { data: status } = useDailyChallengeStatus({ userId });

  const isWanted =
    preferences?.userId === userId ? preferences.notificationsEnabled && preferences.dailyChallengeReminder : undefined;
  const title = t('dailyChallenge.reminder.title');
  const body = t('dailyChallenge.reminder.body');

  useEffect(() => {
    if (isWanted === false) cancelScheduledDailyChallengeReminders().catch(() => {});
    return isWanted && status ? runDailyChallengeReminderLoop({ status, title, body }) : undefined;
  }, [isWanted, status, title, body]);
}
