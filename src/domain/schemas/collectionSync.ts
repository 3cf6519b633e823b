import { z } from 'zod';
import { maxLength } from './fields';
import { cardStatusValues, listUserPhotocardsSchema } from './userPhotocard';

/** Asks for one view of a collection. Strict: a filter that the service overlooked would fill the view wrongly. */
export const collectionSyncRequestSchema = z.strictObject({
  filters: listUserPhotocardsSchema.extend({ status: z.enum(cardStatusValues) }).strict(),
  cursor: z.string().min(1).check(maxLength(8192)).optional(),
  action: z.enum(['refresh', 'next', 'rebuild']).default('refresh'),
});
