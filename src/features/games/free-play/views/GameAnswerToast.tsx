/*
 * Lays a banner with the verdict over the round, without catching touches. Given an `onComplete`,
 * it also starts a timer and a bar that empties over the same duration, so the bar runs out as the
 * callback fires.
 */
import { useEffect } from 'react';
import { View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { GameDifficulty } from '@/domain/games/difficulty';
import { ProgressFill } from '@/ui/motion/ProgressFill';
import { VerdictBanner } from '../../VerdictBanner';
import { type Verdict, verdictLooks } from '../../verdictLooks';

const GAME_FEEDBACK_DURATION_MS = 3000;

interface GameAnswerToastProps {
  verdict: Verdict;
  difficulty: GameDifficulty;
  /** Called when its time is over; another function starts it anew. Without one, the toast waits for the verdict. */
  onComplete?: () => void;
}

export function GameAnswerToast({ verdict, difficulty, onComplete }: GameAnswerToastProps) {
  const { t } = useAppTranslation();
  useEffect(() => {
    // The effect hangs on the identity of the function: one made anew in each render would start
    // the three seconds over each time.
    if (!onComplete) return;
    const timer = setTimeout(onComplete, GAME_FEEDBACK_DURATION_MS);
    // Keeps a toast that has gone, or a replaced callback, from still moving the game on.
    return () => clearTimeout(timer);
  }, [onComplete]);
  const titles = {
    right: t('games.correct'),
    wrong: t('games.incorrect'),
    saved: t('games.answerSaved'),
    checking: t('dailyChallenge.submitting'),
  };

  return (
    <View position="absolute" t={0} l="4" r="4" pointerEvents="none">
      <VerdictBanner verdict={verdict} title={titles[verdict]} detail={t('games.difficulty', { tier: difficulty })}>
        <View position="relative" height={5}>
          {onComplete && (
            <ProgressFill
              initialProgress={1}
              progress={0}
              duration={GAME_FEEDBACK_DURATION_MS}
              color={verdictLooks[verdict].line}
            />
          )}
        </View>
      </VerdictBanner>
    </View>
  );
}
