/*
 * Fills the place of an empty proposal list with a skeleton, a notice about the network, an error
 * or an empty text. The states are tested in a fixed order: first whether the current filters have
 * an answer at all, then whether it failed. Only a successful answer may say that there is
 * nothing.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import SearchX from 'lucide-react-native/icons/search-x';
import { View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { EmptyState } from '@/ui/states/EmptyState';
import { StateLayout } from '@/ui/states/StateLayout';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import type { useUserProposals } from '../queries';

interface ProposalListPlaceholderProps {
  list: ReturnType<typeof useUserProposals>;
  hasFilters: boolean;
}

/** Says why no proposals are shown. */
export function ProposalListPlaceholder({ list, hasFilters }: ProposalListPlaceholderProps) {
  // Rows kept from the earlier filters count as no answer. Otherwise an earlier empty result would
  // be reported as the outcome of a search that is still running.
  const isUnanswered = list.isPending || list.isPlaceholderData;

  if (isUnanswered) return list.isPaused ? <WaitingForNetwork onRetry={list.refetch} /> : <ProposalListSkeleton />;
  // A failed refresh of an empty list also ends here and shows the error instead of the empty
  // text.
  return list.isError ? <ProposalErrorState onRetry={list.refetch} /> : <ProposalEmptyState hasFilters={hasFilters} />;
}

function ProposalErrorState({ onRetry }: { onRetry: () => Promise<unknown> }) {
  const { t } = useAppTranslation();
  return (
    <StateLayout icon={CircleAlert} tone="danger" title={t('scan.proposalsError')}>
      <RetryButton variant="outlined" onRetry={onRetry}>
        {t('retry')}
      </RetryButton>
    </StateLayout>
  );
}

/**
 * With filters on, the text speaks of no matches, because proposals may well exist outside them.
 */
function ProposalEmptyState({ hasFilters }: { hasFilters: boolean }) {
  const { t } = useAppTranslation();
  return hasFilters ? (
    <EmptyState icon={SearchX} title={t('scan.noMatchingProposals')} text={t('scan.noMatchingProposalsMessage')} />
  ) : (
    <EmptyState icon={ClipboardList} title={t('scan.noProposals')} text={t('scan.noProposalsMessage')} />
  );
}

/**
 * The widths also serve as React keys, so they must differ from each other.
 */
const BAR_WIDTHS = ['35%', '75%', '55%'] as const;

/**
 * Three rows in the outline of a card, with the 64 by 64 thumbnail of ProposalSummary, so little
 * moves when the real ones arrive. The bars carry no text, which is why the group has a label.
 */
function ProposalListSkeleton() {
  const { t } = useAppTranslation();
  return (
    <YStack role="status" aria-busy aria-label={t('loading')} gap="2">
      {[0, 1, 2].map((row) => (
        <XStack key={row} gap="3" p="3" rounded={12} borderWidth={1} borderColor="borderMuted">
          <View width={64} height={64} rounded={8} bg="surfaceMuted" />
          <YStack flex={1} gap="3" pb="4">
            {BAR_WIDTHS.map((width) => (
              <View key={width} width={width} height={16} rounded="2" bg="surfaceMuted" />
            ))}
          </YStack>
        </XStack>
      ))}
    </YStack>
  );
}
