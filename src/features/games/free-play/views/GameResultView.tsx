/*
 * Shows the outcome of a finished game, whether or not the service has taken it yet. The line
 * below the score follows the session's status and `isRefused`, which the completion sync changes
 * through the store. Both buttons clear the session; replay then starts another attempt with the
 * same mode and scope.
 */
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import Trophy from 'lucide-react-native/icons/trophy';
import { ScrollView, SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { Button } from '@/ui/forms/Button';
import { SuccessReveal } from '@/ui/motion/SuccessReveal';
import { Heading } from '@/ui/text/Heading';
import { Emblem } from '../../Emblem';
import { GradientPanel } from '../../GradientPanel';
import { trackGameEvent } from '../analytics';
import { modeLooks } from '../modeLooks';
import { useStartGameAttempt } from '../mutations';
import { canLeaveGameResult, gameResultScore, type GameSession } from '../session/gameSession';
import { useGamesStore } from '../session/gamesStore';

export function GameResultView({ session }: { session: GameSession }) {
  const { t } = useAppTranslation();
  const { isOffline } = useNetworkStatus();
  const clearSession = useGamesStore((state) => state.clearSession);
  const start = useStartGameAttempt();
  const { attempt, status, isRefused } = session;
  // Null means there is no score to show, and a plain text takes its place. The check is for null
  // itself, so a score of 0 is still shown as a score.
  const score = gameResultScore(session);
  // The completion sync reads the session from the same store, so a game cleared before it was
  // sent would never go out. A refused one may be cleared in any case, but this alone doesn't open
  // replay.
  const canLeave = canLeaveGameResult(status);
  // Shown only while the game isn't refused; a refusal puts the general error text in its place.
  const syncText = status === 'synced' ? t('games.result.synced') : t('games.result.pendingSync');

  // `attempt` comes from the session this render was given, so its mode and scope are still at
  // hand after the store has been cleared.
  function replay() {
    trackGameEvent('game_replay_intent', attempt);
    clearSession();
    start.mutate({ mode: attempt.mode, scope: attempt.scope });
  }

  return (
    <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
      <YStack grow={1} justify="center" gap="3" p="4">
        <GradientPanel gradient={modeLooks[attempt.mode].gradient} items="center" gap="3" py="7">
          <SuccessReveal>
            <Emblem icon={Trophy} size={88} />
          </SuccessReveal>
          <Heading level={1} text="center">
            {t('games.result.title')}
          </Heading>
          <YStack minH={68} justify="center">
            {score === null ? (
              <SizableText size="6" fontWeight="600" text="center">
                {t('games.result.roundsComplete')}
              </SizableText>
            ) : (
              <SizableText
                role="img"
                aria-label={t('games.result.scoreA11y', { score })}
                fontSize={56}
                lineHeight="68px"
                fontWeight="700"
              >
                {`${score}/${attempt.maximumScore}`}
              </SizableText>
            )}
          </YStack>
        </GradientPanel>
        <SizableText aria-live="polite" minH={48} size="4" color={isRefused ? 'danger' : 'textMuted'} text="center">
          {isRefused ? t('errors.default') : syncText}
        </SizableText>
        <Button
          theme="active"
          size="lg"
          icon={RotateCcw}
          disabled={!canLeave || isOffline || start.isPending}
          onPress={replay}
        >
          {t('games.replay')}
        </Button>
        <Button size="lg" variant="quiet" disabled={!canLeave && !isRefused} onPress={clearSession}>
          {t('games.backToGames')}
        </Button>
      </YStack>
    </ScrollView>
  );
}
