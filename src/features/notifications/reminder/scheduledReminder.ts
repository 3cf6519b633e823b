import { i18n } from '@/core/i18n/i18n';
import { observedStorage } from '@/core/storage/observedStorage';
import type { DailyChallengeStatus } from '@/domain/records/games';
import type { PushNotificationData } from '@/domain/records/notifications';
import { notifications } from '@/platform/notifications';
import { parsePushNotificationData } from '../push/parsePushNotificationData';
import { getNextDailyChallengeReminderDate } from './reminderDate';

const DAILY_CHALLENGE_REMINDER_STORAGE_KEY = 'dailyChallengeReminderNotificationId';
const CHANNEL_ID = 'daily-challenge-reminders';
const DATA: PushNotificationData = { type: 'daily_challenge_reminder', target: 'DailyChallenge' };

/** Its name stands in the phone's settings. */
const ensureDailyChallengeReminderChannel = () =>
  notifications.setChannel({
    id: CHANNEL_ID,
    name: i18n.t('notifications.settings.dailyChallengeReminder'),
    importance: 'default',
  });

let lastChange: Promise<unknown> = Promise.resolve();

/** Each change waits for the device several times. Side by side, two could leave two reminders, or none. */
function inTurn(change: () => Promise<void>): Promise<void> {
  const done = lastChange.then(change);
  lastChange = done.catch(() => {});
  return done;
}

/** Also finds them by their data, in case an id could not be stored. */
async function cancelReminders(): Promise<void> {
  const scheduled = await notifications.listScheduled();
  const ids = new Set(
    scheduled.filter(({ data }) => parsePushNotificationData(data).type === DATA.type).map(({ id }) => id),
  );
  const storedId = observedStorage.getItem(DAILY_CHALLENGE_REMINDER_STORAGE_KEY);
  if (storedId) ids.add(storedId);
  await Promise.all([...ids].map((id) => notifications.cancel(id)));
  observedStorage.removeItem(DAILY_CHALLENGE_REMINDER_STORAGE_KEY);
}

export const cancelScheduledDailyChallengeReminders = () => inTurn(cancelReminders);

/** For the end of a session: cancels all that the app has scheduled on the device. */
export const cancelScheduledLocalNotifications = () => cancelScheduledDailyChallengeReminders();

export type Reminder = {
  status: Pick<DailyChallengeStatus, 'nextResetAt' | 'playState'>;
  title: string;
  body: string;
};

/** Replaces the scheduled reminder. Once `isActive` is false, it leaves none of its own behind. */
export const scheduleDailyChallengeReminder = ({ status, title, body }: Reminder, isActive: () => boolean) =>
  inTurn(async () => {
    const date = getNextDailyChallengeReminderDate({ ...status, now: new Date() });
    if (!date || !isActive()) return;
    await cancelReminders();
    await ensureDailyChallengeReminderChannel();
    if (!isActive()) return;
    const id = await notifications.schedule({ title, body, data: DATA }, date, CHANNEL_ID);
    if (isActive()) observedStorage.setItem(DAILY_CHALLENGE_REMINDER_STORAGE_KEY, id);
    else await notifications.cancel(id);
  });
