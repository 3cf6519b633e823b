/*
 * Checks the name of a pre-order benefit when it is created, changed or searched for.
 */
import { z } from 'zod';
import { maxLength, requiredText, trimmedString } from './fields';
import { proposalRevisionSchema } from './proposalRevision';
import { includeProposedFilterSchema } from './queryFields';
import { createToUpdate } from './updateForm';

/** A pre-order benefit: a shop's bonus to which photocards belong. */
export const createPobSchema = z.object({
  name: requiredText(128, 'Name'),
});

const updatePobSchema = createToUpdate(createPobSchema);

/**
 * The revision is required here, unlike in a photocard update, so a change that does not name one
 * is refused. Revision 0 is valid.
 */
export const updatePobProposalSchema = updatePobSchema.extend({
  expectedProposalRevision: proposalRevisionSchema,
});

/**
 * Both flags accept exactly "true" or "false".
 */
export const filterPobSchema = z.object({
  name: trimmedString.check(maxLength(128)).optional(),
  includeProposed: includeProposedFilterSchema,
  includeCreationProposalStatus: includeProposedFilterSchema,
});
