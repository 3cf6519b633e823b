/*
 * Holds the chosen launcher icon and changes it on request. The first value is read from storage;
 * a change goes to the launcher, then to storage, and only then to the state, the event and the
 * toast.
 */
import { useState } from 'react';
import { trackCustomEvent } from '@/core/analytics/track';
import { captureMobileException } from '@/core/errors/capture';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { observedStorage } from '@/core/storage/observedStorage';
import { launcherIcon } from '@/platform/app-icon';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useToast } from '@/ui/toast/useToast';
import { type AppIconId, applyAppIcon, DEFAULT_ICON_ID } from './appIcons';

const STORAGE_KEY = 'app_icon_selection';

function getStoredIconId(): string {
  try {
    return (launcherIcon.isSupported && observedStorage.getItem(STORAGE_KEY)) || DEFAULT_ICON_ID;
  } catch (error) {
    // A storage failure is reported but does not break the screen, which starts with the default
    // icon.
    captureMobileException(error, { operation: 'icon.init' });
    return DEFAULT_ICON_ID;
  }
}

const trackIconChange = (id: AppIconId, previousId: string) =>
  trackCustomEvent('app_icon_changed', {
    icon_id: id,
    previous_icon_id: previousId,
    platform: 'android',
    is_default: id === DEFAULT_ICON_ID,
  });

/** The chosen launcher icon. It belongs to the device and outlasts a sign-out. */
export function useAppIcon() {
  const { t } = useAppTranslation();
  const { toast, alert } = useToast();
  const [currentId, setCurrentId] = useState(getStoredIconId);

  const { run, isBusy } = useGuardedAction(async (id: AppIconId) => {
    if (id === currentId) return;
    try {
      await applyAppIcon(id);
      // Written only once the launcher has accepted, so a refused icon is not remembered for the
      // next start.
      observedStorage.setItem(STORAGE_KEY, id);
    } catch {
      alert({ title: t('settings.iconChangeError'), preset: 'error' });
      return;
    }
    setCurrentId(id);
    // currentId is still the previous icon here, since setCurrentId shows its effect in the next
    // render and not in this closure.
    trackIconChange(id, currentId);
    toast({ title: t('settings.iconChanged') });
  });

  return {
    currentId,
    isSupported: launcherIcon.isSupported,
    isChanging: isBusy,
    handleIconChange: handleAsyncAction(run, 'icon.onPress'),
  };
}
