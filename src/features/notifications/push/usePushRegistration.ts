import { useEffect, useRef } from 'react';
import { apiClient } from '@/core/api/client';
import { i18n } from '@/core/i18n/i18n';
import { onForeground } from '@/core/network/onForeground';
import { useAuthStore } from '@/core/session/authStore';
import { useFirstStepsQuiet } from '@/features/engagement/useFirstStepsQuiet';
import { notifications } from '@/platform/notifications';
import type { Channel } from '@/platform/notifications/types';
import { allowsNotifications } from '../permission';

const PUSH_CHANNEL: Omit<Channel, 'name'> = {
  id: 'default',
  importance: 'max',
  vibrationPattern: [0, 250, 250, 250],
  lightColor: '#FF231F7C',
};

/** Gives the device's push token, or null when it may have none. The only place that shows the permission prompt. */
async function registerForPushNotificationsAsync(isWanted: () => boolean, mayPrompt: boolean): Promise<string | null> {
  // First: Android shows no prompt for an app without a channel.
  await notifications.setChannel({ ...PUSH_CHANNEL, name: i18n.t('settings.notifications') });
  if (!isWanted()) return null;
  let permission = await notifications.getPermission();
  if (!isWanted()) return null;
  if (!allowsNotifications(permission) && permission.canAskAgain && mayPrompt) {
    permission = await notifications.requestPermission();
  }
  return allowsNotifications(permission) && isWanted() ? notifications.getPushToken() : null;
}

/**
 * Sends the device's token once for each session and start of the app: the service forgets a device with its session.
 * What fails is tried again, without a prompt, at the next return to the foreground.
 */
export function usePushRegistration(): void {
  const sessionId = useAuthStore((state) => state.session?.id);
  const isQuiet = useFirstStepsQuiet();
  /** The session for which the token has been sent, or is being sent. */
  const registeredSessionId = useRef<string>(undefined);

  useEffect(() => {
    if (isQuiet || !sessionId || !notifications.canUsePushNotifications) return;
    let isActive = true;
    let isInFlight = false;

    const register = async (mayPrompt: boolean) => {
      if (isInFlight || registeredSessionId.current === sessionId) return;
      isInFlight = true;
      try {
        const token = await registerForPushNotificationsAsync(() => isActive, mayPrompt);
        if (!token || !isActive) return;
        registeredSessionId.current = sessionId;
        await apiClient.post('users/devices', { token, platform: 'android' });
      } catch {
        if (registeredSessionId.current === sessionId) registeredSessionId.current = undefined;
      } finally {
        isInFlight = false;
      }
    };

    void register(true);
    const stopListening = onForeground(() => void register(false));
    return () => {
      isActive = false;
      stopListening();
    };
  }, [isQuiet, sessionId]);
}
