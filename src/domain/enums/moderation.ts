const moderationStatuses = ['pending', 'accepted', 'rejected'] as const;

export const moderationInboxStatuses = [...moderationStatuses, 'withdrawn', 'answered', 'closed'] as const;

const moderationDecisionItemTypes = ['report', 'proposal', 'change-proposal', 'feedback'] as const;
export const moderationInboxItemTypes = moderationDecisionItemTypes;

const moderationDecisionEntityTypes = [
  'photocard',
  'user',
  'album',
  'artist',
  'member',
  'label',
  'pob',
  'feedback',
] as const;
export const moderationInboxEntityTypes = moderationDecisionEntityTypes;

export const moderationInboxSortFields = ['createdAt', 'status', 'itemType', 'entityType'] as const;

/** Why a proposal was rejected. Labelled "activity.rejectionReasons." and the code. */
export const moderationRejectionReasonCodes = [
  'spam-or-abuse',
  'inaccurate-data',
  'missing-context',
  'duplicate',
  'low-quality-content',
  'bad-crop',
  'watermark',
  'wrong-entity',
  'other',
] as const;

/** Why a report was dismissed. Labelled "activity.reportDismissalReasons." and the code. */
export const reportDismissalCodes = [
  'content-compliant',
  'already-resolved',
  'duplicate-report',
  'abusive-report',
  'other',
] as const;
