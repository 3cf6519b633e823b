/*
 * Runs the reminder loop and the scheduling beneath it against a test tray, with fake timers. The
 * tests steer the permission, the clock and the return to the foreground, then read the tray to
 * see which reminders are left.
 */
import { AppState } from 'react-native';
import { observedStorage } from '@/core/storage/observedStorage';
import { notifications } from '@/platform/notifications';
import { tray } from '@/platform/notifications/expo-notifications.testing';
import { runDailyChallengeReminderLoop } from './reminderLoop';
import { cancelScheduledLocalNotifications } from './scheduledReminder';

const start = (title = 'Ready', nextResetAt = '2024-03-05T00:00Z') =>
  runDailyChallengeReminderLoop({ title, body: '', status: { playState: 'started', nextResetAt } });
/**
 * Even zero milliseconds let the pending promise callbacks run.
 */
const wait = (milliseconds = 0) => jest.advanceTimersByTimeAsync(milliseconds);
const setPermission = (status: typeof tray.permission.status) => (tray.permission = { status, canAskAgain: true });
let returnToApp: () => void;

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-03-04T08:00Z') });
  // Keeps the listener so that a test can play a return to the app. A later registration replaces
  // the kept one.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    returnToApp = () => listener('active');
    return { remove() {} };
  });
  tray.scheduled = [];
  setPermission('granted');
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('an unanswered permission is waited for, never asked for', async () => {
  setPermission('undetermined');
  start();
  // Long enough for several polls of the permission, one a second.
  await wait(3000);
  expect([tray.scheduled.length, tray.prompts]).toEqual([0, 0]);
  setPermission('granted');
  await wait(1000);
  expect(tray.scheduled).toMatchObject([{ trigger: { type: 'date', channelId: 'daily-challenge-reminders' } }]);
});

test('a refusal cancels the reminder, and a later yes brings it back on the return to the app', async () => {
  start();
  await wait();
  setPermission('denied');
  start();
  await wait();
  expect(tray.scheduled).toEqual([]);
  setPermission('granted');
  returnToApp();
  // Two returns start two syncs at once. The changes run in turn and each cancels the reminder
  // before it, so one remains.
  returnToApp();
  await wait();
  expect(tray.scheduled).toHaveLength(1);
});

test('a reminder that has come is followed by the next one on the return to the app', async () => {
  start();
  await wait();
  // The emptied tray stands for a reminder that has been delivered.
  tray.scheduled = [];
  jest.setSystemTime(new Date('2024-03-04T12:00Z'));
  returnToApp();
  await wait();
  expect(tray.scheduled).toHaveLength(1);
});

test('a run that is replaced while the device is slow leaves the newer reminder alone', async () => {
  const schedule = notifications.schedule.bind(notifications);
  // Holds back the first call alone, by 500 ms. The run is stopped at 100 ms, so its reminder is
  // scheduled after `isActive` has turned false and it must cancel that one itself. The 'Bereit'
  // run waits its turn until then.
  jest.spyOn(notifications, 'schedule').mockImplementationOnce(async (...reminder) => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    return schedule(...reminder);
  });
  const stop = start('Ready');
  await wait(100);
  stop();
  start('Bereit');
  await wait(1000);
  expect(tray.scheduled).toMatchObject([{ content: { title: 'Bereit' } }]);
});

test('an unreadable reset leaves the reminder; the end of the session finds it even without its id', async () => {
  start('Ready');
  await wait();
  // 'soon' is no readable date, so the change ends before anything is cancelled.
  start('Bereit', 'soon');
  await wait();
  expect(tray.scheduled).toMatchObject([{ content: { title: 'Ready' } }]);
  // Drops the stored id, which leaves the type in the reminder's data as the way to find it.
  observedStorage.clear();
  await cancelScheduledLocalNotifications();
  expect(tray.scheduled).toEqual([]);
});
