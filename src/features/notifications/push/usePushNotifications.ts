import { useQueryClient } from '@tanstack/react-query';
import { router, usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { openExternalUrl } from '@/core/navigation/openExternalUrl';
import { routes } from '@/core/navigation/routes';
import { queryKeysV3 } from '@/core/query/keys';
import { trackTradingEvent } from '@/features/trading/trackTradingEvent';
import { cancelAlerts } from '@/platform/alert';
import { notifications } from '@/platform/notifications';
import type { Notice } from '@/platform/notifications/types';
import { closeSheets } from '@/ui/sheet/useCloseWithScreen';
import { useToast } from '@/ui/toast/useToast';
import { parsePushNotificationData } from './parsePushNotificationData';
import { createPushNotificationResponseHandler } from './responseHandler';
import { usePushRegistration } from './usePushRegistration';

/** The tabs among the pages that a notification may open. */
const tabs = new Set([routes.library(), routes.trading()]);

/**
 * Registers the device, celebrates badges that arrive in the foreground, and opens what is tapped. It opens the
 * notification that launched the app as it mounts, so the signed-in pages must stand by then.
 */
export function usePushNotifications(userId: string): void {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const queryClient = useQueryClient();
  const navigate = useNavigateIntent();
  const openPath = usePathname();
  usePushRegistration();

  const renewOpenPage = () => {
    closeSheets();
    cancelAlerts();
    void queryClient.refetchQueries({ type: 'active' }, { cancelRefetch: false });
  };

  const openPage = useEffectEvent((path: string) => {
    const isTab = tabs.has(path);
    // Every page that is opened from now on reads its records anew. The tabs stand already, and do so at once.
    void queryClient.invalidateQueries({ refetchType: isTab ? 'active' : 'none' });
    // A push would lay a second set of tabs over the first.
    if (isTab && router.canDismiss()) router.dismissTo(path);
    // The parameters that a room was opened with make it no other page.
    else if (path === openPath && path.startsWith(`${routes.chat()}/`)) renewOpenPage();
    else navigate(path, { preserveBackStack: true, source: 'notification', onAlreadyOpen: renewOpenPage });
  });

  const celebrateBadge = useEffectEvent((notice: Notice) => {
    const { type, target, badgeName, badgeCode } = parsePushNotificationData(notice.data);
    if (type !== 'badge_unlocked' && target !== 'BadgeUnlocked') return;
    toast({ title: t('toast:badgeUnlocked', { name: badgeName || badgeCode || 'Badge' }), haptic: 'success' });
    void queryClient.invalidateQueries({ queryKey: queryKeysV3.userBadges.all() });
  });

  useEffect(() => {
    if (!notifications.canUsePushNotifications) return;
    const handler = createPushNotificationResponseHandler({
      currentUserId: userId,
      navigate: (path) => openPage(path),
      openExternal: openExternalUrl,
      onTradingNotificationOpened: () => trackTradingEvent('trading_notification_opened'),
    });
    const stopReceiving = notifications.onReceived((notice) => celebrateBadge(notice));
    const stopOpening = notifications.onTapped((response) => {
      handler.handleResponse(response);
      // The phone keeps live taps too, and the next sign-in would take this one for a launch.
      notifications.clearLastNotificationResponse();
    });
    handler.handleInitialResponse(notifications);
    return () => {
      stopReceiving();
      stopOpening();
    };
  }, [userId]);
}
