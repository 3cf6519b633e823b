/*
 * Checks a session read from storage before the app plays it. The schemas mirror the GameSession
 * type by hand and are built from the inside out, from options and rounds to the attempt and the
 * whole state. If any part fails, the entire session is dropped and none is repaired.
 */
import { z } from 'zod';
import { startGameAttemptSchema } from '@/domain/schemas/games';
import type { GameSession } from './gameSession';

const difficulty = z.union([z.string(), z.number()]);
const options = z.array(z.object({ id: z.string(), label: z.string(), image: z.string().nullable() }));
const answer = z.object({ roundId: z.string(), answer: z.union([z.string(), z.array(z.string())]), difficulty });

/**
 * `mode` selects the shape, so a round must bring choices or items to match it.
 */
const round = z.discriminatedUnion('mode', [
  z.object({
    id: z.string(),
    mode: z.literal('guess_album'),
    photocard: z.object({ image: z.string() }),
    choices: options,
  }),
  z.object({ id: z.string(), mode: z.literal('chronology'), items: options }),
]);

const attempt = startGameAttemptSchema.extend({
  id: z.string(),
  rounds: z.array(round),
  answers: z.array(answer.extend({ isCorrect: z.boolean() })),
  difficultyConfig: z.object({
    baselineDifficulty: difficulty,
    correctAnswersToAdvance: z.number(),
    tiers: z.array(z.object({ difficulty, choiceCount: z.number() })).min(1),
  }),
  score: z.number().optional(),
  maximumScore: z.number(),
});

/** Otherwise the tab would have no round to show, and no way out. */
function isAtValidRound({ attempt: { rounds }, currentRoundIndex, status }: GameSession): boolean {
  // With two rounds, a playing session may stand at index 0 or 1. The other states may also stand
  // at 2, since answering the last round moves the index past it.
  return status === 'playing' ? currentRoundIndex < rounds.length : currentRoundIndex <= rounds.length;
}

/**
 * Zod drops keys that an object schema doesn't name, so a new session field must be added here too
 * or it is lost on restart. It should be optional, like isRefused, if sessions saved without it
 * are to stay readable.
 */
const storedState = z.object({
  session: z
    .object({
      completionId: z.string(),
      completedAt: z.string().nullable(),
      ownerUserId: z.string().nullable(),
      attempt,
      answers: z.array(answer),
      correctness: z.array(z.boolean().nullable()),
      currentRoundIndex: z.int().min(0),
      difficulty,
      score: z.number(),
      status: z.enum(['playing', 'feedback', 'pending_sync', 'synced']),
      lastAnswerCorrect: z.boolean().nullable(),
      isRefused: z.boolean().optional(),
    })
    .refine(isAtValidRound),
});

/** A session of another shape counts as none: the service's active attempt brings the game back. */
export const readStoredSession = (state: unknown): GameSession | null =>
  storedState.safeParse(state).data?.session ?? null;
