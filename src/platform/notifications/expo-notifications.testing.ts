/*
 * Keeps in memory what a phone would keep: the permission, the scheduled requests, the last tap
 * and the listeners. Tests arrange and read these through `tray`, while the code under test calls
 * the exported functions, which change the same state. That state belongs to the module, so it
 * carries over from one test to the next unless a test sets it back.
 */
import type { NoticePermission } from './types';

/* Stands in for expo-notifications in Jest, which can't import it. */

type Request = { identifier: string; content: { data: unknown }; trigger?: { date: Date; channelId: string } };
type Tap = { notification: { request: Request } };

const tapListeners = new Set<(tap: Tap) => void>();
const receiptListeners = new Set<(notification: Tap['notification']) => void>();
let lastId = 0;

/** The phone's side of notifications, for tests to arrange and to look at. */
export const tray = {
  permission: { status: 'denied', canAskAgain: false } as NoticePermission,
  /** How often the permission prompt was shown. It is always answered with yes. */
  prompts: 0,
  scheduled: [] as Request[],
  lastTap: null as Tap | null,

  tap(data: unknown) {
    const tap = { notification: { request: createRequest({ content: { data } }) } };
    // Stored before the listeners run, so one that asks for the last response already finds this
    // tap.
    tray.lastTap = tap;
    for (const listener of tapListeners) listener(tap);
  },
  // Unlike a tap this leaves nothing behind: only listeners added by now hear of it.
  receive(data: unknown) {
    for (const listener of receiptListeners) listener({ request: createRequest({ content: { data } }) });
  },
};

/**
 * Taps, receipts and schedules share one counter, so no two requests have the same identifier.
 */
const createRequest = (request: Omit<Request, 'identifier'>): Request => ({ ...request, identifier: `${++lastId}` });

const listenTo =
  <Listener>(listeners: Set<Listener>) =>
  (listener: Listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  };

export const AndroidImportance = { DEFAULT: 5, MAX: 7 };
export const SchedulableTriggerInputTypes = { DATE: 'date' };

export const setNotificationHandler = () => {};
export const setNotificationChannelAsync = async () => {};
export const getExpoPushTokenAsync = async ({ projectId }: { projectId: string }) => ({ data: `token:${projectId}` });
export const addNotificationReceivedListener = listenTo(receiptListeners);
export const addNotificationResponseReceivedListener = listenTo(tapListeners);
export const getLastNotificationResponse = () => tray.lastTap;
export const getPermissionsAsync = async () => tray.permission;
/**
 * A copy, so that a list already handed out doesn't grow with later schedules.
 */
export const getAllScheduledNotificationsAsync = async () => [...tray.scheduled];

export function clearLastNotificationResponse() {
  tray.lastTap = null;
}

export async function requestPermissionsAsync() {
  tray.prompts++;
  tray.permission = { status: 'granted', canAskAgain: true };
  return tray.permission;
}

export async function scheduleNotificationAsync(input: Omit<Request, 'identifier'>) {
  const request = createRequest(input);
  tray.scheduled.push(request);
  return request.identifier;
}

export async function cancelScheduledNotificationAsync(id: string) {
  // Puts a new array in place, so tests have to read `tray.scheduled` again afterwards. An unknown
  // id removes nothing.
  tray.scheduled = tray.scheduled.filter(({ identifier }) => identifier !== id);
}
