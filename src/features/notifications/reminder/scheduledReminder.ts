import { observedStorage } from '@/core/storage/observedStorage';
import type { DailyChallengeStatus } from '@/domain/records/games';
import type { PushNotificationData } from '@/domain/records/notifications';
import { notifications } from '@/platform/notifications';
import type { Channel } from '@/platform/notifications/types';
import { parsePushNotificationData } from '../push/parsePushNotificationData';
import { getNextDailyChallengeReminderDate } from './reminderDate';

const DAILY_CHALLENGE_REMINDER_STORAGE_KEY = 'dailyChallengeReminderNotificationId';
const CHANNEL: Channel = { id: 'daily-challenge-reminders', name: 'Daily Challenge reminders', importance: 'default' };
const DATA: PushNotificationData = { type: 'daily_challenge_reminder', target: 'DailyChallenge' };

const ensureDailyChallengeReminderChannel = () => notifications.setChannel(CHANNEL);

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
    const id = await notifications.schedule({ title, body, data: DATA }, date, CHANNEL.id);
    if (isActive()) observedStorage.setItem(DAILY_CHALLENGE_REMINDER_STORAGE_KEY, id);
    else await notifications.cancel(id);
  });
