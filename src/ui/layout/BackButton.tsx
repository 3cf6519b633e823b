import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BackHeaderButton } from '@/ui/header/BackHeaderButton';
import { useGoBack } from './useGoBack';

/** The chevron at the head of a page. Without `onPress` it leaves the screen. */
export function BackButton({ onPress }: { onPress?: () => void }) {
  const { t } = useAppTranslation();
  const goBack = useGoBack();
  return <BackHeaderButton ariaLabel={t('a11y.goBack')} onPress={onPress ?? goBack} />;
}
