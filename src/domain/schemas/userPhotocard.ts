/*
 * Checks the input for changing and querying a collector's photocards. A card id together with a
 * status names the entry to add, set or remove. The listing takes single ids as well as lists, and
 * the filter options pick two of its fields, so a change to those reaches both queries.
 */
import { z } from 'zod';
import { DEFAULT_COLLECTION_SORT } from '@/domain/collection/filters';
import { ALL_CARD_STATUSES } from '@/domain/enums/photocards';
import { USER_PHOTOCARD_SORT_OPTIONS } from '@/domain/enums/sorting';
import { maxLength, trimmedString, uuidList } from './fields';
import { numberParameter, queryArraySchema } from './queryFields';

export const cardStatusValues = ALL_CARD_STATUSES;

const status = z.enum(cardStatusValues);

/** Adds one copy. */
export const upsertUserPhotocardSchema = z.object({ photocardId: z.uuid(), status });

/** A quantity of 0 takes the card out of that status. */
export const setUserPhotocardQuantitySchema = upsertUserPhotocardSchema.extend({ quantity: z.int().min(0) });

/**
 * This is the same schema object as for adding, so a rule added there applies to removal too.
 */
export const removeUserPhotocardSchema = upsertUserPhotocardSchema;

export const getUserPhotocardStatusSchema = z.object({ photocardId: z.uuid() });

export const getUserPhotocardStatusesBatchSchema = z.object({ photocardIds: uuidList(200).min(1) });

/** An empty parameter means an empty list, unlike an absent one. */
const idsParameter = z
  .preprocess((value) => (value === null || value === '' ? [] : value), queryArraySchema(z.uuid()))
  .optional();

/**
 * Nothing here relates `albumId` to `albumIds` or the other pairs, so both may arrive together.
 */
export const listUserPhotocardsSchema = z.object({
  status: status.optional(),
  albumId: z.uuid().optional(),
  artistId: z.uuid().optional(),
  memberId: z.uuid().optional(),
  albumIds: idsParameter,
  artistIds: idsParameter,
  memberIds: idsParameter,
  sort: z.enum(USER_PHOTOCARD_SORT_OPTIONS).default(DEFAULT_COLLECTION_SORT),
});

/** Asks for the artists, albums and members found in a collection. */
export const getUserCollectionFilterOptionsSchema = listUserPhotocardsSchema.pick({ artistIds: true, status: true });

/**
 * The cursor is checked for its length alone; its form is left to whoever reads it.
 */
export const collectionWorkbenchQuerySchema = z.object({
  search: trimmedString.check(maxLength(100)).optional(),
  cursor: z.string().check(maxLength(512)).optional(),
  limit: numberParameter(z.int().min(1).max(100)).default(60),
});
