import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppSpinner } from '@/ui/states/AppSpinner';

/** Stands in for the options during their first load. */
export function LoadingOptions() {
  const { t } = useAppTranslation();
  const text = t('multiSelect.loadingOptions');
  return (
    <YStack role="status" aria-busy aria-label={text} alignItems="center" gap="2" padding="4">
      <AppSpinner aria-hidden />
      <SizableText size="3" color="textMuted">
        {text}
      </SizableText>
    </YStack>
  );
}

/** Says that nothing was found, and how to find more when the user has searched. */
export function EmptyOptions({ search }: { search: string }) {
  const { t } = useAppTranslation();
  const query = search.trim();
  return (
    <YStack aria-live="polite" alignItems="center" padding="4">
      <SizableText size="4" lineHeight="20px" fontWeight={query ? '700' : '400'} textAlign="center">
        {query ? t('multiSelect.noResultsForQuery', { query }) : t('multiSelect.noResults')}
      </SizableText>
      {query ? (
        <SizableText size="3" lineHeight="18px" color="textMuted" textAlign="center">
          {t('multiSelect.tryAnotherSearch')}
        </SizableText>
      ) : null}
    </YStack>
  );
}
