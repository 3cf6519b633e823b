import { z } from 'zod';
import { optionalIsoCountryCodeSchema } from './country';
import { maxLength, trimmedString, uuidList } from './fields';
import { paginationSchema } from './pagination';

/** The complete list of a collector's favourites, in their order. */
const favouriteIds = uuidList(1000);

/** Absent fields stay as they are; an empty text clears one. */
export const updateProfileSchema = z.object({
  bio: trimmedString.check(maxLength(500)).optional(),
  twitter: trimmedString.check(maxLength(15)).optional(),
  instagram: trimmedString.check(maxLength(30)).optional(),
  discord: trimmedString.check(maxLength(32)).optional(),
  country: optionalIsoCountryCodeSchema.optional(),
  stans: favouriteIds.optional(),
});

export const profileListSchema = paginationSchema.extend({
  /** "personalized" puts first who shares the collector's favourite artists. */
  sortBy: z.enum(['followers', 'personalized']).optional(),
});

export const updateFollowSchema = z.object({ notify: z.boolean() });

export const updateProfileStansSchema = z.object({ artistIds: favouriteIds });

export const updateProfileBiasesSchema = z.object({ memberIds: favouriteIds });
