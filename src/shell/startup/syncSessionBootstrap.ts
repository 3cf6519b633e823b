import { captureMobileException } from '@/core/errors/capture';
import { useAuthStore } from '@/core/session/authStore';
import type { AuthSession } from '@/core/session/types';
import { trackCompletedSocialAuthAttempt } from '@/features/auth/providers/pendingSocialAttempt';
import { cancelScheduledLocalNotifications } from '@/features/notifications/reminder/scheduledReminder';
import { useThemeStore } from '@/ui/theme/themeStore';

/** Brings the device in step with the service's word on who is signed in. Every sign-in and sign-out ends here. */
export function syncSessionBootstrap(session: AuthSession | null) {
  const { setSession, removeSession } = useAuthStore.getState();
  if (session) {
    trackCompletedSocialAuthAttempt();
    setSession(session.session, session.user);
  } else {
    removeSession();
    useThemeStore.getState().resetToDefaults();
    cancelScheduledLocalNotifications().catch((error: unknown) =>
      captureMobileException(error, { operation: 'notifications.logout' }),
    );
  }
}
