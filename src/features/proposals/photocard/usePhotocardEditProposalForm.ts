import { useReducer } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { ScanMetadataFormProps } from '@/features/scan/form/ScanMetadataForm';
import { useScanMetadataOptions } from '@/features/scan/form/useScanMetadataOptions';
import { getScanUploadPreparationErrorMessage } from '@/features/scan/photos/ScanUploadPreparationError';
import { useToast } from '@/ui/toast/useToast';
import { createPhotocardProposalInitialValues, hasNewCompletedAlbum } from './changePayload';
import { editProposalFormReducer, hydrateEditProposalForm } from './formState';
import type { ChangeSubject } from './usePhotocardEditProposalData';
import { useSideUpload } from './useSideUpload';

export function usePhotocardEditProposalForm(subject: ChangeSubject) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const { photocard, proposal, proposedPayload } = subject;
  const [values, dispatch] = useReducer(editProposalFormReducer, subject, hydrateEditProposalForm);
  const lists = useScanMetadataOptions(values);

  const getUploadHandlers = (side: 'front' | 'verso', failureTitle: string): Parameters<typeof useSideUpload>[0] => ({
    onPicked: (uri) => dispatch({ type: `${side}-picked`, uri }),
    onUploaded: (upload) => dispatch({ type: `${side}-uploaded`, upload }),
    onError(error) {
      dispatch({ type: `${side}-pick-failed`, source: subject });
      const message = getScanUploadPreparationErrorMessage(error, t) ?? undefined;
      toast({ title: failureTitle, message, preset: 'error', haptic: 'error' });
    },
  });
  const front = useSideUpload(getUploadHandlers('front', t('scan.uploadError')));
  const back = useSideUpload(getUploadHandlers('verso', t('scan.versoUploadError')));

  const removeVerso = () => {
    back.abandon();
    dispatch({ type: 'remove-verso' });
  };

  const draftValues = createPhotocardProposalInitialValues(photocard);
  const addsCompletedAlbum = hasNewCompletedAlbum(values.selectedAlbums, draftValues.selectedAlbums);

  const metadataFormProps: ScanMetadataFormProps = {
    ...values,
    search: lists.search,
    options: lists.options,
    onSearchChange: lists.searchHandlers,
    onSelect: {
      type: (value) => dispatch({ type: 'set-photocard-type', value }),
      artists: (value) => dispatch({ type: 'set-artists', value }),
      members: (value) => dispatch({ type: 'set-members', value }),
      albums: (value) => dispatch({ type: 'set-albums', value }),
      versions: (value) => dispatch({ type: 'set-versions', value }),
      pobs: (value) => dispatch({ type: 'set-pobs', value }),
    },
    onAlbumSortFieldChange: (value) => dispatch({ type: 'set-album-sort-field', value }),
    errorMessage: addsCompletedAlbum ? t('scan.completedAlbumError') : undefined,
    versoProps: {
      versoMode: values.versoMode,
      onSetVersoMode(mode) {
        if (mode !== 'upload') back.abandon();
        dispatch({ type: 'set-verso-mode', mode });
      },
      removeVerso: values.removeVerso,
      onRemoveVerso: photocard.imageVerso || proposedPayload?.imageVersoKey ? removeVerso : undefined,
      versoImageUri: values.versoImageUri,
      isUploadingVerso: back.isUploading,
      onPickVerso: back.pick,
      selectedAlbums: values.selectedAlbums,
      existingVersos: lists.existingVersosData.filter(({ photocardId }) => photocardId !== photocard.id),
      isLoadingExistingVersos: lists.isLoadingExistingVersos,
      hasMoreVersos: lists.existingVersosHasMore,
      fetchingMoreVersos: lists.existingVersosFetchingMore,
      versosError: lists.existingVersosError,
      onLoadMoreVersos: lists.loadMoreExistingVersos,
      onRetryVersos: lists.retryExistingVersos,
      selectedExistingPhotocardId: values.selectedExistingPhotocardId,
      selectedExistingVersoUrl: values.selectedExistingVersoUrl,
      onSelectExistingVerso: (photocardId, url) => dispatch({ type: 'select-existing-verso', photocardId, url }),
      onSelectedVersoError: () => dispatch({ type: 'verso-image-unavailable' }),
      onSelectedVersoLoad: () => dispatch({ type: 'verso-image-restored' }),
    },
  };

  // Only the proposal's own pictures must be there; those of a published card are none of its business.
  const isCreation = proposal?.submissionType === 'creation';
  const hasLinks = [values.selectedArtists, values.selectedMembers, values.selectedAlbums].every(
    ({ length }) => length,
  );

  return {
    values,
    metadataFormProps,
    isValid: hasLinks && !addsCompletedAlbum && !values.frontImageUnavailable && !values.versoImageUnavailable,
    isUploadingFront: front.isUploading,
    isUploadingVerso: back.isUploading,
    handlePickFront: front.pick,
    handleFrontImageLoadError() {
      if (values.frontImageUri || isCreation) dispatch({ type: 'front-image-unavailable' });
    },
    handleFrontImageLoaded() {
      if (!values.frontImageUri) dispatch({ type: 'front-image-restored' });
    },
    handleVersoImageLoadError() {
      if (values.versoImageUri || isCreation) dispatch({ type: 'verso-image-unavailable' });
    },
    handleVersoImageLoaded: () => dispatch({ type: 'verso-image-restored' }),
  };
}
