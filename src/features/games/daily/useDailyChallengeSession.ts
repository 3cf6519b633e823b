import { useEffect, useState, useSyncExternalStore } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { DailyChallengeChoice } from '@/domain/records/games';
import { playNotificationHaptic } from '@/platform/haptics';
import { isAttemptCompleted } from './attempt';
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
      feedback: ({ isCorrect }) => playNotificationHaptic(isCorrect ? 'success' : 'error'),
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
  // Ended by the status, after a lost reply or on another device, our copy lacks the last answers and their points.
  const countedAttempt = completed && !isAttemptCompleted(activeAttempt) ? null : activeAttempt;
  const errorTexts: Partial<Record<typeof phase, string>> = {
    startError: t('dailyChallenge.startError', 'Could not start the challenge. Check your connection and try again.'),
    submitError: t('dailyChallenge.submitError', 'Could not submit your answer. Check your connection and try again.'),
  };
  const clock: RoundClock = session;

  return {
    status,
    activeAttempt,
    actionError: errorTexts[phase] ?? null,
    completed,
    config: activeAttempt?.config ?? status.data?.config,
    displayedRound: feedback?.round ?? currentRound,
    feedback,
    clock,
    correctCount: countedAttempt?.answers.filter(({ isCorrect }) => isCorrect).length ?? null,
    totalScore: countedAttempt?.attempt.totalScore ?? status.data?.attempt?.totalScore ?? 0,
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
