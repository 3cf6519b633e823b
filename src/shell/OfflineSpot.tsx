import { usePathname } from 'expo-router';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import { SizableText, useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useOfflinePreparationState } from '@/features/offline/preparation/coordinator';

/** Says on every tab that the device is offline; takes no space while it isn't. */
export function OfflineSpot() {
  const { isOffline } = useNetworkStatus();
  return isOffline ? <OfflineNotice /> : null;
}

function OfflineNotice() {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const isOnLibrary = usePathname() === routes.library();
  const preparation = useOfflinePreparationState(useSignedInUserId());

  // The library's own banner says more.
  if (isOnLibrary && preparation) return null;
  return (
    <XStack
      role="status"
      aria-live="polite"
      flexShrink={0}
      alignItems="center"
      gap="2"
      marginHorizontal="3"
      marginBottom="2"
      paddingHorizontal="3"
      paddingVertical="2"
      borderRadius="4"
      borderWidth={1}
      borderColor="borderMuted"
      backgroundColor="warningBg"
    >
      <WifiOff size={16} color={theme.warningText?.val} />
      <SizableText size="2" fontWeight="600" color="warningText">
        {t('network.offlineSpot')}
      </SizableText>
    </XStack>
  );
}
