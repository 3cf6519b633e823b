export const REPORT_COMMENT_MAX_LENGTH = 1000;

// Report sheets offer the reasons in the order given here.

export const entityReportEntityTypes = ['artist', 'album', 'label', 'member'] as const;
export type EntityReportEntityType = (typeof entityReportEntityTypes)[number];

/** Labelled "photocard.report.reasons." and the reason. */
export const photocardReportReasons = [
  'duplicate',
  'inappropriate-content',
  'not-a-photocard',
  'spam-or-scam',
  'fake-or-misleading',
  'other',
] as const;

/** Labelled "userReport.reasons." and the reason; reports made from a trade use them too. */
export const userReportReasons = [
  'harassment-or-hate',
  'spam-or-scam',
  'impersonation',
  'inappropriate-content',
  'other',
] as const;
export type UserReportReason = (typeof userReportReasons)[number];

/** Labelled "entityReport.reasons." and the reason. */
export const entityReportReasons = [
  'incorrect-information',
  'duplicate',
  'inappropriate-content',
  'wrong-entity',
  'spam-or-scam',
  'other',
] as const;
