/*
 * Reports on the request for the collector's rights with a line for checking, one for waiting on
 * the network, and an alert with a retry. The state is read straight from the query and none is
 * kept here. The checking line is exported, as the search for duplicates shows the same one.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { FormAlert } from '@/ui/forms/FormAlert';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Note } from '@/ui/text/Note';

/**
 * The spinner is hidden from screen readers, so the message alone speaks for the status.
 */
export function CheckingLine({ message }: { message: string }) {
  return (
    <XStack role="status" aria-busy items="center" gap="2">
      <AppSpinner aria-hidden />
      <Note flex={1}>{message}</Note>
    </XStack>
  );
}

interface ProposalRightsStatusProps {
  request: UseQueryResult;
  checkingMessage: string;
}

/** Says why the collector's rights aren't known, and draws nothing once they are. */
export function ProposalRightsStatus({ request, checkingMessage }: ProposalRightsStatusProps) {
  const { t } = useAppTranslation();
  // Fetching and paused are values of one fetch status, so their lines never meet. The error is
  // tracked apart from it and can stand beside either.
  return (
    <>
      {request.isFetching && <CheckingLine message={checkingMessage} />}
      {request.isPaused && <Note role="status">{t('scan.catalogueProposalWaitingForConnection')}</Note>}
      {request.isError && (
        <YStack items="flex-start" gap="2">
          <FormAlert>{t('scan.proposalRightsCheckError')}</FormAlert>
          <RetryButton variant="outlined" disabled={request.isFetching} onRetry={request.refetch}>
            {t('retry')}
          </RetryButton>
        </YStack>
      )}
    </>
  );
}
