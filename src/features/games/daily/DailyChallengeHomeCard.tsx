/*
 * Sums up the daily challenge in one card that opens its screen when pressed. The status query
 * drives it: the play state picks the gradient and the words, and `nextResetAt` feeds the
 * countdown. The card renders before the status is there, and then reads like a challenge that has
 * not been started.
 */
import { useRouter } from 'expo-router';
import Flame from 'lucide-react-native/icons/flame';
import Trophy from 'lucide-react-native/icons/trophy';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { PressFeedback } from '@/ui/motion/PressFeedback';
import { Emblem } from '../Emblem';
import { GradientPanel } from '../GradientPanel';
import { useDailyChallengeStatus } from './queries';
import { useResetCountdown } from './useResetCountdown';

/** How today's challenge stands, and the way to it. The screen gives it its side margins. */
export function DailyChallengeHomeCard() {
  const { t } = useAppTranslation();
  const router = useRouter();
  const ink = useTheme().color.val;
  const { data: status } = useDailyChallengeStatus();
  // Gets `undefined` until the status is loaded. The one value serves two texts: the time to the
  // next challenge once this one is completed, and the time left for it before that.
  const time = useResetCountdown(status?.nextResetAt);
  // As a constant derived from `status`, this also tells the compiler that `status` is defined
  // where it is true, so `status.attempt` needs no further check below.
  const isCompleted = status?.playState === 'completed';
  // Shown while the challenge is not completed. A status that is still loading gets the "ready"
  // text too.
  const invitation = status?.playState === 'started' ? t('dailyChallenge.home.resume') : t('dailyChallenge.home.ready');

  return (
    <PressFeedback role="button" onPress={() => router.push(routes.dailyChallenge())}>
      <GradientPanel
        gradient={isCompleted ? ['color8', 'color10'] : ['color7', 'color9', 'color10']}
        flexDirection="row"
        items="center"
        gap="3"
      >
        <YStack flex={1} minW={0} gap="0-5">
          <XStack items="center" gap="1-5">
            <Flame size={16} color={ink} />
            <SizableText text="left" size="3" fontWeight="600" shrink={1}>
              {t('dailyChallenge.title')}
            </SizableText>
          </XStack>
          <SizableText text="left" fontSize="7" lineHeight="28px" fontWeight="700">
            {isCompleted ? t('dailyChallenge.home.completed') : invitation}
          </SizableText>
          <SizableText text="left" size="3">
            {isCompleted
              ? t('dailyChallenge.home.completedDetail', { score: status.attempt?.totalScore ?? 0 })
              : t('dailyChallenge.home.detail')}
          </SizableText>
          {/* Keeps its line while the status loads, so that nothing below it jumps. */}
          <SizableText text="left" size="2" lineHeight="18px" minH={18} fontWeight="600">
            {time && t(isCompleted ? 'dailyChallenge.home.nextIn' : 'dailyChallenge.home.endsIn', { time })}
          </SizableText>
        </YStack>
        <Emblem icon={Trophy} size={56} />
      </GradientPanel>
    </PressFeedback>
  );
}
