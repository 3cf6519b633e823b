/*
 * Adds optional filters by role and ban to the paging query, with no default for either.
 */
import { z } from 'zod';
import { Role } from '@/domain/roles';
import { paginationSchema } from './pagination';
import { flagParameter } from './queryFields';

export const filterUserSchema = paginationSchema.extend({
  role: z.enum(Role).optional(),
  banned: flagParameter.optional(),
});
