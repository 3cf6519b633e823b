/*
 * Builds the rounds, attempts and refusals that the tests of free play share. Ids are predictable:
 * rounds count from r1 and choices from c1, and each prepared answer is c1. The tiers show 3, 4
 * and 5 choices at difficulties 1, 2 and 3, so a round's capacity decides how high its difficulty
 * can go.
 */
import { ApiError, createRefusedRequestError } from '@/core/api/ApiError';
import type { GameAttempt, GuessAlbumRound } from '@/domain/records/games';

export const createRound = (id: string, capacity: number): GuessAlbumRound => ({
  id,
  mode: 'guess_album',
  photocard: { image: 'card' },
  choices: Array.from({ length: capacity }, (_, index) => ({ id: `c${index + 1}`, label: 'Album', image: null })),
});

/** A round for each capacity, the first ones answered with `verdicts`. Each right answer leads one tier up. */
export const createAttempt = (capacities = [5, 5], verdicts: boolean[] = []): GameAttempt => ({
  id: 'attempt',
  mode: 'guess_album',
  scope: { type: 'all' },
  rounds: capacities.map((capacity, index) => createRound(`r${index + 1}`, capacity)),
  answers: verdicts.map((isCorrect, index) => ({ roundId: `r${index + 1}`, answer: 'c1', difficulty: 1, isCorrect })),
  difficultyConfig: {
    baselineDifficulty: 1,
    correctAnswersToAdvance: 1,
    tiers: [1, 2, 3].map((difficulty) => ({ difficulty, choiceCount: difficulty + 2 })),
  },
  maximumScore: capacities.length,
});

export const refusal = (status: number) =>
  new ApiError('Refused', status, null, createRefusedRequestError().diagnostics);
