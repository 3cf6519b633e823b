/*
 * Checks what a moderator decides about a proposed record, a proposed change or a report. The
 * schemas grow from one base, verdict, and share the rule that a rejection must be explained. The
 * decision on a change builds on the one for a record and adds partial acceptance and corrections,
 * which are tied to an acceptance.
 */
import { z } from 'zod';
import { moderationRejectionReasonCodes, reportDismissalCodes } from '@/domain/enums/moderation';
import { maxLength, trimmedNonEmptyString } from './fields';
import { expectedProposalRevisionSchema } from './proposalRevision';

const moderationRejectionReasonCodeSchema = z.enum(moderationRejectionReasonCodes);
const reportDismissalCodeSchema = z.enum(reportDismissalCodes);

/**
 * Carries no refinement itself: the schemas below first add their own fields and then attach the
 * rejection rule.
 */
const verdict = z.object({
  status: z.enum(['accepted', 'rejected']),
  notifyAuthor: z.boolean().optional(),
  rejectionReason: trimmedNonEmptyString().check(maxLength(1000)).optional(),
});

/**
 * An acceptance passes with or without a reason. A rejection fails when the reason is absent or
 * was trimmed to an empty text.
 */
const explainsRejection = ({ status, rejectionReason }: z.infer<typeof verdict>) =>
  status !== 'rejected' || Boolean(rejectionReason);

/**
 * Shared by both refinements, so that a missing reason is reported at the same field with the same
 * words.
 */
const unexplainedRejection = {
  path: ['rejectionReason'],
  error: 'rejectionReason is required when status is rejected',
};

/** A decision on a proposed record. */
export const moderationDecisionSchema = verdict
  .extend({
    sendDirectMessage: z.boolean().optional(),
    rejectionReasonCode: moderationRejectionReasonCodeSchema.optional(),
    expectedProposalRevision: expectedProposalRevisionSchema,
  })
  .refine(explainsRejection, unexplainedRejection);

/**
 * Has no lower limit of its own; acceptedFields adds min(1), while the record keys below use it as
 * it is.
 */
const fieldName = z.string().check(maxLength(255));
const version = z.string().min(1).check(maxLength(128));

/** A decision on a proposed change, which may be accepted in part or with corrections. */
export const changeProposalDecisionSchema = moderationDecisionSchema
  .safeExtend({
    acceptedFields: z.array(fieldName.min(1)).min(1).max(100).optional(),
    expectedFieldVersions: z.record(fieldName, version).optional(),
    correctedPayload: z.record(fieldName, z.unknown()).optional(),
    expectedCatalogueVersion: version.optional(),
  })
  .refine(
    ({ status, acceptedFields }) =>
      !acceptedFields || (status === 'accepted' && new Set(acceptedFields).size === acceptedFields.length),
    { path: ['acceptedFields'], error: 'Field selection requires acceptance and unique fields' },
  )
  .refine(
    ({ status, correctedPayload, expectedProposalRevision, expectedCatalogueVersion }) =>
      !correctedPayload ||
      (status === 'accepted' && expectedProposalRevision !== undefined && Boolean(expectedCatalogueVersion)),
    {
      path: ['correctedPayload'],
      error: 'Corrections require acceptance, proposal revision and catalogue version',
    },
  );

/** A decision on a report. Its author is never written to directly. */
export const reportDecisionSchema = verdict
  .extend({
    sendDirectMessage: z.literal(false).optional(),
    reportDismissalCode: reportDismissalCodeSchema.optional(),
  })
  .refine(explainsRejection, unexplainedRejection);
