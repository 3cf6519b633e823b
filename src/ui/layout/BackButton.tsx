import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import { Button, useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useGoBack } from './useGoBack';

/** The chevron at the head of a page. Without `onPress` it leaves the screen. */
export function BackButton({ onPress }: { onPress?: () => void }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const goBack = useGoBack();
  return (
    <Button
      circular
      variant="quiet"
      aria-label={t('a11y.goBack')}
      icon={<ChevronLeft size={24} color={theme.color.val} />}
      onPress={onPress ?? goBack}
    />
  );
}
