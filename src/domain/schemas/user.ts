import { z } from 'zod';

import { Role } from '@/domain/roles';
import { paginationSchema } from '@/domain/schemas/pagination';
import { flagParameter } from '@/domain/schemas/queryFields';

export const filterUserSchema = paginationSchema.extend({
  role: z.enum(Role).optional(),
  banned: flagParameter.optional(),
});
