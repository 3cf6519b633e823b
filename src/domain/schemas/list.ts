/*
 * Checks a list on creation and derives the update form from the same fields, limits included.
 */
import { z } from 'zod';
import { requiredText, textUpTo } from './fields';
import { createToUpdate } from './updateForm';

export const createListSchema = z.object({
  name: requiredText(64, 'Name'),
  position: z.number(),
  description: textUpTo(500, 'Description').optional(),
});

export const updateListSchema = createToUpdate(createListSchema);
