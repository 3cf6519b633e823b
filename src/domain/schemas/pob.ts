import { z } from 'zod';

import { textUpTo, trimmedString } from '@/domain/schemas/fields';
import { proposalRevisionSchema } from '@/domain/schemas/proposalRevision';
import { includeProposedFilterSchema } from '@/domain/schemas/queryFields';
import { createToUpdate } from '@/domain/schemas/updateForm';

/** A pre-order benefit: a shop's bonus to which photocards belong. */
export const createPobSchema = z.object({
  name: textUpTo(128, 'Name').min(1),
});

export const updatePobSchema = createToUpdate(createPobSchema);

export const updatePobProposalSchema = updatePobSchema.extend({
  expectedProposalRevision: proposalRevisionSchema,
});

export const filterPobSchema = z.object({
  name: trimmedString.max(128).optional(),
  includeProposed: includeProposedFilterSchema,
  includeCreationProposalStatus: includeProposedFilterSchema,
});
