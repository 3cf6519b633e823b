/*
 * Holds what two lists of matches show when they have no rows. The general one reads the profile
 * stats to find out which of the user's own lists is empty and sends them there, while the one for
 * a goal only leads back to that goal.
 */
import { router } from 'expo-router';
import Users from 'lucide-react-native/icons/users';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useSignedInUserId } from '@/core/session/authStore';
import { useProfileStats } from '@/features/collectors/queries';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { EmptyState } from '@/ui/states/EmptyState';
import { FirstLoad } from '../loadStates';

/**
 * `want` and `trading` are also the collection statuses, so the empty list found below serves as
 * the key; `complete` is for when neither is empty.
 */
const advice = {
  want: { hintKey: 'trading.discovery.needWanted', actionKey: 'trading.discovery.addWanted' },
  trading: { hintKey: 'trading.discovery.needOffered', actionKey: 'trading.discovery.addOffered' },
  complete: { hintKey: 'trading.discovery.noMatchesHint', actionKey: 'trading.discovery.adjustReach' },
} as const;

/** Nobody matches: leads to the list that is still empty, or else to the reach. */
export function TradingEmpty() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const userId = useSignedInUserId();
  const { data: stats, isError, isPaused, refetch } = useProfileStats();

  // The error has to come first: a failed first load has no stats either, and would otherwise look
  // like one that still runs. Stats from an earlier load outrank a later error.
  if (!stats && isError) return <RetryButton onRetry={refetch}>{t('retry')}</RetryButton>;
  if (!stats || !userId) return <FirstLoad isPaused={isPaused} onRetry={refetch} />;

  // The wanted list comes first if both are empty. With 5 wanted and 0 offered cards the result is
  // `trading`; with 5 and 3 it is undefined, which picks `complete` and the trading settings.
  const emptyList = (['want', 'trading'] as const).find((status) => stats.collection[status] === 0);
  const { hintKey, actionKey } = advice[emptyList ?? 'complete'];
  const destination = emptyList ? routes.profileCollection(userId, emptyList) : routes.settingsTrading();

  return (
    <EmptyState
      icon={Users}
      title={t('trading.discovery.empty')}
      text={t(hintKey)}
      action={{ label: t(actionKey), onPress: () => navigate(destination) }}
    />
  );
}

/**
 * `dismissTo` goes back to the goal's screen if it is already in the stack, rather than putting a
 * second one on top.
 */
export function GoalMatchesEmpty({ goalId }: { goalId: string }) {
  const { t } = useAppTranslation();
  return (
    <EmptyState
      icon={Users}
      title={t('goals.noMatches')}
      text={t('goals.noMatchesHint')}
      action={{ label: t('goals.backToGoal'), onPress: () => router.dismissTo(routes.goal(goalId)) }}
    />
  );
}
