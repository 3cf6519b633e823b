/*
 * Checks what is sent to save a collection goal or add cards to it, and describes the goal that is
 * read back. Saving builds on the update schema and adds one rule, that a card must be left; an
 * update may empty the goal.
 */
import { z } from 'zod';
import type { CollectionGoal } from '@/domain/records/goals';
import { maxLength, trimmedNonEmptyString, uuidList } from './fields';

/**
 * Keeps the first place of each id: [b, a, b] becomes [b, a].
 */
const withoutRepeats = (ids: string[]) => [...new Set(ids)];

/**
 * The limit is tested before repeats are dropped, so 1001 copies of one id are refused.
 */
const goalPhotocardIds = uuidList(1000);

export const updateCollectionGoalSchema = z.object({
  /** The goal's photocards when editing began. */
  originalPhotocardIds: goalPhotocardIds.optional(),
  name: trimmedNonEmptyString().check(maxLength(100)),
  photocardIds: goalPhotocardIds.transform(withoutRepeats),
});

export const saveCollectionGoalSchema = updateCollectionGoalSchema.refine(
  ({ photocardIds }) => photocardIds.length > 0,
  { path: ['photocardIds'], error: 'Select at least one photocard' },
);

export const addGoalWantedCardsSchema = z.object({
  photocardIds: goalPhotocardIds.min(1).transform(withoutRepeats),
});

export const collectionGoalSchema = z.object({
  id: z.uuid(),
  name: z.string(),
  total: z.number(),
  owned: z.number(),
  removedCount: z.number(),
  mergedCount: z.number(),
  cards: z.array(z.object({ id: z.uuid(), image: z.string(), owned: z.boolean() })),
}) satisfies z.ZodType<CollectionGoal>;
