import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { Button, SizableText, useTheme, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useGoBack } from '@/ui/layout/useGoBack';
import { RetryButton } from '@/ui/refresh/RetryButton';

interface ErrorStateProps {
  message?: string | null;
  /** Shows a Retry button, which looks at the network before it calls this. */
  onRetry?: () => unknown;
  /** What Back does; without it, Back leaves the screen. */
  onBack?: () => void;
}

/** Fills the space of content that couldn't be loaded, with a way on. */
export function ErrorState({ message, onRetry, onBack }: ErrorStateProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const goBack = useGoBack();
  return (
    <YStack grow={1} items="center" justify="center" gap="4" p="5">
      <View p="3" rounded={1000} bg="dangerBg">
        <CircleAlert size={48} strokeWidth={1.75} color={theme.danger.val} />
      </View>
      <YStack items="center" gap="1">
        <SizableText role="heading" fontSize="7" lineHeight="7" fontWeight="600" text="center">
          {t('errors.title')}
        </SizableText>
        <SizableText color="textMuted" text="center">
          {message || t('errors.default')}
        </SizableText>
      </YStack>
      <YStack width="100%" maxW={280} gap="2">
        {onRetry && (
          <RetryButton theme="active" onRetry={onRetry}>
            {t('retry')}
          </RetryButton>
        )}
        <Button variant="outlined" icon={ChevronLeft} onPress={onBack ?? goBack}>
          {t('back')}
        </Button>
      </YStack>
    </YStack>
  );
}
