/** The proposal state of a catalogue record or photocard. */
export const Proposal = {
  Proposed: 'proposed',
  Approved: 'approved',
  Rejected: 'rejected',
  Withdrawn: 'withdrawn',
} as const;
export type Proposal = (typeof Proposal)[keyof typeof Proposal];

/** Existing records for which a change can be proposed. */
export const changeProposalEntityTypes = ['photocard', 'album', 'artist', 'member', 'label'] as const;
export type ChangeProposalEntityType = (typeof changeProposalEntityTypes)[number];

/** Records that can be proposed as new. */
export const catalogProposalEntityTypes = [...changeProposalEntityTypes, 'pob'] as const;
export type CatalogProposalEntityType = (typeof catalogProposalEntityTypes)[number];

/** How a collector's own submission stands, whether it creates a record or changes one. */
export const userProposalStatuses = ['pending', 'approved', 'rejected'] as const;
export type UserProposalStatus = (typeof userProposalStatuses)[number];
