import WifiOff from 'lucide-react-native/icons/wifi-off';
import { SizableText, useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';

/** Says on every tab that the device is offline; takes no space while it isn't. */
export function OfflineSpot() {
  const { isOffline } = useNetworkStatus();
  const { t } = useAppTranslation();
  const theme = useTheme();

  if (!isOffline) return null;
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
