import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { apiClient } from '@/core/api/client';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useToast } from '@/ui/toast/useToast';
import type { DropZoneItem } from '../../drop-zone/dropZoneItem';
import { useDropZoneStore } from '../../drop-zone/dropZoneStore';
import { buildDropZoneUploadSource } from '../../drop-zone/itemImage';
import type { CommitEditedImage } from '../../editor/editorImage';
import { openCatalogueProposal, type ProposeCatalogueEntry } from '../../form/catalogueFields';
import { describesPhotocard, hasCompletedAlbum } from '../../form/formState';
import { invalidateProposedPhotocards } from '../../form/mutations';
import { buildProposalBody } from '../../form/proposalBody';
import type { ScanProposalDraft } from '../../form/scanProposalDraft';
import { applyKeepValues } from '../../form/templateStore';
import { useContributionTemplateForm } from '../../form/useContributionTemplateForm';
import type { ScanUploadSource } from '../../photos/prepareScanUploadSource';
import { getScanUploadPreparationErrorMessage } from '../../photos/ScanUploadPreparationError';
import { uploadScanImage } from '../../photos/uploadScanImage';
import { decodeScanImageDraft } from '../scanImageDraft';
import { commitToItem } from '../ScanImageEditor';
import { useLocalImageEdit } from '../useLocalImageEdit';
import { useQuickScanProposalDraft } from './quickScanDraft';

export type ProposalLink = { sourceUri: string; itemId?: string; imageDraft?: string };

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
    enableDraftPersistence: Boolean(itemId ?? storedDraft),
    initialDraft: item?.proposalDraft ?? storedDraft?.proposalDraft ?? null,
    quickScanDraftKey: storedDraft?.routeSourceUri,
    versoUploadErrorMessage: t('scan.versoUploadErrorMessage'),
  });
  const { isDraftReady, proposalDraft } = form;
  useEffect(() => {
    if (itemId && isDraftReady) useDropZoneStore.getState().saveProposalDraft(itemId, proposalDraft);
  }, [itemId, isDraftReady, proposalDraft]);

  const [initialEdit] = useState(() =>
    storedDraft ? storedDraft.imageEdit : decodeScanImageDraft(sourceUri, imageDraft),
  );
  const { imageEdit, commitImageEdit, retainFiles } = useLocalImageEdit(initialEdit);
  const handleImageEditCommit: CommitEditedImage = item
    ? commitToItem(item)
    : async (crop) => quickScan.saveImageEdit(await commitImageEdit(crop), proposalDraft);

  const submission = useMutation({
    async mutationFn({ photo, values }: { photo: ScanUploadSource; values: ScanProposalDraft }) {
      const release = retainFiles();
      try {
        await apiClient.post('/photocards', buildProposalBody({ ...values, ...(await uploadScanImage(photo)) }));
      } finally {
        release();
      }
    },
    // Given here and not to `mutate`, so that it also runs when the screen has been left.
    async onSuccess(_, { values }) {
      invalidateProposedPhotocards(queryClient, 'propose.queryClient');
      await quickScan.clearAfterSuccessfulPhotocard();
      if (itemId) useDropZoneStore.getState().removeItem(itemId);
      applyKeepValues(values);
      toast({ title: t('scan.proposeSuccess'), message: t('scan.proposeSuccessMessage'), haptic: 'success' });
    },
  });

  const isValid = describesPhotocard(form) && form.isVersoReady;

  function getErrorMessage() {
    if (hasCompletedAlbum(form)) return t('scan.completedAlbumError');
    if (submission.isError) return getScanUploadPreparationErrorMessage(submission.error, t) ?? t('scan.proposeError');
    return quickScan.saveError ? t('scan.catalogueProposalDraftSaveError') : undefined;
  }

  const proposeCatalogueEntry: ProposeCatalogueEntry = handleAsyncAction(async (...entry) => {
    if (await quickScan.saveBeforeCatalogueProposal(proposalDraft, imageEdit)) openCatalogueProposal(...entry);
  }, 'propose.openCatalogueProposal');

  return {
    item,
    imageEdit,
    effectiveSourceUri,
    handleImageEditCommit,
    formProps: { ...form.formProps, onPropose: proposeCatalogueEntry, errorMessage: getErrorMessage() },
    isValid,
    isSubmitting: submission.isPending,
    isSubmitted: submission.isSuccess,
    hasFailed: submission.isError || quickScan.saveError,
    submit() {
      if (!isValid) return;
      submission.mutate({
        photo: imageEdit ?? buildProposalUploadSource(effectiveSourceUri, item),
        values: proposalDraft,
      });
    },
  };
}
