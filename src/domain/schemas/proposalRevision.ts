import { z } from 'zod';
import { numberParameter } from './queryFields';

/**
 * The service counts the revisions of every proposal. An update names the one that its author has seen,
 * so that nobody overwrites what they have not read.
 */
export const proposalRevisionSchema = z.int().min(0);

export const proposalRevisionQueryValueSchema = numberParameter(proposalRevisionSchema);

export const expectedProposalRevisionSchema = proposalRevisionSchema.optional();

export const expectedProposalRevisionQuerySchema = z.object({
  expectedProposalRevision: proposalRevisionQueryValueSchema.optional(),
});
