import { z } from 'zod';
import { userProposalStatuses } from '@/domain/enums/proposals';
import { paginationSchema } from './pagination';
import { proposalRevisionQueryValueSchema } from './proposalRevision';

/** The query of a collector's own proposals. */
export const userProposalListQuerySchema = paginationSchema.extend({
  status: z.enum(userProposalStatuses).optional(),
});

export const photocardProposalEditQuerySchema = z.object({
  proposalRevision: proposalRevisionQueryValueSchema.optional(),
  /** The revision of the photocard that the proposal changes; absent when it proposes a new one. */
  expectedTargetProposalRevision: proposalRevisionQueryValueSchema.optional(),
});
