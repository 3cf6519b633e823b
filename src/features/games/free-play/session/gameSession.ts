import {
  capGameDifficultyForCapacity,
  type GameDifficulty,
  resolveGameDifficultySequence,
} from '@/domain/games/difficulty';
import type { GameAnswer, GameAttempt, GameRoundAnswer } from '@/domain/records/games';

/** The attempt as the device plays it, with or without a connection. */
export type GameSession = {
  /** The same in every sending of this session's completion. */
  completionId: string;
  /** When the last round was answered here. */
  completedAt: string | null;
  ownerUserId: string | null;
  attempt: GameAttempt;
  answers: GameRoundAnswer[];
  /** One for each answer; null where the service has not judged it yet. */
  correctness: (boolean | null)[];
  /** The next round to answer. */
  currentRoundIndex: number;
  /** That of the next round. */
  difficulty: GameDifficulty;
  score: number;
  status: 'playing' | 'feedback' | 'pending_sync' | 'synced';
  /** During "feedback" only. */
  lastAnswerCorrect: boolean | null;
  /** The service will never take its completion, for example because the attempt was left on another device. */
  isRefused?: boolean;
};

function capForRound({ rounds, difficultyConfig }: GameAttempt, index: number, difficulty: GameDifficulty) {
  const round = rounds[index];
  if (!round) return difficulty;
  const options = round.mode === 'guess_album' ? round.choices : round.items;
  return capGameDifficultyForCapacity(difficulty, options.length, difficultyConfig);
}

const getStatusAt = ({ rounds }: GameAttempt, index: number) => (index < rounds.length ? 'playing' : 'pending_sync');

const readJudgedAnswers = ({ answers }: GameAttempt) => ({
  answers: answers.map(({ roundId, answer, difficulty }) => ({ roundId, answer, difficulty })),
  correctness: answers.map(({ isCorrect }) => isCorrect),
});

/** Goes on behind the answers that the service has recorded. */
export function createGameSession(attempt: GameAttempt, ownerUserId: string | null = null): GameSession {
  const { answers, correctness } = readJudgedAnswers(attempt);
  const config = attempt.difficultyConfig;
  const reached = resolveGameDifficultySequence(correctness, config).at(-1) ?? config.baselineDifficulty;
  return {
    completionId: attempt.id,
    completedAt: null,
    ownerUserId,
    attempt,
    answers,
    correctness,
    currentRoundIndex: answers.length,
    difficulty: capForRound(attempt, answers.length, reached),
    score: correctness.filter(Boolean).length,
    status: getStatusAt(attempt, answers.length),
    lastAnswerCorrect: null,
  };
}

/** Without `nextDifficulty` the game goes on at the one it has. */
export function answerCurrentRound(
  session: GameSession,
  answer: GameAnswer,
  isCorrect: boolean | null,
  nextDifficulty = session.difficulty,
  now = new Date(),
): GameSession {
  const { attempt, difficulty } = session;
  const round = attempt.rounds[session.currentRoundIndex];
  if (session.status !== 'playing' || !round) return session;
  const nextIndex = session.currentRoundIndex + 1;
  return {
    ...session,
    answers: [...session.answers, { roundId: round.id, answer, difficulty }],
    correctness: [...session.correctness, isCorrect],
    currentRoundIndex: nextIndex,
    completedAt: nextIndex === attempt.rounds.length ? now.toISOString() : null,
    difficulty: capForRound(attempt, nextIndex, nextDifficulty),
    score: session.score + (isCorrect ? 1 : 0),
    status: 'feedback',
    lastAnswerCorrect: isCorrect,
  };
}

export function continueAfterFeedback(session: GameSession): GameSession {
  if (session.status !== 'feedback') return session;
  return { ...session, status: getStatusAt(session.attempt, session.currentRoundIndex), lastAnswerCorrect: null };
}

/** The service's completed attempt has the last word on answers and score. */
export function synchronizeGameSession(session: GameSession, attempt: GameAttempt): GameSession {
  if (session.status !== 'pending_sync' || attempt.id !== session.attempt.id) return session;
  return {
    ...session,
    ...readJudgedAnswers(attempt),
    attempt,
    score: attempt.score ?? session.score,
    status: 'synced',
  };
}

// The round that was just answered stays on the screen under its verdict.

export const getDisplayedGameRoundIndex = ({ status, currentRoundIndex }: GameSession): number =>
  status === 'feedback' ? Math.max(0, currentRoundIndex - 1) : currentRoundIndex;

export const getDisplayedGameDifficulty = ({ status, answers, difficulty }: GameSession): GameDifficulty =>
  status === 'feedback' ? (answers.at(-1)?.difficulty ?? difficulty) : difficulty;

/** Leaving drops the session, and with it whatever the service has not received. */
export const canLeaveGameResult = (status: GameSession['status']): boolean => status === 'synced';

/** Null while answers wait for the service's verdict. */
export const gameResultScore = ({ status, correctness, score }: GameSession): number | null =>
  status === 'synced' || !correctness.includes(null) ? score : null;
