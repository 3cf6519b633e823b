/*
 * Runs the form that edits one photocard and returns what its screen shows and calls. One reducer
 * holds the values: it starts from `subject`, and then field changes, picked pictures, upload
 * results and image load events reach it as actions. The option lists are asked for with the
 * current values and are joined with them into the props of the metadata form. Front and verso
 * have an upload of their own each, and the verso's has to be abandoned before another choice
 * takes the picture's place. What makes the form valid is worked out anew on every render.
 */
import { useReducer } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { ScanMetadataFormProps } from '@/features/scan/form/ScanMetadataForm';
import { useScanMetadataOptions } from '@/features/scan/form/useScanMetadataOptions';
import { getScanUploadPreparationErrorMessage } from '@/features/scan/photos/ScanUploadPreparationError';
import { useToast } from '@/ui/toast/useToast';
import { openOwnAlbums } from './changePayload';
import { editProposalFormReducer, hydrateEditProposalForm, isVersoMissing } from './formState';
import type { ChangeSubject } from './usePhotocardEditProposalData';
import { useSideUpload } from './useSideUpload';

export function usePhotocardEditProposalForm(subject: ChangeSubject) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const { photocard, basePhotocard, proposal, proposedPayload } = subject;
  // React calls the initializer on the first render only, so a different `subject` later on would
  // change the cards read above but not the values. The caller has to pass the same one for as
  // long as the form is mounted.
  const [values, dispatch] = useReducer(editProposalFormReducer, subject, hydrateEditProposalForm);
  const lists = useScanMetadataOptions(values);

  // `side` becomes the start of the action's type: 'verso' gives 'verso-picked', 'verso-uploaded'
  // and 'verso-pick-failed'. The local uri is dispatched when the picture is picked, the upload's
  // result only once there is one.
  const getUploadHandlers = (side: 'front' | 'verso', failureTitle: string): Parameters<typeof useSideUpload>[0] => ({
    onPicked: (uri) => dispatch({ type: `${side}-picked`, uri }),
    onUploaded: (upload) => dispatch({ type: `${side}-uploaded`, upload }),
    onError(error) {
      dispatch({ type: `${side}-pick-failed`, source: subject });
      // Without a message of its own, the error is told by the toast's title alone.
      const message = getScanUploadPreparationErrorMessage(error, t) ?? undefined;
      toast({ title: failureTitle, message, preset: 'error', haptic: 'error' });
    },
  });
  const front = useSideUpload(getUploadHandlers('front', t('scan.uploadError')));
  // Separate from the front's, so that a new front picture doesn't end a verso upload that is
  // still running.
  const back = useSideUpload(getUploadHandlers('verso', t('scan.versoUploadError')));

  const removeVerso = () => {
    // An upload still under way would otherwise dispatch 'verso-uploaded' after the removal and
    // bring a picture back.
    back.abandon();
    dispatch({ type: 'remove-verso' });
  };

  const { albums } = lists.options;
  // The draft may have albums that the catalogue's card lacks, and the other way round. An album
  // in both stands here twice; without a proposal that goes for all of them, as both names then
  // hold the same card.
  const ownAlbums = [...basePhotocard.albums, ...photocard.albums];
  // With the proposal to remove it, the draft has none.
  const hasVerso = photocard.imageVerso || basePhotocard.imageVerso || proposedPayload?.imageVersoKey;

  const metadataFormProps: ScanMetadataFormProps = {
    ...values,
    search: lists.search,
    options: { ...lists.options, albums: { ...albums, options: openOwnAlbums(albums.options, ownAlbums) } },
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
    versoProps: {
      versoMode: values.versoMode,
      onSetVersoMode(mode) {
        // Choosing 'upload' again lets a running upload go on; a change to another mode must not
        // be undone by its late result.
        if (mode !== 'upload') back.abandon();
        dispatch({ type: 'set-verso-mode', mode });
      },
      removeVerso: values.removeVerso,
      onRemoveVerso: hasVerso ? removeVerso : undefined,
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
      // The url says which picture the report is about: here the verso chosen from another card,
      // while the handlers returned below report the card's own.
      onSelectedVersoError: () => dispatch({ type: 'verso-missing', url: values.selectedExistingVersoUrl }),
      onSelectedVersoLoad: () => dispatch({ type: 'verso-shown', url: values.selectedExistingVersoUrl }),
    },
  };

  // Only the proposal's own pictures must be there; those of a published card are none of its business.
  const isCreation = proposal?.submissionType === 'creation';
  const isVersoUnavailable = isVersoMissing(values, isCreation ? photocard.imageVerso : null);
  // One empty list is enough to fail: with one artist, two members and no album, `every` meets a
  // length of 0 and gives false.
  const hasLinks = [values.selectedArtists, values.selectedMembers, values.selectedAlbums].every(
    ({ length }) => length,
  );

  // `isValid` leaves running uploads out, which is why both uploading flags are returned beside
  // it.
  return {
    values,
    metadataFormProps,
    isValid: hasLinks && !values.frontImageUnavailable && !isVersoUnavailable,
    isVersoUnavailable,
    isUploadingFront: front.isUploading,
    isUploadingVerso: back.isUploading,
    handlePickFront: front.pick,
    // A failed front picture counts when it was picked in this form or belongs to a proposed
    // creation. For a published card's own picture nothing is dispatched, so that its failure
    // can't make the form invalid.
    handleFrontImageLoadError() {
      if (values.frontImageUri || isCreation) dispatch({ type: 'front-image-unavailable' });
    },
    handleFrontImageLoaded: () => dispatch({ type: 'front-image-restored' }),
    handleVersoImageLoadError: () => dispatch({ type: 'verso-missing', url: photocard.imageVerso }),
    handleVersoImageLoaded: () => dispatch({ type: 'verso-shown', url: photocard.imageVerso }),
  };
}
