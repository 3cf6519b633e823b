/*
 * Shows the challenge before it is played: what to expect, when the day ends, and the button that
 * starts or resumes it. The figures come from the config in the status, so they follow whatever
 * the service sets for the day. The reset time and the countdown are each left out when there is
 * no text for them, and the button depends on neither. Pressing it only calls onStart; the parent
 * swaps this view for the round once the session has an attempt.
 */
import Flame from 'lucide-react-native/icons/flame';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { DailyChallengeStatus } from '@/domain/records/games';
import { readDateValue } from '@/ui/dates/dateValue';
import { formatDate } from '@/ui/dates/formatDate';
import { Button } from '@/ui/forms/Button';
import { Card } from '@/ui/layout/Card';
import { Heading } from '@/ui/text/Heading';
import { Emblem } from '../../Emblem';
import { GradientPanel } from '../../GradientPanel';
import { useResetCountdown } from '../useResetCountdown';
import { Metric } from './Metric';

interface IntroStateProps extends Pick<DailyChallengeStatus, 'playState' | 'config' | 'nextResetAt'> {
  /**
   * True while a start is under way. The button is then disabled, so a second press can't send
   * another, and its label gives way to the loading text.
   */
  isPending: boolean;
  onStart: () => void;
}

export function IntroState({ playState, config, nextResetAt, isPending, onStart }: IntroStateProps) {
  const { t } = useAppTranslation();
  // Hours and minutes without the day. The countdown beside it tells how far off that is.
  const resetTime = formatDate(readDateValue(nextResetAt), 'HH:mm');
  // Empty once the reset has passed, and the line vanishes until a newer status brings the next
  // reset.
  const countdown = useResetCountdown(nextResetAt);
  // Only the label differs: resuming calls the same onStart as a first start.
  const action = playState === 'started' ? t('dailyChallenge.resume') : t('dailyChallenge.start');

  // The round's length is shown in whole seconds, so 10,000 ms reads "10s" and 7,500 ms reads
  // "8s".
  return (
    <YStack gap="3">
      <GradientPanel gradient={['color7', 'color9', 'color10']} items="center" gap="3" py="6">
        <Emblem icon={Flame} size={72} />
        <Heading level={2} fontSize="8" lineHeight="30px" text="center">
          {t('dailyChallenge.guessMember')}
        </Heading>
        <SizableText size="4" text="center">
          {t('dailyChallenge.introCopy')}
        </SizableText>
      </GradientPanel>
      <XStack gap="2">
        <Metric label={t('dailyChallenge.rounds')} value={config.roundCount} />
        <Metric label={t('dailyChallenge.timer')} value={`${Math.round(config.roundDurationMs / 1000)}s`} />
        <Metric label={t('dailyChallenge.choices')} value={config.choiceCount} />
      </XStack>
      <Card gap="1" p="3">
        <Heading level={3}>{t('dailyChallenge.timerStartsTitle')}</Heading>
        <SizableText size="3" color="textMuted">
          {t('dailyChallenge.timerStartsCopy')}
        </SizableText>
        <XStack flexWrap="wrap" justify="space-between" columnGap="3">
          {resetTime ? (
            <SizableText size="3" fontWeight="600">
              {t('dailyChallenge.resetsAt', { time: resetTime })}
            </SizableText>
          ) : null}
          {countdown ? (
            <SizableText size="3" fontWeight="600">
              {t('dailyChallenge.endsIn', { time: countdown })}
            </SizableText>
          ) : null}
        </XStack>
      </Card>
      <Button theme="active" size="lg" disabled={isPending} aria-busy={isPending} onPress={onStart}>
        {isPending ? t('loading') : action}
      </Button>
    </YStack>
  );
}
