/*
 * Keeps at most one quick-scan proposal in the template store, along with copies of the pictures
 * it needs. A save copies first, then stores the draft, and only then deletes what the former
 * draft alone used. Clearing goes the other way, store before files. The hook binds this to the
 * photo of one link and turns a failed save into a flag for the form; for a drop-zone item it
 * stores nothing.
 */
import { useState } from 'react';
import { captureMobileException } from '@/core/errors/capture';
import { randomUuid } from '@/platform/random';
import type { EditedImage } from '../../editor/editorImage';
import type { ScanProposalDraft } from '../../form/scanProposalDraft';
import { type QuickScanProposalDraft, useContributionTemplateStore } from '../../form/templateStore';
import { ContributionFileStorage } from '../../photos/ContributionFileStorage';

const getStore = useContributionTemplateStore.getState;

export function getDraftFiles(draft: QuickScanProposalDraft | null): string[] {
  if (!draft) return [];
  const { sourceUri, imageEdit } = draft;
  // An address can occur twice here, when the crop was made from the photo itself and shares its
  // copy.
  return imageEdit ? [sourceUri, imageEdit.uri, imageEdit.source.uri] : [sourceUri];
}

const deleteQuickScanProposalDraftFiles = (draft: QuickScanProposalDraft): Promise<void> =>
  ContributionFileStorage.deleteFilesExcept(getDraftFiles(draft));

/**
 * Stores the proposal with lasting copies of its pictures, in the place of any other photo's. When it fails, the
 * earlier draft stands and no new file stays.
 */
export async function persistQuickScanProposalDraft({
  routeSourceUri,
  sourceUri,
  imageEdit,
  proposalDraft,
}: Omit<QuickScanProposalDraft, 'id'>): Promise<QuickScanProposalDraft> {
  const previous = getStore().quickScanProposalDraft;
  // Only a draft of the same photo lends its id and files to the new one. The draft of another
  // photo counts just for the cleanup at the end.
  const matching = previous?.routeSourceUri === routeSourceUri ? previous : null;
  const id = matching?.id ?? randomUuid();

  // Holds the files made by this call alone. Reused ones never enter it, so a rollback can't
  // delete a picture that the earlier draft needs.
  const copies: string[] = [];
  async function keep(uri: string, suffix: string, fileName?: string): Promise<string> {
    // The screen may still work on a copy from an earlier save, so that file keeps its address and
    // isn't copied again.
    if (getDraftFiles(matching).includes(uri)) return uri;
    const copy = await ContributionFileStorage.copyToSession(uri, `${id}-${suffix}`, fileName);
    copies.push(copy);
    return copy;
  }

  async function keepEdit({ source, ...crop }: EditedImage, photoCopy: string): Promise<EditedImage> {
    // The source can be named by the link's address or, after a save, by the lasting copy. Both
    // mean the same photo and lead to one shared copy.
    const isOfPhoto = source.uri === routeSourceUri || source.uri === sourceUri;
    // The random suffixes give each new copy its own name, so the earlier crop isn't overwritten
    // while the earlier draft is still the stored one.
    return {
      ...crop,
      source: { ...source, uri: isOfPhoto ? photoCopy : await keep(source.uri, `edit-source-${randomUuid()}`) },
      uri: await keep(crop.uri, `edit-${randomUuid()}`, 'edit.png'),
    };
  }

  try {
    const photoCopy = matching?.sourceUri ?? (await keep(sourceUri, 'source'));
    const editCopy = imageEdit && (await keepEdit(imageEdit, photoCopy));
    const draft = { id, routeSourceUri, sourceUri: photoCopy, imageEdit: editCopy, proposalDraft };
    // Up to this point the earlier draft and its files are untouched, so a failed copy or write
    // costs nothing but the new files.
    getStore().setQuickScanProposalDraft(draft);
    await ContributionFileStorage.deleteFilesExcept(getDraftFiles(previous), getDraftFiles(draft));
    return draft;
  } catch (error) {
    await ContributionFileStorage.deleteFilesExcept(copies);
    throw error;
  }
}

/** Leaves the draft of another photo alone. */
export async function clearQuickScanProposalDraft(routeSourceUri: string): Promise<void> {
  const draft = getStore().quickScanProposalDraft;
  if (draft?.routeSourceUri !== routeSourceUri) return;
  // The store goes first: if the deletion then fails, files are left over, but no draft points at
  // missing ones.
  getStore().setQuickScanProposalDraft(null);
  await deleteQuickScanProposalDraftFiles(draft);
}

/**
 * The stored draft of the photo that a proposal's link names. There is none until the collector leaves the form for a
 * catalogue proposal, and never for a drop-zone item, which keeps its own.
 */
export function useQuickScanProposalDraft(routeSourceUri: string, itemId: string | undefined) {
  // Returning the stored object itself, or null, keeps the selector's result stable between
  // unrelated changes of the store.
  const storedDraft = useContributionTemplateStore(({ quickScanProposalDraft: draft }) =>
    !itemId && draft?.routeSourceUri === routeSourceUri ? draft : null,
  );
  const [saveError, setSaveError] = useState(false);
  const sourceUri = storedDraft?.sourceUri ?? routeSourceUri;

  async function save(proposalDraft: ScanProposalDraft, imageEdit: EditedImage | null): Promise<boolean> {
    // Both outcomes become a boolean, so callers needn't catch. A later save that succeeds also
    // takes the error away again.
    const isSaved = await persistQuickScanProposalDraft({ routeSourceUri, sourceUri, imageEdit, proposalDraft }).then(
      () => true,
      () => false,
    );
    setSaveError(!isSaved);
    return isSaved;
  }

  return {
    storedDraft,
    effectiveSourceUri: sourceUri,
    saveError,
    /** Whether the form may be left. */
    saveBeforeCatalogueProposal: async (proposalDraft: ScanProposalDraft, imageEdit: EditedImage | null) =>
      Boolean(itemId) || save(proposalDraft, imageEdit),
    async saveImageEdit(imageEdit: EditedImage, proposalDraft: ScanProposalDraft) {
      // Without a stored draft the crop lives in the screen's state alone, and a commit writes
      // nothing here.
      if (storedDraft) await save(proposalDraft, imageEdit);
    },
    async clearAfterSuccessfulPhotocard() {
      if (itemId) return;
      // A failed cleanup is reported but not thrown, because the card exists by then and the steps
      // after this call must still run.
      await clearQuickScanProposalDraft(routeSourceUri).catch((error: unknown) =>
        captureMobileException(error, { operation: 'scan.clear-submitted-proposal-draft' }),
      );
    },
  };
}
