import { z } from 'zod';

import { anySortField, catalogueFilterFields } from '@/domain/schemas/catalogueFields';
import { imageKey, requiredText, zPublicId } from '@/domain/schemas/fields';
import { proposalRevisionSchema } from '@/domain/schemas/proposalRevision';
import { createToUpdate } from '@/domain/schemas/updateForm';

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
