/*
 * Draws a goal's progress as a thin bar. One percentage serves both the announced value, from 0 to
 * 100, and the fill, which takes a fraction: 40 becomes 0.4. The colour follows `isGoalComplete`,
 * not a comparison of that percentage with 100.
 */
import { View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { CollectionGoal } from '@/domain/records/goals';
import { ProgressFill } from '@/ui/motion/ProgressFill';
import { getGoalPercentage, isGoalComplete } from './progress';

export function GoalProgressBar({ goal }: { goal: CollectionGoal }) {
  const { t } = useAppTranslation();
  const percentage = getGoalPercentage(goal);
  return (
    <View
      role="progressbar"
      aria-label={t('goals.progress', { owned: goal.owned, total: goal.total })}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percentage}
      position="relative"
      width="100%"
      height={6}
      rounded={3}
      overflow="hidden"
      bg="surfaceStrong"
    >
      <ProgressFill progress={percentage / 100} duration={200} color={isGoalComplete(goal) ? 'success' : 'primary'} />
    </View>
  );
}
