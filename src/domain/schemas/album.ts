import { z } from 'zod';
import { albumsSortFields } from '@/domain/enums/sorting';
import { catalogueFilterFields, fromArtistIds, readOnlyFields } from './catalogueFields';
import { dateText, imageKey, requiredText, uuidList, zPublicId } from './fields';
import { expectedProposalRevisionSchema } from './proposalRevision';
import { createToUpdate } from './updateForm';

const createAlbumVersionSchema = z.object({
  /** Absent or null for a version that does not exist yet. */
  id: z.uuid().nullish(),
  version: requiredText(64, 'Version'),
});

export const createAlbumSchema = z.object({
  name: requiredText(128, 'Name'),
  publicId: zPublicId,
  imageKey,
  releaseDate: dateText,
  type: requiredText(32, 'Type'),
  isCompleted: z.boolean().optional(),
  artistIds: uuidList(100).default([]),
  versions: z.array(createAlbumVersionSchema).max(100).default([]),
  ...readOnlyFields,
});

export const updateAlbumSchema = createToUpdate(createAlbumSchema);

export const updateAlbumProposalSchema = updateAlbumSchema.extend({
  expectedProposalRevision: expectedProposalRevisionSchema,
});

export const filterAlbumSchema = z.object({
  ...catalogueFilterFields,
  fromArtistIds,
  sortBy: z.enum(albumsSortFields).optional(),
});

/** How many copies of an album, or of one of its versions, a collector owns. */
export const setAlbumPossessionQuantitySchema = z.object({
  /** Absent or null for copies whose version is not known. */
  albumVersionId: z.uuid().nullish(),
  quantity: z.int().min(0).max(999),
});
