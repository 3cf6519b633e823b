import { useQueryClient } from '@tanstack/react-query';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { titleBesideButtons } from '@/ui/header/titleBesideButtons';
import { getListedGoalName, NEW_GOAL_ID, useGoalOwnerId } from '../queries';
import { GoalHeaderActions } from './GoalHeaderActions';

const renderRestingActions = () => <GoalHeaderActions disabled />;

/** Gives the header that a goal's page has until it sets its own: much the same, so that nothing jumps. */
export function useGoalHeader() {
  const { t } = useAppTranslation();
  const queryClient = useQueryClient();
  const userId = useGoalOwnerId();

  return ({ id }: { id?: unknown } = {}) => {
    if (id === NEW_GOAL_ID) return { title: t('goals.create') };
    return {
      title: getListedGoalName(queryClient, userId, id) ?? t('goals.title'),
      ...titleBesideButtons,
      headerRight: renderRestingActions,
    };
  };
}
