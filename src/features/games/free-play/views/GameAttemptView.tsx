/*
 * Draws the attempt held in the games store: nothing without a session, the result once the game
 * is finished, and otherwise the displayed round with its header and toast. An answer goes from
 * the round view through `onAnswer` to the controller's `submit`, and comes back down as `given`,
 * first as being checked and then with its verdict. Only a recorded answer hands the toast
 * `continueAfterFeedback`, so the countdown to the next step doesn't start while the request is
 * still out.
 */
import X from 'lucide-react-native/icons/x';
import { useEffect, useLayoutEffect } from 'react';
import { ScrollView, SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { GameAnswer, GameRound } from '@/domain/records/games';
import { showAlert } from '@/platform/alert';
import { ignoreSecondTap } from '@/platform/second-tap';
import { useConfirm } from '@/ui/alert/useConfirm';
import { StepButton } from '@/ui/forms/StepButton';
import { preloadPictures } from '@/ui/image/Picture';
import { Heading } from '@/ui/text/Heading';
import { modeTitleKeys } from '../../modeTitles';
import { toVerdict } from '../../verdictLooks';
import { getAnswerErrorKey } from '../errors';
import { getDisplayedGameDifficulty, getDisplayedGameRoundIndex } from '../session/gameSession';
import { useGameAttemptController } from '../useGameAttemptController';
import { ChronologyRoundView } from './ChronologyRoundView';
import { GameAnswerToast } from './GameAnswerToast';
import { GameResultView } from './GameResultView';
import { GuessAlbumRoundView } from './GuessAlbumRoundView';

export function GameAttemptView() {
  const { t } = useAppTranslation();
  const { session, networkOnline, isPending, checked, submit, abandon, continueAfterFeedback } =
    useGameAttemptController();
  // Stands above the early returns, since hooks must run in the same order in each render; hence
  // the rounds may be undefined here.
  usePicturesAhead(session?.attempt.rounds, networkOnline === true);
  // Whoever taps on during a verdict has not seen what comes after it.
  useLayoutEffect(ignoreSecondTap, [session]);

  if (!session) return null;
  if (session.status === 'pending_sync' || session.status === 'synced') return <GameResultView session={session} />;

  const { attempt } = session;
  const index = getDisplayedGameRoundIndex(session);
  const round = attempt.rounds[index];
  // An index past the last round has nothing to draw.
  if (!round) return null;

  const difficulty = getDisplayedGameDifficulty(session);
  const answered = session.answers[index];
  // A recorded answer goes before one that is still on its way. If `lastAnswerCorrect` is null,
  // the verdict is 'saved'.
  const given = answered
    ? { answer: answered.answer, verdict: toVerdict(session.lastAnswerCorrect) }
    : checked && { answer: checked.answer, verdict: 'checking' as const };
  // Quitting takes a known connection, no request under way and a round still to play: in a game
  // of five rounds, a `currentRoundIndex` of 5 closes it, even while the last verdict shows.
  const canQuit = networkOnline === true && !isPending && session.currentRoundIndex < attempt.rounds.length;
  const roundProps = {
    difficulty,
    difficultyConfig: attempt.difficultyConfig,
    given,
    disabled: isPending || session.status === 'feedback',
    // `submit` rejects when the answer fails. Caught here, the failure becomes an alert and not an
    // unhandled rejection.
    onAnswer: (answer: GameAnswer) =>
      void submit(answer).catch((error: unknown) => showAlert({ title: t(getAnswerErrorKey(error)) })),
  };

  return (
    <YStack flex={1}>
      <XStack items="center" gap="3" px="4" pb="2">
        <YStack flex={1} minW={0}>
          <Heading level={1} fontSize="6" lineHeight="24px" numberOfLines={1}>
            {t(modeTitleKeys[attempt.mode])}
          </Heading>
          <SizableText size="2" color="textMuted">
            {t('games.difficulty', { tier: difficulty })}
          </SizableText>
        </YStack>
        <SizableText size="4" fontWeight="700" aria-live="polite">
          {t('games.round', { current: index + 1 })}
        </SizableText>
        <QuitButton disabled={!canQuit} onQuit={abandon} />
      </XStack>
      <YStack position="relative" flex={1}>
        {/* Each round begins at the top, and with an order of its own. */}
        <ScrollView key={round.id}>
          <YStack px="4" pb={20}>
            {round.mode === 'guess_album' ? (
              <GuessAlbumRoundView round={round} {...roundProps} />
            ) : (
              <ChronologyRoundView round={round} {...roundProps} />
            )}
          </YStack>
        </ScrollView>
        {given ? (
          <GameAnswerToast
            verdict={given.verdict}
            difficulty={difficulty}
            onComplete={answered && continueAfterFeedback}
          />
        ) : null}
      </YStack>
    </YStack>
  );
}

/** So that the game can go on without a connection. What a lost one cut short is fetched when it is back. */
function usePicturesAhead(rounds: GameRound[] | undefined, isOnline: boolean) {
  useEffect(() => {
    if (!rounds || !isOnline) return;
    // The mode decides where the pictures are: in a chronology round on its items, otherwise on
    // the photocard and the choices.
    const pictured = rounds.flatMap((round) =>
      round.mode === 'chronology' ? round.items : [round.photocard, ...round.choices],
    );
    // `image ?? []` lets `flatMap` drop items without a picture, and the set asks for a shared one
    // once: 'a', null, 'a' becomes just 'a'.
    preloadPictures([...new Set(pictured.flatMap(({ image }) => image ?? []))]);
  }, [rounds, isOnline]);
}

function QuitButton({ disabled, onQuit }: { disabled: boolean; onQuit: () => Promise<void> }) {
  const { t } = useAppTranslation();
  const confirm = useConfirm();

  // Called with `void`, so a failing `onQuit` has to be caught inside; the player gets an alert
  // and the game stays on screen.
  async function quit() {
    const isConfirmed = await confirm({
      title: t('games.quit.title'),
      message: t('games.quit.message'),
      confirmText: t('games.quit.confirm'),
      isDestructive: true,
    });
    if (!isConfirmed) return;
    await onQuit().catch(() => showAlert({ title: t('games.quit.errorTitle'), message: t('errors.default') }));
  }

  return <StepButton icon={X} label={t('games.quit.label')} disabled={disabled} onPress={() => void quit()} />;
}
