import { z } from 'zod';
import { Proposal } from '@/domain/enums/proposals';
import { maxLength, textUpTo, trimmedString } from './fields';
import { includeProposedFilterSchema, proposalFilterSchema, sortOrderSchema } from './queryFields';

/** Fields that only the service sets. Clients may send back what they read, so they are accepted. */
export const readOnlyFields = {
  image: textUpTo(255, 'Image URL').optional(),
  proposal: z.enum(Proposal).optional(),
  createdById: z.uuid().optional(),
};

export const aliases = z.array(textUpTo(128, 'Alias')).max(100);

/** What the lists of albums, artists, labels and members have in common as filters. */
export const catalogueFilterFields = {
  name: trimmedString.check(maxLength(100)).optional(),
  sortOrder: sortOrderSchema,
  proposal: proposalFilterSchema,
  includeProposed: includeProposedFilterSchema,
  includeCreationProposalStatus: includeProposedFilterSchema,
};

/** Artist ids joined by commas: room for 100. */
export const fromArtistIds = trimmedString.check(maxLength(100 * 36 + 99)).optional();

/** For lists that can be sorted by any of their fields. */
export const anySortField = trimmedString.check(maxLength(50)).optional();
