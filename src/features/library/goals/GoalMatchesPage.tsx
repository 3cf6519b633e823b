/*
 * Takes a goal's id from the route and shows who offers its missing cards. The trading settings
 * and the goal must both have settled before anything is decided; then a failed read, a missing
 * goal and unavailable trading are ruled out in turn, and `TradingDiscovery` takes over.
 */
import { useLocalSearchParams } from 'expo-router';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { getTradingAvailability } from '@/features/trading/availability';
import { TradingDiscovery } from '@/features/trading/hub/TradingDiscovery';
import { useTradingSettings } from '@/features/trading/queries';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { GoalNote } from './GoalNote';
import { GoalsNeedConnection } from './GoalsNeedConnection';
import { useGoal } from './queries';

export function GoalMatchesPage() {
  const { id } = useLocalSearchParams<{ id: string }>();
  // The key mounts everything below anew for another goal, so no state of the previous one carries
  // over.
  return <GoalMatches key={id} goalId={id} />;
}

/** The collectors who offer missing cards of a goal. */
function GoalMatches({ goalId }: { goalId: string }) {
  const { t } = useAppTranslation();
  const settings = useTradingSettings();
  const goal = useGoal(goalId);

  // When both are pending, the settings decide between the connection hint and the loading state.
  const awaited = [settings, goal].find(({ isPending }) => isPending);
  if (awaited) return awaited.isPaused ? <GoalsNeedConnection /> : <LoadingState />;

  // True only when a first read failed. A failed refetch keeps its earlier data, and the page
  // stays.
  if (settings.isLoadingError || goal.isLoadingError) {
    const retry = () => Promise.all([settings.refetch(), goal.refetch()]);
    return <ErrorState message={t('goals.matchesError')} onRetry={retry} />;
  }
  if (!goal.data) return <ErrorState message={t('goals.notFound')} />;

  if (!getTradingAvailability(settings.data).canDiscoverGoal) {
    return (
      <YStack p={16} gap="3">
        <GoalNote>{t('goals.tradingUnavailable')}</GoalNote>
        <RetryButton onRetry={settings.refetch}>{t('refresh')}</RetryButton>
      </YStack>
    );
  }

  return <TradingDiscovery goalId={goalId} />;
}
