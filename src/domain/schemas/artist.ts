import { z } from 'zod';
import { aliases, anySortField, catalogueFilterFields, readOnlyFields } from './catalogueFields';
import { dateText, imageKey, requiredText, textUpTo, uuidList, zPublicId } from './fields';
import { proposalRevisionSchema } from './proposalRevision';
import { flagParameter, queryArraySchema } from './queryFields';
import { createToUpdate } from './updateForm';

export const createArtistSchema = z.object({
  name: requiredText(128, 'Name'),
  publicId: zPublicId,
  aliases: aliases.optional(),
  imageKey,
  countries: z.array(textUpTo(64, 'Country')).max(20).optional(),
  soloist: z.boolean().optional(),
  debutDate: dateText.nullish(),
  disbandDate: dateText.nullish(),
  problematic: z.boolean().optional(),
  labelId: z.uuid().nullish(),
  /** The groups that this artist belongs to. */
  parentIds: uuidList(20).optional(),
  /** Its sub-units. */
  childIds: uuidList(50).optional(),
  ...readOnlyFields,
});

export const updateArtistSchema = createToUpdate(createArtistSchema);

export const updateArtistProposalSchema = updateArtistSchema
  .omit({ proposal: true, createdById: true, image: true })
  .extend({ expectedProposalRevision: proposalRevisionSchema });

export const filterArtistSchema = z.object({
  ...catalogueFilterFields,
  ids: queryArraySchema(z.uuid()).optional(),
  sortBy: anySortField,
  managedOnly: flagParameter.optional(),
});
