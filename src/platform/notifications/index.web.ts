import type { Socket } from 'socket.io-client';
import { buildConfig } from '../build-config';
import { keyValueStore } from '../key-value-store';
import type { Notice, NoticeContent, NoticePermission, Notifications } from './types';

/* The browser's own notifications, for as long as the page is open. The local service plays the push service. */

const TOKEN_KEY = 'push-token';

type Listeners = Set<(notice: Notice) => void>;
const received: Listeners = new Set();
const tapped: Listeners = new Set();
const scheduled = new Map<string, { notice: Notice; timer: number }>();
let pushSocket: Socket | undefined;

const listenTo = (listeners: Listeners) => (listener: (notice: Notice) => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Every tab presents for itself; of notices with the same tag the browser shows one. */
function present(notice: Notice & NoticeContent, tag: string): void {
  if (!document.hidden) for (const listener of received) listener(notice);
  const shown = new Notification(notice.title, { body: notice.body, tag, silent: true });
  shown.addEventListener('click', () => {
    window.focus();
    shown.close();
    for (const listener of tapped) listener(notice);
  });
}

/** Not `Notification.permission`: a browser without windows always refuses there, whatever was granted. */
async function getPermission(): Promise<NoticePermission> {
  const { state } = await navigator.permissions.query({ name: 'notifications' });
  return state === 'prompt' ? { status: 'undetermined', canAskAgain: true } : { status: state, canAskAgain: false };
}

/**
 * Gives this browser's token once pushes for it arrive. The service knows a socket by the session that opened it, so
 * each call replaces the last one. After a lost connection it comes back by itself.
 */
async function listenForPushes(): Promise<string> {
  const token = keyValueStore.getItem(TOKEN_KEY) ?? `browser-${crypto.randomUUID()}`;
  keyValueStore.setItem(TOKEN_KEY, token);
  const { io } = await import('socket.io-client');
  const { origin } = new URL(String(buildConfig.apiUrl));
  pushSocket?.close();
  const socket = io(origin, { path: '/push', transports: ['websocket'], auth: { token }, forceNew: true });
  pushSocket = socket;
  socket.on('push', (push: Notice & NoticeContent) => present(push, push.id));
  await new Promise<void>((resolve, reject) => {
    socket.once('connect', resolve);
    // Only a refusal ends the attempts.
    socket.on('connect_error', (error) => socket.active || reject(error));
  });
  return token;
}

export const notifications: Notifications = {
  canUsePushNotifications: true,
  getPermission,
  requestPermission: () => Notification.requestPermission().then(getPermission),
  async setChannel() {},
  getPushToken: listenForPushes,
  async schedule(content, at, channelId) {
    const notice = { ...content, id: crypto.randomUUID() };
    const timer = window.setTimeout(() => {
      scheduled.delete(notice.id);
      present(notice, `${channelId}:${at.toISOString()}`);
    }, at.getTime() - Date.now());
    scheduled.set(notice.id, { notice, timer });
    return notice.id;
  },
  listScheduled: async () => [...scheduled.values()].map(({ notice }) => notice),
  async cancel(id) {
    window.clearTimeout(scheduled.get(id)?.timer);
    scheduled.delete(id);
  },
  onReceived: listenTo(received),
  onTapped: listenTo(tapped),
  // A closed page shows nothing, so no tap ever launches it.
  getLastNotificationResponse: () => null,
  clearLastNotificationResponse() {},
};
