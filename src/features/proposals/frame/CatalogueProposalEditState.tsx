/*
 * Tells apart the three ways in which a form's records can be absent: no network, still loading,
 * or failed. The order of the checks matters, and both the offline and the failed state offer the
 * request's own refetch.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { Note } from '@/ui/text/Note';

/** Stands in for a form until the records that it starts from have arrived. */
export function CatalogueProposalEditState({ request }: { request: UseQueryResult }) {
  const { t } = useAppTranslation();
  // Comes first because a paused request can be pending as well, and would otherwise show a
  // spinner while nothing is being fetched.
  if (request.isPaused) return <WaitingForNetwork onRetry={request.refetch} />;
  if (request.isPending || request.isFetching) return <LoadingState message={null} />;

  return (
    <YStack grow={1} items="center" justify="center" gap="4" p="5">
      <Note role="alert" text="center">
        {t('scan.editProposalLoadError')}
      </Note>
      <RetryButton variant="outlined" onRetry={request.refetch}>
        {t('retry')}
      </RetryButton>
    </YStack>
  );
}
