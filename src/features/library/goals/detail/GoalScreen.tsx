import { router, Stack, useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { goBackOr } from '@/core/navigation/goBack';
import { routes } from '@/core/navigation/routes';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { GoalCreation } from '../editor/GoalEditor';
import { GoalsNeedConnection } from '../GoalsNeedConnection';
import { NEW_GOAL_ID, useGoal } from '../queries';
import { GoalDetail } from './GoalDetail';

export function GoalScreen() {
  const { t } = useAppTranslation();
  const { id } = useLocalSearchParams<{ id: string }>();
  const { data: goal, isError, isPaused, refetch } = useGoal(id);
  const { isRefreshing, triggerRefresh } = useRefreshControl(refetch);

  if (id === NEW_GOAL_ID) return <NewGoal />;

  // Before any failure: a read that fails later must not close a form with a thousand chosen cards.
  if (goal) {
    return (
      <>
        <Stack.Screen options={{ title: goal.name }} />
        <GoalDetail key={goal.id} goal={goal} refreshing={isRefreshing} onRefresh={triggerRefresh} />
      </>
    );
  }

  if (goal === undefined && !isError) return isPaused ? <GoalsNeedConnection /> : <LoadingState />;
  return (
    <>
      <Stack.Screen options={{ headerRight: undefined }} />
      {isError ? <ErrorState onRetry={refetch} /> : <ErrorState message={t('goals.notFound')} />}
    </>
  );
}

/** The form of a goal, whose place the goal takes once it is saved. */
function NewGoal() {
  const [savedId, setSavedId] = useState<string>();
  // Only with the focus: a card that was opened from the form stays in front.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (savedId && isFocused) router.replace(routes.goal(savedId));
  }, [savedId, isFocused]);

  return <GoalCreation onDone={setSavedId} onCancel={() => goBackOr(routes.goals())} />;
}
