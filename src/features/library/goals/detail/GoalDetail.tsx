/*
 * Shows one goal as a grid of its cards with progress and trading buttons above, or swaps the
 * whole page for the editor while `isEditing` is set. The goal itself comes in as a prop, whereas
 * its cards are paged in by `useGoalCards`, so a pull to refresh has to read both. Deleting runs
 * through `useGoalDeletion`, which asks first, waits for the mutation and then leaves for the list
 * of goals.
 */
import { router, Stack } from 'expo-router';
import { useCallback, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useStillHere } from '@/core/navigation/useStillHere';
import type { CollectionGoal } from '@/domain/records/goals';
import type { Photocard } from '@/domain/records/photocards';
import { PhotocardGrid } from '@/features/photocards/grid/PhotocardGrid';
import { useConfirm } from '@/ui/alert/useConfirm';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { useToast } from '@/ui/toast/useToast';
import { GoalEditor } from '../editor/GoalEditor';
import { GoalCardsFailure } from '../GoalCardsFailure';
import { useDeleteGoal } from '../mutations';
import { GoalHeaderActions } from './GoalHeaderActions';
import { GoalProgress } from './GoalProgress';
import { GoalTradingActions } from './GoalTradingActions';
import { useGoalCards } from './useGoalCards';

interface GoalDetailProps {
  goal: CollectionGoal;
  refreshing: boolean;
  /**
   * Reads the goal again, not its cards: those have a query of their own in here.
   */
  onRefresh: () => Promise<unknown>;
}

/** A goal's progress and its cards, or the form that changes them. */
export function GoalDetail({ goal, refreshing, onRefresh }: GoalDetailProps) {
  const { bottom } = useSafeAreaInsets();
  const navigate = useNavigateIntent();
  const [isEditing, setIsEditing] = useState(false);
  const deletion = useGoalDeletion(goal.id);
  const { query, photocards, sectionHeaders, loadMore } = useGoalCards(goal);
  const { hasNextPage, isFetchingNextPage } = query;
  // `refetch` runs even on a query that is disabled, hence the look at `isEnabled`. The `false`
  // that may stand in its place does no harm, as `Promise.all` takes plain values too.
  const refreshControl = useThemedRefreshControl(refreshing, () =>
    Promise.all([onRefresh(), query.isEnabled && query.refetch()]),
  );
  const openCard = useCallback(({ id }: Photocard) => navigate(routes.photocard(id)), [navigate]);

  // Below the hooks, as their number must not change between the two views. The editor is mounted
  // anew each time, so a cancelled draft is gone.
  if (isEditing) {
    const close = () => setIsEditing(false);
    return (
      <>
        <Stack.Screen options={{ headerRight: undefined }} />
        <GoalEditor id={goal.id} initial={goal} onDone={close} onCancel={close} />
      </>
    );
  }

  // A pending deletion disables both buttons, so that the goal can't be edited or deleted again
  // meanwhile.
  const renderActions = () => (
    <GoalHeaderActions
      disabled={deletion.isPending}
      deleting={deletion.isPending}
      onEdit={() => setIsEditing(true)}
      onDelete={() => void deletion.askAndDelete()}
    />
  );

  return (
    <YStack flex={1} pb={bottom}>
      <Stack.Screen options={{ headerRight: renderActions }} />
      <PhotocardGrid
        data={photocards}
        sectionHeaders={sectionHeaders}
        loadingState={{ hasNextPage, isFetchingNextPage, isLoading: query.isFetching }}
        onEndReached={() => void loadMore()}
        onPressItem={openCard}
        refreshControl={refreshControl}
        ListHeaderComponent={
          <YStack px={16} pt="4" pb="2" gap="4">
            <GoalProgress goal={goal} />
            <GoalTradingActions goal={goal} />
          </YStack>
        }
        ListFooterComponent={<GoalCardsFailure list={query} />}
      />
    </YStack>
  );
}

function useGoalDeletion(goalId: string) {
  const { t } = useAppTranslation();
  const confirm = useConfirm();
  const isStillHere = useStillHere();
  const { alert } = useToast();
  const { mutateAsync: deleteGoal, isPending } = useDeleteGoal();

  const askAndDelete = async () => {
    const title = t('goals.delete');
    if (!(await confirm({ title, message: t('goals.deleteHint'), confirmText: title, isDestructive: true }))) return;
    try {
      // Awaited: a callback would go with this page, once its goal has left the cache.
      await deleteGoal(goalId);
    } catch {
      // The page stays open after a failure, since this returns before the navigation below.
      return alert({ title: t('error'), message: t('goals.saveError'), preset: 'error', haptic: 'error' });
    }
    // Asked after the wait and not before it: the user may have gone elsewhere in the meantime,
    // and must not be pulled back to the list.
    if (isStillHere()) router.dismissTo(routes.goals());
  };

  return { askAndDelete, isPending };
}
