import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BackButton } from '@/ui/layout/BackButton';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { Heading } from '@/ui/text/Heading';
import { VerdictBanner } from '../../VerdictBanner';
import { useDailyChallengeSession } from '../useDailyChallengeSession';
import { GameplayState } from './GameplayState';
import { IntroState } from './IntroState';
import { ResultState } from './ResultState';

const BACK_BUTTON_WIDTH = 44;

export function DailyChallengeScreen() {
  const { t } = useAppTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const session = useDailyChallengeSession();

  return (
    <YStack flex={1} bg="background" pt={top}>
      <XStack items="center" gap="2" px="2" py="1">
        <BackButton />
        <Heading level={1} flex={1} fontSize="6" text="center" numberOfLines={1}>
          {t('dailyChallenge.title')}
        </Heading>
        <View width={BACK_BUTTON_WIDTH} />
      </XStack>
      <ScrollView tabIndex={0} contentContainerStyle={{ flexGrow: 1 }}>
        <YStack grow={1} gap="3" px="4" pb={getBottomSafeAreaPadding({ bottomInset: bottom })}>
          {session.actionError ? <VerdictBanner verdict="wrong" title={session.actionError} /> : null}
          <ChallengeBody session={session} />
        </YStack>
      </ScrollView>
    </YStack>
  );
}

function ChallengeBody({ session }: { session: ReturnType<typeof useDailyChallengeSession> }) {
  const { t } = useAppTranslation();
  const { status, config, displayedRound, feedback } = session;

  // A refetch that fails leaves the last status in place, and must not take a running round off the screen.
  if (!status.data || !config) {
    if (status.isPaused) return <WaitingForNetwork onRetry={status.refetch} />;
    if (status.isLoading) return <LoadingState message={t('dailyChallenge.loading')} />;
    return <ErrorState message={t('dailyChallenge.error')} onRetry={status.refetch} />;
  }

  const { playState, nextResetAt } = status.data;
  if (!session.activeAttempt && playState !== 'completed') {
    return <IntroState {...status.data} isPending={session.isStarting} onStart={session.start} />;
  }
  if (session.completed && !feedback) {
    return <ResultState {...session} roundCount={config.roundCount} nextResetAt={nextResetAt} />;
  }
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
