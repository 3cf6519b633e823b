/*
 * Shows what stands below the artists in the home feed: a skeleton, an error with a retry, a wait
 * for the network, a spinner, a short text or nothing. The checks run from top to bottom and the
 * first that holds wins, so their order is part of the behaviour.
 */
import type { ReactNode } from 'react';
import { SizableText, View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { FeedModuleError } from './FeedModuleError';
import { FeedModuleSkeleton } from './FeedModuleSkeleton';
import type { StansFeed } from './queries';

/** The last row of the home page: says why no more artists follow. */
export function StansFeedStatus({ feed }: { feed: StansFeed }) {
  const { t } = useAppTranslation();

  function getStatus(): ReactNode {
    if (!feed.isEnabled || feed.isLoading) return <FeedModuleSkeleton variant="stans" />;
    if (feed.isError) return <FeedModuleError onRetry={feed.refetch} />;
    // Being paused matters only while something is still to come; once the last page is there, the
    // checks below decide.
    if (feed.isPaused && (!feed.data || feed.hasNextPage)) return <WaitingForNetwork onRetry={feed.refetch} />;
    if (feed.isFetchingNextPage) return <AppSpinner height={56} justify="center" />;
    // Looks at every page, as a later one may be empty though an earlier one had artists.
    if (feed.data?.pages.some((page) => page.data.length > 0)) return null;
    return (
      <SizableText p="5" color="textMuted" text="center">
        {t('noUpdates')}
      </SizableText>
    );
  }

  return <View pt={12}>{getStatus()}</View>;
}
