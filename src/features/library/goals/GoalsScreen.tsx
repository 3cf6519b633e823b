/*
 * Lists the collector's goals below a hint and a button that opens a new one. `useGoals` supplies
 * the data, and its `refetch` serves both pulling down and the retry after an error. The header
 * stays in every state, because loading, failure and emptiness are drawn in the list's empty slot
 * and not in place of the list.
 */
import { LegendList } from '@legendapp/list/react-native';
import Plus from 'lucide-react-native/icons/plus';
import Target from 'lucide-react-native/icons/target';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { Button } from '@/ui/forms/Button';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { EmptyState } from '@/ui/states/EmptyState';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { GoalNote } from './GoalNote';
import { GoalsNeedConnection } from './GoalsNeedConnection';
import { GoalSummaryCard } from './GoalSummaryCard';
import { NEW_GOAL_ID, useGoals } from './queries';

/** All goals of the collector. */
export function GoalsScreen() {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  const navigate = useNavigateIntent();
  // `goals` is undefined until a first read has succeeded; the list then gets an empty array,
  // which brings up the empty slot.
  const { data: goals, isLoadingError, isPaused, refetch } = useGoals();
  const { isRefreshing, triggerRefresh } = useRefreshControl(refetch);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);

  // Built on every render, but the list shows it only when it has no items.
  const renderEmpty = () => {
    // Set only when no goals were ever loaded, so a failed refresh leaves the goals on screen.
    if (isLoadingError) return <ErrorState onRetry={refetch} />;
    // Goals that are present here can only be an empty list, a real answer. It must be told apart
    // from undefined, which means that the read is still waiting or running.
    if (goals) return <EmptyState icon={Target} title={t('goals.empty')} />;
    return isPaused ? <GoalsNeedConnection /> : <LoadingState />;
  };

  return (
    <LegendList
      style={{ flex: 1 }}
      contentContainerStyle={{
        paddingLeft: 16,
        paddingRight: 16,
        paddingBottom: getBottomSafeAreaPadding({ bottomInset: bottom }),
      }}
      data={goals ?? []}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <View pb="2">
          <GoalSummaryCard goal={item} />
        </View>
      )}
      estimatedItemSize={88}
      // A bar would move from another goal's progress to its own.
      recycleItems={false}
      refreshControl={refreshControl}
      ListHeaderComponent={
        <YStack py="4" gap="3">
          <GoalNote>{t('goals.privateHint')}</GoalNote>
          <Button theme="active" icon={Plus} onPress={() => navigate(routes.goal(NEW_GOAL_ID))}>
            {t('goals.create')}
          </Button>
        </YStack>
      }
      ListEmptyComponent={renderEmpty()}
    />
  );
}
