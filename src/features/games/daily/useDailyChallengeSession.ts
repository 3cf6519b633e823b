import { useEffect, useState, useSyncExternalStore } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { DailyChallengeChoice } from '@/domain/records/games';
import { playNotificationHaptic } from '@/platform/haptics';
import { preloadPictures } from '@/ui/image/Picture';
import { projectDailyChallengeSession } from './challengeMachine';
import { createDailyChallengeSession, type RoundClock } from './createDailyChallengeSession';
import { useStartDailyChallengeAttempt, useSubmitDailyChallengeAnswer } from './mutations';
import { useDailyChallengeLeaderboards, useDailyChallengeStatus } from './queries';

/** The challenge for as long as its screen is open. The time left is read from `clock`, by whatever shows it. */
export function useDailyChallengeSession() {
  const { t } = useAppTranslation();
  const status = useDailyChallengeStatus();
  const { mutateAsync: startAttempt } = useStartDailyChallengeAttempt();
  const { mutateAsync: submitAnswer } = useSubmitDailyChallengeAnswer();
  const [session] = useState(() =>
    createDailyChallengeSession({
      start: startAttempt,
      submit: (submission, signal) => submitAnswer({ submission, signal }),
      refetchStatus: () => void status.refetch(),
      feedback({ isCorrect, nextRound }) {
        playNotificationHaptic(isCorrect ? 'success' : 'error');
        // The next round's time begins after the verdict, and shouldn't be spent on loading.
        if (nextRound) preloadPictures([nextRound.photocard, ...nextRound.choices].flatMap(({ image }) => image ?? []));
      },
    }),
  );

  const project = useShallow(projectDailyChallengeSession);
  const { phase, completed, activeAttempt, currentRound, feedback } = useSyncExternalStore(session.subscribe, () =>
    project(session.getSnapshot()),
  );

  const { challengeId, playState } = status.data ?? {};
  useEffect(() => {
    if (challengeId) session.syncStatus({ challengeId, completed: playState === 'completed' });
  }, [session, challengeId, playState]);

  const { daily, monthly } = useDailyChallengeLeaderboards(completed);
  const config = activeAttempt?.config ?? status.data?.config;
  // After a lost reply, or when it was played elsewhere too, our copy of the attempt lacks answers.
  const answers = activeAttempt?.answers.length === config?.roundCount ? activeAttempt?.answers : undefined;
  // Points are only ever added, so the newer score is the higher one.
  const totalScore = Math.max(activeAttempt?.attempt.totalScore ?? 0, status.data?.attempt?.totalScore ?? 0);
  const errorTexts: Partial<Record<typeof phase, string>> = {
    startError: t('dailyChallenge.startError'),
    submitError: t('dailyChallenge.submitError'),
  };
  const clock: RoundClock = session;

  return {
    status,
    activeAttempt,
    actionError: errorTexts[phase] ?? null,
    completed,
    config,
    displayedRound: feedback?.round ?? currentRound,
    feedback,
    clock,
    correctCount: answers?.filter(({ isCorrect }) => isCorrect).length ?? null,
    totalScore,
    dailyRank: daily.data?.currentUserRank ?? null,
    monthlyUser: monthly.data?.currentUser ?? null,
    monthlyRank: monthly.data?.currentUserRank ?? null,
    isLoadingRanks: daily.isLoading || monthly.isLoading,
    areRanksUnknown: !daily.data || !monthly.data,
    isStarting: phase === 'starting',
    isSubmitting: phase === 'submitting',
    start: session.start,
    selectChoice: ({ memberId }: DailyChallengeChoice) => session.selectChoice(memberId),
  };
}
