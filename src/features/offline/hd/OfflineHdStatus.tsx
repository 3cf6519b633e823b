/*
 * Chooses one translated message about large pictures from the account's switch, the HD run, the
 * standard run and the network. The hooks supply these, `getStatusKey` ranks them, and the
 * resulting key decides both the text and its colour.
 */
import { SizableText } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useOfflineHdProgress, useOfflinePreparationState } from '../preparation/coordinator';
import { isActivePhase, type OfflinePreparationProgress } from '../preparation/region';
import { useHdEnabled } from './offlineHdStore';

function getStatusKey(
  progress: OfflinePreparationProgress | undefined,
  isOnWifi: boolean,
  isStandardActive: boolean,
): string {
  // Error and ready come before the network check, so a finished copy still reads as ready without
  // Wi-Fi.
  if (progress?.phase === 'error') return 'offline.hd.error';
  if (progress?.phase === 'ready') return 'offline.hd.ready';
  if (!isOnWifi) return 'offline.hd.waitingWifi';
  // The large pictures follow the standard copy.
  if (!isActivePhase(progress?.phase)) return isStandardActive ? 'offline.hd.preparing' : 'offline.hd.paused';
  // A total of 0 or none at all counts as preparing, so "0 of 0" is not shown as progress.
  return progress?.total ? 'offline.hd.progress' : 'offline.hd.preparing';
}

/** One line on how far the user's large pictures have come. */
export function OfflineHdStatus({ userId }: { userId: string }) {
  const { t } = useAppTranslation();
  const { networkOnline, networkType } = useNetworkStatus();
  const isEnabled = useHdEnabled(userId);
  const progress = useOfflineHdProgress(userId);
  const isStandardActive = isActivePhase(useOfflinePreparationState(userId)?.phase);
  // Anything but a confirmed connection counts as no Wi-Fi.
  const isOnWifi = networkOnline === true && networkType === 'WIFI';
  // With the switch off, even a failed run reads as disabled, in the muted colour.
  const key = isEnabled ? getStatusKey(progress, isOnWifi, isStandardActive) : 'offline.hd.disabled';

  return (
    <SizableText
      role="status"
      aria-live="polite"
      size="3"
      lineHeight="19px"
      color={key === 'offline.hd.error' ? 'danger' : 'textMuted'}
    >
      {t(key, { completed: progress?.completed ?? 0, total: progress?.total ?? 0 })}
    </SizableText>
  );
}
