import { z } from 'zod';
import { CARD_STATUS } from '@/domain/enums/photocards';
import { ARTIST_MEMBER_SORT_OPTIONS, HOME_SORT_OPTIONS } from '@/domain/enums/sorting';
import { maxLength, trimmedNonEmptyString, uuidList } from './fields';
import { numberParameter } from './queryFields';

const query = trimmedNonEmptyString().check(maxLength(100));

const albumPhotocardContextSchema = z.object({
  type: z.literal('album'),
  albumId: z.uuid(),
  memberId: z.uuid().optional(),
  memberIds: uuidList(1000).optional(),
  versionId: z.uuid().optional(),
  isPob: z.boolean().optional(),
  query: query.optional(),
});

const artistPhotocardContextSchema = z.object({
  type: z.literal('artist'),
  artistId: z.uuid(),
  sort: z.enum(ARTIST_MEMBER_SORT_OPTIONS).optional(),
});

const memberPhotocardContextSchema = z.object({
  type: z.literal('member'),
  memberId: z.uuid(),
  artistId: z.uuid().optional(),
  albumIds: uuidList(100).optional(),
  sort: z.enum(ARTIST_MEMBER_SORT_OPTIONS).optional(),
});

const collectionPhotocardContextSchema = z.object({
  type: z.literal('collection'),
  /** The owner of the collection. */
  userId: z.uuid(),
  status: z.enum(CARD_STATUS).optional(),
  albumId: z.uuid().optional(),
  artistId: z.uuid().optional(),
  memberId: z.uuid().optional(),
  albumIds: uuidList(100).optional(),
  artistIds: uuidList(100).optional(),
  memberIds: uuidList(100).optional(),
});

const homePhotocardContextSchema = z.object({
  type: z.literal('home'),
  sort: z.enum(HOME_SORT_OPTIONS),
  followedOnly: z.boolean().optional(),
});

const searchPhotocardContextSchema = z.object({
  type: z.literal('search'),
  query,
});

/** The list from which cards are shown, with what the service needs to page through the same cards again. */
export const photocardContextSchema = z.discriminatedUnion('type', [
  albumPhotocardContextSchema,
  artistPhotocardContextSchema,
  memberPhotocardContextSchema,
  collectionPhotocardContextSchema,
  homePhotocardContextSchema,
  searchPhotocardContextSchema,
]);
export type PhotocardContext = z.infer<typeof photocardContextSchema>;

export const fetchPhotocardsByContextSchemaV3 = z.object({
  context: photocardContextSchema,
  /** Where the previous page ended or began; absent for the first page. */
  cursor: trimmedNonEmptyString().check(maxLength(8192)).optional(),
  limit: numberParameter(z.int().min(1).max(50)).default(5),
  direction: z.enum(['forward', 'backward']).default('forward'),
  includeTotal: z.boolean().default(false),
  includePosition: z.boolean().default(false),
  /** The card from which the viewer was opened, and the member that goes with it there. */
  initialPhotocardId: z.uuid().optional(),
  initialMemberId: z.uuid().optional(),
});

export const fetchPhotocardsBatchSchema = z.object({
  ids: uuidList(100).min(1),
});
