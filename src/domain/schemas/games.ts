/*
 * Checks the bodies that start a game attempt, complete it with its answers, or answer the daily
 * challenge. The exported types are inferred from the schemas, so the two cannot drift apart.
 */
import { z } from 'zod';
import { timeText, uuidList } from './fields';

/**
 * The scope's type selects which shape applies: 'artist' needs an artistId, while one sent with
 * 'all' is dropped.
 */
export const startGameAttemptSchema = z.object({
  mode: z.enum(['guess_album', 'chronology']),
  scope: z.discriminatedUnion('type', [
    z.object({ type: z.literal('all') }),
    z.object({ type: z.literal('saved_artists') }),
    z.object({ type: z.literal('artist'), artistId: z.uuid() }),
  ]),
});
export type StartGameAttempt = z.infer<typeof startGameAttemptSchema>;

/**
 * Either a single id or a list of up to 20; an empty list passes.
 */
export const gameRoundAnswerSchema = z.object({ answer: z.union([z.uuid(), uuidList(20)]) });

export const completeGameAttemptSchema = z.object({
  completionId: z.uuid(),
  completedAt: timeText,
  answers: z
    .array(gameRoundAnswerSchema.extend({ roundId: z.uuid(), difficulty: z.union([z.number(), z.string()]) }))
    .max(100),
});
export type GameCompletion = z.infer<typeof completeGameAttemptSchema>;

export const dailyChallengeAnswerSchema = z.object({
  /** Null when the time ran out. */
  selectedMemberId: z.uuid().nullable(),
  remainingMs: z.number().min(0),
  elapsedMs: z.number().min(0),
});
export type DailyChallengeAnswerBody = z.infer<typeof dailyChallengeAnswerSchema>;
