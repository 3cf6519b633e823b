/*
 * Draws a goal as a button with its icon, name, counts and progress bar. Touching it starts to
 * load the goal into the query cache, and completing the press navigates to its page, so the two
 * handlers work one after the other on the same goal.
 */
import { useQueryClient } from '@tanstack/react-query';
import Target from 'lucide-react-native/icons/target';
import { SizableText, useTheme, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { CollectionGoal } from '@/domain/records/goals';
import { BareButton } from '@/ui/forms/BareButton';
import { GoalProgressBar } from './GoalProgressBar';
import { isGoalComplete } from './progress';
import { goalQueryOptions, useGoalOwnerId } from './queries';

/** A goal with its progress. A press opens it. */
export function GoalSummaryCard({ goal }: { goal: CollectionGoal }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const navigate = useNavigateIntent();
  const queryClient = useQueryClient();
  const userId = useGoalOwnerId();
  // The same counts that `GoalProgressBar` uses as its label, which is why the bar is hidden from
  // screen readers here.
  const progress = t('goals.progress', { owned: goal.owned, total: goal.total });
  // Changes the icon's colours and also adds a word to the counts, so completion isn't told by
  // colour alone.
  const isComplete = isGoalComplete(goal);

  return (
    <BareButton
      width="100%"
      gap="3"
      p="3"
      rounded="3"
      borderWidth={1}
      borderColor="borderMuted"
      bg="surfaceSubtle"
      onPressIn={() => {
        // Runs when the finger goes down, which gives the read a head start on `onPress`. Without
        // an owner id there is nothing to key the query by, so it is skipped. The promise can be
        // dropped, as `prefetchQuery` doesn't reject; a failure here leaves the press as it is.
        if (userId) void queryClient.prefetchQuery(goalQueryOptions(userId, goal.id));
      }}
      onPress={() => navigate(routes.goal(goal.id))}
    >
      <View p="2-5" rounded={1000} bg={isComplete ? 'successBg' : 'surfaceMuted'}>
        <Target size={22} color={isComplete ? theme.success.val : theme.primary.val} />
      </View>
      <YStack flex={1} minW={0}>
        <SizableText size="5" lineHeight="21px" fontWeight="600" text="left" numberOfLines={2}>
          {goal.name}
        </SizableText>
        <SizableText mb="2" size="3" lineHeight="19px" color="textMuted" text="left">
          {isComplete ? `${progress} · ${t('goals.complete')}` : progress}
        </SizableText>
        {/* The button is named by its texts, which say the same. */}
        <View aria-hidden>
          <GoalProgressBar goal={goal} />
        </View>
      </YStack>
    </BareButton>
  );
}
