/*
 * Shows a section with a heading and the first goals, or one line that says why there are none.
 * All states come from `isOffline` and the `useGoals` query, and the heading's create button is
 * disabled until goals are there and the app is online.
 */
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { Button } from '@/ui/forms/Button';
import { RetryNotice } from '@/ui/states/RetryNotice';
import { LibraryHeading } from '../LibraryHeading';
import { GoalNote } from './GoalNote';
import { GoalSummaryCard } from './GoalSummaryCard';
import { NEW_GOAL_ID, useGoals } from './queries';

/**
 * With exactly 3 goals all of them show and there is no button for the rest; a fourth brings it
 * up.
 */
const SHOWN_GOALS = 3;

/** The first few goals, as a section of the library. */
export function LibraryGoals({ isOffline }: { isOffline: boolean }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const { data: goals, isError, refetch } = useGoals(!isOffline);

  const renderGoals = () => {
    // Comes first, so offline even goals that are still cached give way to the note.
    if (isOffline) return <GoalNote>{t('goals.onlineRequired')}</GoalNote>;
    // Only without goals: when a later read fails, the ones at hand stay.
    if (!goals && isError) return <RetryNotice text={t('errors.default')} onRetry={refetch} />;
    if (!goals) return <GoalNote>{t('loading')}</GoalNote>;
    if (goals.length === 0) return <GoalNote>{t('goals.empty')}</GoalNote>;
    return (
      <YStack gap="2">
        {goals.slice(0, SHOWN_GOALS).map((goal) => (
          <GoalSummaryCard key={goal.id} goal={goal} />
        ))}
        {goals.length > SHOWN_GOALS && (
          <Button variant="quiet" onPress={() => navigate(routes.goals())}>
            {t('goals.seeAll')}
          </Button>
        )}
      </YStack>
    );
  };

  return (
    <YStack gap="3">
      <LibraryHeading
        title={t('goals.myGoals')}
        level={2}
        isLocked={!goals}
        disabled={isOffline || !goals}
        onCreate={() => navigate(routes.goal(NEW_GOAL_ID))}
      />
      {renderGoals()}
    </YStack>
  );
}
