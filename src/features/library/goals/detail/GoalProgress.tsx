/*
 * Turns the counts of a goal into a heading, a bar and the notes that apply to it. It all follows
 * from the goal that is passed in; no state is kept here.
 */
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { CollectionGoal } from '@/domain/records/goals';
import { SuccessReveal } from '@/ui/motion/SuccessReveal';
import { Heading } from '@/ui/text/Heading';
import { GoalNote } from '../GoalNote';
import { GoalProgressBar } from '../GoalProgressBar';
import { isGoalComplete } from '../progress';

/** How far a goal has come, and which of its cards no longer count. */
export function GoalProgress({ goal }: { goal: CollectionGoal }) {
  const { t } = useAppTranslation();
  // The notes don't exclude one another. A goal of 0 cards gets the note about its targets and no
  // success, since `isGoalComplete` wants a total above 0; 199 of 200 gets no success either,
  // though its percentage rounds to 100.
  const { owned, total, removedCount, mergedCount } = goal;
  return (
    <YStack gap="2-5">
      <Heading level={2} fontSize="8" lineHeight="30px">
        {t('goals.progress', { owned, total })}
      </Heading>
      <GoalProgressBar goal={goal} />
      {isGoalComplete(goal) && (
        <SuccessReveal>
          <SizableText size="5" fontWeight="700" color="success">
            {t('goals.complete')}
          </SizableText>
        </SuccessReveal>
      )}
      {removedCount > 0 && <GoalNote>{t('goals.removedNotice', { count: removedCount })}</GoalNote>}
      {mergedCount > 0 && <GoalNote>{t('goals.mergedNotice', { count: mergedCount })}</GoalNote>}
      {total === 0 && <GoalNote>{t('goals.noTargets')}</GoalNote>}
    </YStack>
  );
}
