/*
 * Lets the signed-in account switch large pictures on or off, resume their preparation and delete
 * them. `useOfflineHdSettings` supplies the actions and the removing flag, which is handed down so
 * that switch, resume and remove are all locked during a deletion. Status and size don't pass
 * through props: the status line and the storage card each subscribe to the same HD progress by
 * user id.
 */
import type { ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView, SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useSignedInUserId } from '@/core/session/authStore';
import { AppSwitch } from '@/ui/choices/AppSwitch';
import { Button } from '@/ui/forms/Button';
import { SettingsGroup, SettingsSection } from '@/ui/settings/SettingsSection';
import { useOfflineHdProgress } from '../preparation/coordinator';
import { OfflineHdStatus } from './OfflineHdStatus';
import { useOfflineHdSettings } from './useOfflineHdSettings';

/**
 * Binary megabytes: 1,572,864 bytes divided by this shows as 1.5.
 */
const BYTES_PER_MEGABYTE = 1_048_576;

/** Where a collector chooses to keep large pictures on the device, and frees their space again. */
export function OfflineSettingsPage() {
  const { bottom } = useSafeAreaInsets();
  const userId = useSignedInUserId();

  // Without an account there is nothing to set. Below, the user id is also the `key`, so a change
  // of account remounts the settings and `isRemoving` starts afresh instead of carrying over.
  if (!userId) return null;
  return (
    <ScrollView flex={1} bg="background">
      <YStack gap="5" p="4" style={{ paddingBottom: bottom + 24 }}>
        <OfflineHdSettings key={userId} userId={userId} />
      </YStack>
    </ScrollView>
  );
}

function OfflineHdSettings({ userId }: { userId: string }) {
  const { t } = useAppTranslation();
  // One hook call serves the whole page. A second call elsewhere would have its own `isRemoving`,
  // and its buttons would stay enabled during a removal.
  const { isEnabled, isRemoving, changeEnabled, resume, remove } = useOfflineHdSettings(userId);

  return (
    <>
      <Card>
        <YStack>
          <XStack mt={-10} items="center" gap="3">
            <SizableText flex={1} size="4" fontWeight="600">
              {t('offline.hd.title')}
            </SizableText>
            <AppSwitch
              ariaLabel={t('offline.hd.title')}
              checked={isEnabled}
              disabled={isRemoving}
              onCheckedChange={changeEnabled}
            />
          </XStack>
          <Note text={t('offline.hd.description')} />
        </YStack>
      </Card>

      <SettingsSection title={t('offline.hd.preparation')}>
        <Card>
          <OfflineHdStatus userId={userId} />
          {isEnabled ? (
            <Button variant="outlined" disabled={isRemoving} onPress={resume}>
              {t('offline.hd.resume')}
            </Button>
          ) : null}
        </Card>
      </SettingsSection>

      <SettingsSection title={t('offline.hd.storageTitle')}>
        <StorageCard userId={userId} isRemoving={isRemoving} onRemove={remove} />
      </SettingsSection>
    </>
  );
}

/**
 * Removal stays possible while a cleanup is pending, even when the size is 0 or unknown. Otherwise
 * the button needs a size above 0.
 */
function StorageCard({ userId, isRemoving, onRemove }: { userId: string; isRemoving: boolean; onRemove: () => void }) {
  const { t } = useAppTranslation();
  // The empty object covers an account without progress yet: `bytes` is then undefined and no
  // cleanup is pending.
  const { bytes, cleanupPending = false } = useOfflineHdProgress(userId) ?? {};
  // Undefined means not measured yet and shows as loading, while a measured 0 shows as 0.0.
  const size =
    bytes === undefined ? t('loading') : t('offline.hd.storage', { size: (bytes / BYTES_PER_MEGABYTE).toFixed(1) });

  return (
    <Card>
      <YStack gap="1">
        <SizableText size="4" lineHeight="21px" fontWeight="600">
          {cleanupPending ? t('offline.hd.cleanupPending') : size}
        </SizableText>
        <Note text={t('offline.hd.removeDescription')} />
      </YStack>
      <Button
        variant="outlined"
        color="danger"
        borderColor="danger"
        disabled={isRemoving || (!cleanupPending && !bytes)}
        onPress={onRemove}
      >
        {t('offline.hd.remove')}
      </Button>
    </Card>
  );
}

function Card({ children }: { children: ReactNode }) {
  return (
    <SettingsGroup>
      <YStack gap="3" p="4">
        {children}
      </YStack>
    </SettingsGroup>
  );
}

function Note({ text }: { text: string }) {
  return (
    <SizableText size="3" lineHeight="19px" color="textMuted">
      {text}
    </SizableText>
  );
}
