import { z } from 'zod';
import { scanProposalDraftSchema, selectOptionSchema } from '../form/scanProposalDraft';

const options = z.array(selectOptionSchema).optional();
const overrideSchema = z.object({ selectedMembers: options, selectedVersions: options, selectedPobs: options });

const batchDraftSchema = z.object({
  form: scanProposalDraftSchema,
  step: z.enum(['template', 'review']),
  /** By item id. */
  overrides: z.record(z.string(), overrideSchema),
});

/** A list that is present replaces the template's for one photo, also an empty one. */
export type ContributionItemOverride = z.input<typeof overrideSchema>;

/** What has been filled in for a batch that is not sent yet. */
export type ContributionBatchDraft = z.input<typeof batchDraftSchema>;

export const parseContributionBatchDraft = (stored: unknown): ContributionBatchDraft | null =>
  batchDraftSchema.safeParse(stored).data ?? null;
