/*
 * Joins everything behind the proposal form: where its values and crop start from, where changes
 * go, and how the card is sent. A drop-zone item keeps its own draft and crop; any other photo
 * uses the quick-scan draft and a local crop. Submitting uploads the picture, posts the card, then
 * clears the draft or item. The state of the submission is read from the mutation cache by a key
 * made of the submission id, so it outlives the screen.
 */
import { useMutation, useMutationState, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { apiClient } from '@/core/api/client';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useStillHere } from '@/core/navigation/useStillHere';
import { useToast } from '@/ui/toast/useToast';
import type { DropZoneItem } from '../../drop-zone/dropZoneItem';
import { useDropZoneStore } from '../../drop-zone/dropZoneStore';
import { buildDropZoneUploadSource } from '../../drop-zone/itemImage';
import type { CommitEditedImage } from '../../editor/editorImage';
import { openCatalogueProposal, type ProposeCatalogueEntry } from '../../form/catalogueFields';
import { describeRefusal } from '../../form/describeRefusal';
import { describesPhotocard, hasCompletedAlbum } from '../../form/formState';
import { invalidateProposedPhotocards } from '../../form/mutations';
import { buildProposalBody } from '../../form/proposalBody';
import type { ScanProposalDraft } from '../../form/scanProposalDraft';
import { applyKeepValues } from '../../form/templateStore';
import { useContributionTemplateForm } from '../../form/useContributionTemplateForm';
import { useSavedDraft } from '../../form/useSavedDraft';
import type { ScanUploadSource } from '../../photos/prepareScanUploadSource';
import { uploadScanImage } from '../../photos/uploadScanImage';
import { decodeScanImageDraft } from '../scanImageDraft';
import { commitToItem } from '../ScanImageEditor';
import { useLocalImageEdit } from '../useLocalImageEdit';
import { useQuickScanProposalDraft } from './quickScanDraft';
import { forgetSubmissionId, getSubmissionId } from './submissionIds';

export type ProposalLink = { sourceUri: string; itemId?: string; imageDraft?: string };

/**
 * Falls back on the plain address both without an item and when the item yields no upload source.
 */
const buildProposalUploadSource = (sourceUri: string, item?: DropZoneItem): ScanUploadSource =>
  (item && buildDropZoneUploadSource(item)) ?? sourceUri;

/** The proposal of one new card: its photo, its form with the draft behind it, and its submission. */
export function usePhotocardProposal({ sourceUri, itemId, imageDraft }: ProposalLink) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const queryClient = useQueryClient();

  const item = useDropZoneStore(({ items }) => items.find(({ id }) => id === itemId));
  const quickScan = useQuickScanProposalDraft(sourceUri, itemId);
  const { storedDraft, effectiveSourceUri } = quickScan;

  const form = useContributionTemplateForm({
    initialDraft: item?.proposalDraft ?? storedDraft?.proposalDraft,
    quickScanDraftKey: storedDraft?.routeSourceUri,
    versoUploadErrorMessage: t('scan.versoUploadErrorMessage'),
  });
  const { proposalDraft } = form;
  // Changes are saved as they come only for an item. The quick-scan draft is written when the
  // collector leaves for a catalogue proposal, and on later crops.
  useSavedDraft(proposalDraft, (changed) => {
    if (itemId) useDropZoneStore.getState().saveProposalDraft(itemId, changed);
  });

  // A stored draft outranks the link, even when it holds no crop: its null then stands, and the
  // link's crop is not read.
  const [initialEdit] = useState(() =>
    storedDraft ? storedDraft.imageEdit : decodeScanImageDraft(sourceUri, imageDraft),
  );
  const { imageEdit, commitImageEdit, retainFiles } = useLocalImageEdit(initialEdit);
  // An item takes the crop itself. Otherwise the local session's copy is passed on, not the
  // editor's file, so draft and screen refer to the same picture.
  const handleImageEditCommit: CommitEditedImage = item
    ? commitToItem(item)
    : async (crop) => quickScan.saveImageEdit(await commitImageEdit(crop), proposalDraft);

  const photoId = itemId ?? sourceUri;
  // Kept in state because success forgets the id. Asking again on a later render would give a new
  // id, whose key matches no submission, and the screen would never see its success.
  const [clientSubmissionId] = useState(() => getSubmissionId(photoId));
  const mutationKey = ['photocard-proposal', clientSubmissionId];
  const isStillHere = useStillHere();
  const describeFailure = (error: unknown) => describeRefusal(error, t) ?? t('scan.proposeError');
  const { mutate } = useMutation({
    mutationKey,
    async mutationFn({ photo, values }: { photo: ScanUploadSource; values: ScanProposalDraft }) {
      // Held for the whole upload and released in the finally block, after a failure too, since
      // the screen may be gone before the request ends.
      const release = retainFiles();
      try {
        // The upload must finish first, as its result goes into the body, where it wins over form
        // values of the same name.
        const body = buildProposalBody({ ...values, ...(await uploadScanImage(photo)) });
        await apiClient.post('/photocards', { ...body, clientSubmissionId });
      } finally {
        release();
      }
    },
    // Given here and not to `mutate`, so that they also run when the screen has been left.
    async onSuccess(_, { values }) {
      // Only success ends the id. After an error or a lost answer, the next attempt sends the same
      // one.
      forgetSubmissionId(photoId);
      invalidateProposedPhotocards(queryClient);
      // TanStack Query keeps the mutation pending until this callback resolves, so the screen is
      // told of the success, and leaves, only after the cleanup.
      await quickScan.clearAfterSuccessfulPhotocard();
      if (itemId) useDropZoneStore.getState().removeItem(itemId);
      applyKeepValues(values);
      toast({ title: t('scan.proposeSuccess'), message: t('scan.proposeSuccessMessage'), haptic: 'success' });
    },
    onError(error) {
      // While the screen is open, the form shows the error through getErrorMessage, and a toast
      // would say it twice.
      if (isStillHere()) return;
      toast({ title: t('error'), message: describeFailure(error), preset: 'error', haptic: 'error' });
    },
  });

  // It may have been started on an earlier visit of the screen.
  const submission = useMutationState({ filters: { mutationKey }, select: ({ state }) => state }).at(-1);

  const isValid = describesPhotocard(form) && form.isVersoReady;

  function getErrorMessage() {
    // One message at a time: a completed album comes before a refused submission, and that before
    // a draft that couldn't be saved.
    if (hasCompletedAlbum(form)) return t('scan.completedAlbumError');
    if (submission?.error) return describeFailure(submission.error);
    return quickScan.saveError ? t('scan.catalogueProposalDraftSaveError') : undefined;
  }

  const proposeCatalogueEntry: ProposeCatalogueEntry = handleAsyncAction(async (...entry) => {
    // The form is left only once its draft is stored. For an item this is true at once, as its
    // draft is saved along the way.
    const isSaved = await quickScan.saveBeforeCatalogueProposal(proposalDraft, imageEdit);
    // The save takes time, and the collector may have gone elsewhere meanwhile.
    if (isSaved && isStillHere()) openCatalogueProposal(...entry);
  }, 'propose.openCatalogueProposal');

  return {
    item,
    imageEdit,
    effectiveSourceUri,
    handleImageEditCommit,
    formProps: { ...form.formProps, onPropose: proposeCatalogueEntry, errorMessage: getErrorMessage() },
    isValid,
    isSubmitting: submission?.status === 'pending',
    isSubmitted: submission?.status === 'success',
    hasFailed: submission?.status === 'error' || quickScan.saveError,
    submit() {
      if (!isValid) return;
      // The crop comes first, then the item's picture, then the address. The values are those of
      // this moment, and onSuccess gets the same ones, whatever is typed during the upload.
      mutate({
        photo: imageEdit ?? buildProposalUploadSource(effectiveSourceUri, item),
        values: proposalDraft,
      });
    },
  };
}
