import { z } from 'zod';
import { PhotocardType } from '@/domain/enums/photocards';
import type { ScanMetadataFormState } from './formState';
import type { ScanMetadataVersoState } from './verso/versoState';

/** The service sends null for what a record lacks, and the form stores its options as they came. */
const optionalText = z
  .string()
  .nullable()
  .transform((text) => text ?? undefined)
  .optional();

export const selectOptionSchema = z.object({
  id: z.string(),
  name: z.string(),
  subtitle: optionalText,
  image: optionalText,
  disabled: z.boolean().optional(),
});

const options = z.array(selectOptionSchema);

/** Whatever stores a draft checks it against this when reading it back, and drops one that doesn't fit. */
export const scanProposalDraftSchema = z.object({
  selectedArtists: options,
  selectedMembers: options,
  selectedAlbums: options,
  selectedVersions: options,
  selectedPobs: options,
  selectedPhotocardType: z.enum(PhotocardType),
  albumSortField: z.enum(['name', 'releaseDate']),
  versoMode: z.enum(['none', 'upload', 'select']),
  versoImageKey: z.string().nullable(),
  versoUploaderId: z.string().nullish(),
  selectedExistingPhotocardId: z.string().nullable(),
  selectedExistingVersoUrl: z.string().nullable(),
});

/** The saved state of the form that describes a card. */
export type ScanProposalDraft = z.input<typeof scanProposalDraftSchema>;

/** The back's photo on the device is no part of a draft: only its upload is. */
export const createScanProposalDraft = ({
  formState,
  versoState: { versoMode, versoImageKey, versoUploaderId, selectedExistingPhotocardId, selectedExistingVersoUrl },
}: {
  formState: ScanMetadataFormState;
  versoState: ScanMetadataVersoState;
}): ScanProposalDraft => ({
  ...formState,
  versoMode,
  versoImageKey,
  versoUploaderId,
  selectedExistingPhotocardId,
  selectedExistingVersoUrl,
});
