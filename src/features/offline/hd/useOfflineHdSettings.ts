import { useEffect, useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useStillHere } from '@/core/navigation/useStillHere';
import { useConfirm } from '@/ui/alert/useConfirm';
import { useToast } from '@/ui/toast/useToast';
import { isOfflineSyncStop } from '../preparation/errors';
import {
  clearOfflineHdImages,
  inspectOfflineHdAvailability,
  prepareOfflineLibraryFromPage,
} from '../preparation/runtime';
import { useHdEnabled, useOfflineHdStore } from './offlineHdStore';

/** After a failure the page goes on showing what was last known. */
const inspect = (userId: string) => void inspectOfflineHdAvailability(userId).catch(() => {});

/** What a collector can do about large pictures. The actions report their own failures. */
export function useOfflineHdSettings(userId: string) {
  const { t } = useAppTranslation();
  const toast = useToast();
  const isStillHere = useStillHere();
  const confirm = useConfirm();
  const isEnabled = useHdEnabled(userId);
  const setEnabled = useOfflineHdStore((state) => state.setEnabled);
  const [isRemoving, setIsRemoving] = useState(false);

  useEffect(() => inspect(userId), [userId]);

  function reportFailure(error: unknown): void {
    if (isOfflineSyncStop(error)) return;
    toast.alert({ title: t('errors.title'), message: t('offline.hd.actionFailed'), preset: 'error' });
  }

  const resume = () =>
    void prepareOfflineLibraryFromPage('manual').catch((error: unknown) => {
      // A run may take many minutes. On other screens, only the banner tells.
      if (isStillHere()) reportFailure(error);
    });

  function changeEnabled(isOn: boolean): void {
    setEnabled(userId, isOn);
    if (isOn) resume();
    // A run that is stopped counts nothing up, and its files could not be deleted while the size reads 0.
    else inspect(userId);
  }

  async function remove(): Promise<void> {
    const title = t('offline.hd.remove');
    const message = t('offline.hd.removeDescription');
    if (!(await confirm({ title, message, confirmText: title, isDestructive: true }))) return;
    setIsRemoving(true);
    await clearOfflineHdImages(userId).catch(reportFailure);
    setIsRemoving(false);
  }

  return { isEnabled, isRemoving, changeEnabled, resume, remove };
}
