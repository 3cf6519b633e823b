import { z } from 'zod';
import { SEARCH_LIMIT_DEFAULT, SEARCH_LIMIT_MAX, SearchEntityType } from '@/domain/enums/search';
import { maxLength, trimmedString } from './fields';
import { includeProposedFilterSchema, numberParameter } from './queryFields';

export const globalSearchSchema = z.object({
  /** Blanks alone are a search that finds nothing. */
  q: trimmedString.check(maxLength(100)).default(''),
  /** Hits for each kind. */
  limit: numberParameter(z.int().min(1).max(SEARCH_LIMIT_MAX)).default(SEARCH_LIMIT_DEFAULT),
  type: z.enum(SearchEntityType).optional(),
  includeProposed: includeProposedFilterSchema,
});
