import { z } from 'zod';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions, setStateOrRollBack } from '@/core/storage/persistedStore';
import { shareAcrossWindows } from '@/core/storage/shareAcrossWindows';
import type { ScanMetadataFormState } from './formState';
import { editedImageSchema } from './localImageEditSession';
import { type ScanProposalDraft, scanProposalDraftSchema } from './scanProposalDraft';

/** What one proposal hands on to the next: never a picture, nor the choice of a back. */
type RememberedContributionTemplate = ScanMetadataFormState;

const templateSchema = scanProposalDraftSchema.omit({
  versoMode: true,
  versoImageKey: true,
  versoUploaderId: true,
  selectedExistingPhotocardId: true,
  selectedExistingVersoUrl: true,
});

export const createRememberedContributionTemplate = (
  values: ScanMetadataFormState,
): RememberedContributionTemplate => ({
  selectedArtists: values.selectedArtists,
  selectedMembers: values.selectedMembers,
  selectedAlbums: values.selectedAlbums,
  selectedVersions: values.selectedVersions,
  selectedPobs: values.selectedPobs,
  selectedPhotocardType: values.selectedPhotocardType,
  albumSortField: values.albumSortField,
});

const quickScanProposalDraftSchema = z.object({
  /** The names of its files start with it. */
  id: z.string().min(1),
  /** The photo as the proposal's link names it. */
  routeSourceUri: z.string().min(1),
  /** Its lasting copy. */
  sourceUri: z.string().min(1),
  imageEdit: editedImageSchema.nullable(),
  proposalDraft: scanProposalDraftSchema,
});

/** The unsent proposal of a photo that is not in the drop zone. */
export type QuickScanProposalDraft = z.input<typeof quickScanProposalDraftSchema>;

const parseQuickScanProposalDraft = (stored: unknown): QuickScanProposalDraft | null =>
  quickScanProposalDraftSchema.safeParse(stored).data ?? null;

type StoredTemplate = {
  keepValues: boolean;
  template: RememberedContributionTemplate | null;
  quickScanProposalDraft: QuickScanProposalDraft | null;
};

type TemplateState = StoredTemplate & {
  /** Switching it off forgets the template. */
  setKeepValues: (keepValues: boolean) => void;
  rememberTemplate: (template: RememberedContributionTemplate) => void;
  clearTemplate: () => void;
  /** Throws, and keeps the earlier draft, when it can't be stored. */
  setQuickScanProposalDraft: (draft: QuickScanProposalDraft | null) => void;
  /** Leaves the draft of another photo alone. */
  updateQuickScanProposalFormDraft: (routeSourceUri: string, proposalDraft: ScanProposalDraft) => void;
};

function readStoredTemplate(stored: unknown): StoredTemplate {
  const { keepValues, template, quickScanProposalDraft } = (stored ?? {}) as Record<string, unknown>;
  return {
    keepValues: keepValues === true,
    template: templateSchema.safeParse(template).data ?? null,
    quickScanProposalDraft: parseQuickScanProposalDraft(quickScanProposalDraft),
  };
}

export const useContributionTemplateStore = create<TemplateState>()(
  persist(
    (set, get, store) => ({
      keepValues: false,
      template: null,
      quickScanProposalDraft: null,
      setKeepValues: (keepValues) => (keepValues ? set({ keepValues }) : get().clearTemplate()),
      rememberTemplate: (template) => set({ keepValues: true, template }),
      clearTemplate: () => set({ keepValues: false, template: null }),
      setQuickScanProposalDraft: (quickScanProposalDraft) => setStateOrRollBack(store, { quickScanProposalDraft }),
      updateQuickScanProposalFormDraft(routeSourceUri, proposalDraft) {
        const draft = get().quickScanProposalDraft;
        if (draft?.routeSourceUri === routeSourceUri) set({ quickScanProposalDraft: { ...draft, proposalDraft } });
      },
    }),
    createPersistOptions<TemplateState, StoredTemplate>('@vellumtrove/contribution-template', {
      partialize: ({ keepValues, template, quickScanProposalDraft }) => ({
        keepValues,
        template,
        quickScanProposalDraft,
      }),
      merge: (stored, state) => ({ ...state, ...readStoredTemplate(stored) }),
    }),
  ),
);

shareAcrossWindows(useContributionTemplateStore);

/** At a submission: the next form starts from these values while the switch is on, and empty otherwise. */
export function applyKeepValues(submitted: ScanMetadataFormState): void {
  const { keepValues, rememberTemplate, clearTemplate } = useContributionTemplateStore.getState();
  if (keepValues) rememberTemplate(createRememberedContributionTemplate(submitted));
  else clearTemplate();
}
