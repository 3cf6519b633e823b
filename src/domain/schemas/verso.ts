import { z } from 'zod';
import { maxLength, trimmedString, uuidList } from './fields';
import { pageSizeParameter, paginationSchema } from './pagination';

/** A verso is the back image that several photocards may share. */
export const versoSearchSchema = paginationSchema.extend({
  pageSize: pageSizeParameter.default(24),
  /** Sent as one text, the ids separated by commas. */
  albumIds: z
    .string()
    .transform((ids) => ids.split(',').filter(Boolean))
    .pipe(uuidList(100))
    .optional(),
  artistId: z.uuid().optional(),
  search: trimmedString.check(maxLength(200)).optional(),
});

export const versoReconciliationSchema = z.object({
  comparedIds: z.array(z.uuid()).min(1),
  selectedIds: z.array(z.uuid()),
  referenceId: z.uuid().optional(),
  blockId: z.uuid().optional(),
});

export const replaceVersoReferenceSchema = z.object({ sourceVersoId: z.uuid() });

/** Takes only a fresh upload: any other key could name somebody else's picture. */
export const replaceVersoImageSchema = z.object({
  imageKey: z
    .string()
    .check(maxLength(255))
    .regex(/^tmp\/[A-Za-z0-9_-]+$/),
});
