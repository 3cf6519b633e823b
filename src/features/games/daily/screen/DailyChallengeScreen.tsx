/*
 * Draws the daily challenge from a single useDailyChallengeSession, which is called at the top and
 * handed down. The error of the last action stands above the body, so it replaces neither the
 * intro nor a running round. ChallengeBody shows one view at a time, and its checks depend on
 * their order: no status yet, intro, result, syncing, and at last the round.
 */
import { useLayoutEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ignoreSecondTap } from '@/platform/second-tap';
import { ScreenHeader } from '@/ui/header/ScreenHeader';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { VerdictBanner } from '../../VerdictBanner';
import { useDailyChallengeSession } from '../useDailyChallengeSession';
import { GameplayState } from './GameplayState';
import { IntroState } from './IntroState';
import { ResultState } from './ResultState';

export function DailyChallengeScreen() {
  const { t } = useAppTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const session = useDailyChallengeSession();

  return (
    <YStack flex={1} bg="background" pt={top}>
      <ScreenHeader title={t('dailyChallenge.title')} />
      <ScrollView tabIndex={0} contentContainerStyle={{ flexGrow: 1 }}>
        <YStack grow={1} gap="3" px="4" pt="4" pb={getBottomSafeAreaPadding({ bottomInset: bottom })}>
          {session.actionError ? <ActionErrorBanner message={session.actionError} /> : null}
          <ChallengeBody session={session} />
        </YStack>
      </ScrollView>
    </YStack>
  );
}

/**
 * It is mounted only while there is an error, so the effect runs when the banner appears and not
 * when its message changes.
 */
function ActionErrorBanner({ message }: { message: string }) {
  // It pushes the answers down, and another one comes to lie under the finger.
  useLayoutEffect(ignoreSecondTap, []);
  return <VerdictBanner verdict="wrong" title={message} />;
}

function ChallengeBody({ session }: { session: ReturnType<typeof useDailyChallengeSession> }) {
  const { t } = useAppTranslation();
  const { status, config, displayedRound, feedback } = session;

  // A refetch that fails leaves the last status in place, and must not take a running round off the screen.
  if (!status.data || !config) {
    // React Query doesn't count a paused fetch as loading. Without this check first, a device that
    // is offline would be shown the error.
    if (status.isPaused) return <WaitingForNetwork onRetry={status.refetch} />;
    if (status.isLoading) return <LoadingState message={t('dailyChallenge.loading')} />;
    return <ErrorState message={t('dailyChallenge.error')} onRetry={status.refetch} />;
  }

  const { playState, nextResetAt } = status.data;
  // A status of 'started' without an attempt in this session also leads to the intro, which then
  // offers to resume.
  if (!session.activeAttempt && playState !== 'completed') {
    return <IntroState {...status.data} isPending={session.isStarting} onStart={session.start} />;
  }
  // While feedback stands, the last round stays on screen with its verdict. The result takes over
  // once the feedback is cleared.
  if (session.completed && !feedback) {
    return <ResultState {...session} roundCount={config.roundCount} nextResetAt={nextResetAt} />;
  }
  // The status reaches the session in an effect after the draw, so for a moment the status can say
  // 'completed' while the session doesn't yet.
  if (!displayedRound) return <LoadingState message={t('dailyChallenge.syncing')} />;
  return (
    <GameplayState
      round={displayedRound}
      config={config}
      clock={session.clock}
      feedback={feedback}
      isSubmitting={session.isSubmitting}
      onSelect={session.selectChoice}
    />
  );
}
