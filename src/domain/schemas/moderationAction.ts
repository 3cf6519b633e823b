import { z } from 'zod';

/** Merges a duplicate into the record that stays. */
const moderationMergeSchema = z
  .object({
    sourceEntityId: z.uuid(),
    targetEntityId: z.uuid(),
  })
  .refine(({ sourceEntityId, targetEntityId }) => sourceEntityId !== targetEntityId, {
    path: ['targetEntityId'],
    error: 'Source and target must be different',
  });

/** What a moderator does about a reported catalogue record. */
export const entityReportActionSchema = z.discriminatedUnion('action', [
  z.object({ action: z.literal('mark_as_reviewed') }),
  z.object({ action: z.literal('delete_entity') }),
  moderationMergeSchema.safeExtend({ action: z.literal('merge_duplicate') }),
]);
