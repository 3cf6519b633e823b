import { z } from 'zod';
import { maxLength } from './fields';
import { numberParameter } from './queryFields';

/** What the previous page gave; absent for the first page. */
const cursor = z.string().check(maxLength(500)).optional();

const pageLimit = numberParameter(z.int().min(1).max(30));

export const listTradingMatchesSchema = z.object({
  /** Narrows the matches to the cards of a collection goal. */
  goalId: z.uuid().optional(),
  section: z.enum(['mutual', 'partial']).default('mutual'),
  cursor,
  limit: pageLimit.default(12),
});

/** The cards that two collectors could give each other; `requestId` names the request being edited. */
const tradingCandidateLotsQuerySchema = z.object({ requestId: z.uuid().optional() });

export const tradingCandidateLotPageQuerySchema = tradingCandidateLotsQuerySchema.extend({
  side: z.enum(['viewer', 'candidate']),
  cursor,
  limit: pageLimit.default(24),
});
