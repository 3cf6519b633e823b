import { z } from 'zod';
import { membersSortFields } from '@/domain/enums/sorting';
import { aliases, catalogueFilterFields, fromArtistIds } from './catalogueFields';
import { dateText, imageKey, requiredText, textUpTo, zPublicId } from './fields';
import { proposalRevisionSchema } from './proposalRevision';
import { numberParameter, queryArraySchema } from './queryFields';
import { createToUpdate } from './updateForm';

const memberAffiliationSchema = z.object({
  artistId: z.uuid(),
  joinDate: dateText.nullable(),
  leaveDate: dateText.nullable(),
  positions: z.array(textUpTo(64, 'Position')).max(100).optional(),
});

export const createMemberSchema = z
  .object({
    name: requiredText(128, 'Name'),
    publicId: zPublicId,
    aliases: aliases.optional(),
    /** Null for a member without a picture. */
    imageKey: imageKey.nullable(),
    birthDate: dateText.nullable(),
    problematic: z.boolean().optional(),
    mainArtistId: z.uuid().nullish(),
    artists: z.array(memberAffiliationSchema).max(100).optional(),
  })
  .refine(
    ({ mainArtistId, artists = [] }) => !mainArtistId || artists.some(({ artistId }) => artistId === mainArtistId),
    { path: ['mainArtistId'], error: "L'artiste principal doit faire partie des artistes sélectionnés" },
  );

export const updateMemberSchema = createToUpdate(createMemberSchema);

export const updateMemberProposalSchema = updateMemberSchema.extend({
  expectedProposalRevision: proposalRevisionSchema,
});

export const filterMemberSchema = z.object({
  ...catalogueFilterFields,
  fromArtistIds,
  /** "personalized" puts first what the collector follows. */
  sortBy: z.enum([...membersSortFields, 'personalized']).optional(),
});

/** Narrows a member's albums to those of some artists. */
export const memberAlbumsSchema = z.object({ artistIds: queryArraySchema(z.uuid()).optional() });

/** Days are not held to the length of their month: an impossible one simply has no birthdays. */
export const memberBirthdaysSchema = z.object({
  month: numberParameter(z.int().min(1).max(12)),
  day: numberParameter(z.int().min(1).max(31)),
});
