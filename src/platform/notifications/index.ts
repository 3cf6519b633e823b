/*
 * Fits expo-notifications to the app's `Notifications` type. Whatever comes back from the library,
 * be it received, tapped or listed, goes through `toNotice`, which keeps only the id and the data,
 * and subscriptions become functions that end them. The handler for foreground notices is set as
 * soon as the module loads.
 */
import { isDevice } from 'expo-device';
import * as Expo from 'expo-notifications';
import { buildConfig } from '../build-config';
import type { Notice, Notifications } from './types';

// Runs on import, so an uncaught error here would stop the importing modules from loading too.
try {
  Expo.setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: true,
      shouldShowList: true,
      shouldPlaySound: false,
      shouldSetBadge: false,
    }),
  });
} catch {
  // What arrives in the foreground is then shown by the phone's own rule.
}

const toNotice = ({ identifier, content }: Expo.NotificationRequest): Notice => ({
  id: identifier,
  data: content.data,
});

export const notifications: Notifications = {
  canUsePushNotifications: isDevice,
  getPermission: () => Expo.getPermissionsAsync(),
  requestPermission: () => Expo.requestPermissionsAsync(),
  async setChannel({ id, importance, ...channel }) {
    // `importance` is split off because the library wants its own constant there; the rest of the
    // channel passes through as it is.
    const level = importance === 'max' ? Expo.AndroidImportance.MAX : Expo.AndroidImportance.DEFAULT;
    await Expo.setNotificationChannelAsync(id, { ...channel, importance: level });
  },
  async getPushToken() {
    const projectId = buildConfig.pushProjectId;
    // Without a usable project id the answer is null, and the library isn't asked at all.
    if (typeof projectId !== 'string' || !projectId) return null;
    return (await Expo.getExpoPushTokenAsync({ projectId })).data;
  },
  // Resolves to the identifier that `cancel` takes.
  schedule: (content, date, channelId) =>
    Expo.scheduleNotificationAsync({
      content,
      trigger: { type: Expo.SchedulableTriggerInputTypes.DATE, date, channelId },
    }),
  listScheduled: async () => (await Expo.getAllScheduledNotificationsAsync()).map(toNotice),
  cancel: (id) => Expo.cancelScheduledNotificationAsync(id),
  onReceived(listener) {
    const subscription = Expo.addNotificationReceivedListener(({ request }) => listener(toNotice(request)));
    return () => subscription.remove();
  },
  onTapped(listener) {
    const subscription = Expo.addNotificationResponseReceivedListener(({ notification }) =>
      listener(toNotice(notification.request)),
    );
    return () => subscription.remove();
  },
  getLastNotificationResponse() {
    const response = Expo.getLastNotificationResponse();
    return response ? toNotice(response.notification.request) : null;
  },
  clearLastNotificationResponse: () => Expo.clearLastNotificationResponse(),
};
