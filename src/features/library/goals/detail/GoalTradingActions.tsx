/*
 * Offers up to two buttons for a goal that still lacks cards, each leading to a page for that
 * goal: one to want its cards, one to see matches. The second depends on the trading settings.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Heart from 'lucide-react-native/icons/heart';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { CollectionGoal } from '@/domain/records/goals';
import { getTradingAvailability } from '@/features/trading/availability';
import { useTradingSettings } from '@/features/trading/queries';
import { Button } from '@/ui/forms/Button';

/** The ways to the missing cards of a goal. Nothing when none is missing. */
export function GoalTradingActions({ goal }: { goal: CollectionGoal }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // Undefined until the settings are there, and handed on like that: the first button doesn't wait
  // for them.
  const { data: tradingSettings } = useTradingSettings();
  // Holds for a goal without cards too, as 0 equals 0. It has to stay below the hooks.
  if (goal.owned === goal.total) return null;

  return (
    <YStack gap="2">
      <Button theme="active" icon={Heart} onPress={() => navigate(routes.goalWant(goal.id))}>
        {t('goals.addWanted')}
      </Button>
      {getTradingAvailability(tradingSettings).canDiscoverGoal && (
        <Button variant="outlined" icon={ArrowLeftRight} onPress={() => navigate(routes.goalMatches(goal.id))}>
          {t('goals.viewMatches')}
        </Button>
      )}
    </YStack>
  );
}
