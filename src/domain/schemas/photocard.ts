/*
 * Holds the forms for creating, changing and filtering photocards. The change form is derived from
 * the creation form, so limits and messages are written once, and only the fields that behave
 * differently are replaced. The filters are separate, because they read query parameters, which
 * arrive as texts.
 */
import { z } from 'zod';
import { PhotocardType } from '@/domain/enums/photocards';
import { Proposal } from '@/domain/enums/proposals';
import { maxLength, tooLong, uuidList } from './fields';
import { expectedProposalRevisionSchema } from './proposalRevision';
import { flagParameter, looseFlagParameter, queryArraySchema, sortOrderSchema } from './queryFields';
import { createToUpdate } from './updateForm';

/**
 * A function and not a constant, so that a caller can supply its own message for a key that is too
 * long.
 */
export const versoImageKey = (message?: string) => z.string().min(1).check(maxLength(255, message));

const imageVersoKey = versoImageKey(tooLong('Image verso key', 255));

export const createPhotocardSchema = z.object({
  /** Chosen once per submission, so that a repeated request makes no second card. */
  clientSubmissionId: z.uuid().optional(),
  imageKey: z
    .string()
    .min(1, 'Image is required')
    .check(maxLength(255, tooLong('Image key', 255))),
  imageVersoKey: imageVersoKey.optional(),
  /** A photocard whose back image this card shares. */
  existingVersoPhotocardId: z.uuid().optional(),
  type: z.enum(PhotocardType).optional(),
  proposal: z.enum(Proposal).optional(),
  imageWidth: z.int().positive().optional(),
  imageHeight: z.int().positive().optional(),
  artistIds: uuidList(100).optional(),
  albumIds: uuidList(100).optional(),
  versionIds: uuidList(100).optional(),
  pobIds: uuidList(100).optional(),
  memberIds: uuidList(100).min(1, 'At least one member is required'),
});

/** What can be changed about a photocard that exists. */
export const photocardChangeForm = createPhotocardSchema.omit({ clientSubmissionId: true });

/**
 * The extension replaces the derived imageVersoKey. Null is accepted there, but an empty text
 * still fails min(1), so clearing the back takes an explicit null.
 */
export const updatePhotocardSchema = createToUpdate(photocardChangeForm).extend({
  /** Null removes the back image. */
  imageVersoKey: imageVersoKey.nullish(),
  expectedProposalRevision: expectedProposalRevisionSchema,
});

/**
 * A single id becomes a list of one. An empty text becomes a list with one empty item, which fails
 * as a UUID.
 */
const idsFilter = queryArraySchema(z.uuid()).optional();

/**
 * The two flags differ in strictness: "yes" switches hasVerso on, but is an error for managedOnly.
 */
export const filterPhotocardSchema = z.object({
  createdById: z.uuid().optional(),
  artistIds: idsFilter,
  albumIds: idsFilter,
  memberIds: idsFilter,
  versionIds: idsFilter,
  pobIds: idsFilter,
  proposal: z.enum(Proposal).optional(),
  hasVerso: looseFlagParameter.optional(),
  sortBy: z.enum(['createdAt', 'member', 'album']).optional(),
  sortOrder: sortOrderSchema,
  managedOnly: flagParameter.optional(),
});
