/*
 * Shows a notice when the device's notification permission is blocked, undecided or cannot be
 * read, and nothing when it is allowed. A hook reads the permission and maps it to a state, from
 * which the component picks a plain note or a warning box.
 */
import { useEffect, useState } from 'react';
import { SizableText, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { onForeground } from '@/core/network/onForeground';
import { canOpenAppSettings, openAppSettings } from '@/platform/app-settings';
import { notifications } from '@/platform/notifications';
import { Button } from '@/ui/forms/Button';
import { Note } from '@/ui/text/Note';
import { getNotificationPermissionState, type NotificationPermissionState } from '../permission';

const handleOpenSettings = handleAsyncAction(openAppSettings, 'notification-settings.openSettings');

/** Says so when the device stands in the way, whatever the switches say. */
export function PermissionNotice() {
  const { t } = useAppTranslation();
  const status = useNotificationPermissionStatus();

  // Nothing is drawn before the first answer either, so no warning flashes up while the permission
  // is being read.
  if (status === undefined || status === 'allowed') return null;
  if (status !== 'blocked') {
    return (
      <Note px="2">
        {t(status === 'unreadable' ? 'notifications.settings.osUnavailable' : 'notifications.settings.osUndetermined')}
      </Note>
    );
  }
  // Only the blocked state gets the warning box, with a way to the settings where the platform can
  // open them.
  return (
    <YStack gap="3" p="4" rounded={12} borderWidth={1} borderColor="warning" bg="warningBg">
      <SizableText size="3" lineHeight="20px" color="warningText">
        {t('notifications.settings.osBlocked')}
      </SizableText>
      {canOpenAppSettings && (
        <Button variant="outlined" onPress={handleOpenSettings}>
          {t('a11y.openSettings')}
        </Button>
      )}
    </YStack>
  );
}

/** Read at first and at each return to the app; undefined until the first answer. */
function useNotificationPermissionStatus() {
  const [status, setStatus] = useState<NotificationPermissionState | 'unreadable'>();

  useEffect(() => {
    // Reads can overlap when the app returns to the foreground quickly. If read 2 starts before
    // read 1 has answered, `latestRead` is 2 and the late answer of read 1 is dropped.
    let latestRead = 0;
    const read = async () => {
      const thisRead = ++latestRead;
      // A failed read becomes a state of its own, so the user is not told that notifications are
      // blocked when that is unknown.
      const answer = await notifications
        .getPermission()
        .then(getNotificationPermissionState, () => 'unreadable' as const);
      if (thisRead === latestRead) setStatus(answer);
    };
    void read();
    // What `onForeground` returns serves as the effect's cleanup, so listening ends with the
    // component.
    return onForeground(() => void read());
  }, []);

  return status;
}
