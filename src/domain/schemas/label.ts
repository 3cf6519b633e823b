/*
 * Checks labels on creation, on update, in proposals and in list filters. The update form is
 * derived from the creation form and the proposal form extends the update, so a new label field
 * reaches all three.
 */
import { z } from 'zod';
import { anySortField, catalogueFilterFields } from './catalogueFields';
import { imageKey, requiredText, zPublicId } from './fields';
import { proposalRevisionSchema } from './proposalRevision';
import { createToUpdate } from './updateForm';

export const createLabelSchema = z.object({
  name: requiredText(128, 'Name'),
  publicId: zPublicId.optional(),
  imageKey,
});

export const updateLabelSchema = createToUpdate(createLabelSchema);

export const updateLabelProposalSchema = updateLabelSchema.extend({
  expectedProposalRevision: proposalRevisionSchema,
});

export const filterLabelSchema = z.object({
  ...catalogueFilterFields,
  sortBy: anySortField,
});
