/*
 * Joins the form reducer, the choice of a back and the catalogue lists into the props of the
 * metadata form. Selections flow from the form's callbacks into the reducer, and the new state
 * then feeds the lists and a combined draft. If a quick-scan key is given, that draft is also
 * written to the template store after each change.
 */
import { useEffect, useMemo, useReducer } from 'react';
import { initialScanMetadataFormState, scanMetadataFormReducer, type ScanMetadataFormState } from './formState';
import type { ScanMetadataFormProps } from './ScanMetadataForm';
import { createScanProposalDraft, type ScanProposalDraft } from './scanProposalDraft';
import { createRememberedContributionTemplate, useContributionTemplateStore } from './templateStore';
import { useScanMetadataOptions } from './useScanMetadataOptions';
import { useVersoChoice } from './verso/useVersoChoice';
import { isVersoReady } from './verso/versoState';

interface TemplateFormOptions {
  /** Shown when the back's upload fails for another reason than its size. */
  versoUploadErrorMessage?: string;
  /** Read once. */
  initialDraft?: ScanProposalDraft | null;
  /** The `routeSourceUri` of the stored quick-scan draft that follows the form. */
  quickScanDraftKey?: string;
}

function getStartValues(draft: ScanProposalDraft | null | undefined): ScanMetadataFormState {
  // A draft also holds the fields of the back. Copying just the form's own fields keeps those out
  // of the reducer, as `useVersoChoice` receives the draft separately.
  if (draft) return createRememberedContributionTemplate(draft);
  // Read without subscribing, so a template remembered or cleared later doesn't alter a form that
  // is already open.
  return useContributionTemplateStore.getState().template ?? initialScanMetadataFormState;
}

/** The state behind the metadata form of a new card. It starts from a draft, else from the remembered template. */
export function useContributionTemplateForm({
  versoUploadErrorMessage,
  initialDraft,
  quickScanDraftKey,
}: TemplateFormOptions = {}) {
  const keepValues = useContributionTemplateStore((state) => state.keepValues);
  const setKeepValues = useContributionTemplateStore((state) => state.setKeepValues);

  // `getStartValues` runs as the lazy initialiser, on the first render only; a different
  // `initialDraft` later has no effect on this state.
  const [formState, dispatch] = useReducer(scanMetadataFormReducer, initialDraft, getStartValues);
  const verso = useVersoChoice(initialDraft, versoUploadErrorMessage);
  const versoState = verso.state;
  const lists = useScanMetadataOptions({ ...formState, versoMode: versoState.versoMode });

  // Memoised because the effect below depends on its identity: a fresh object on each render would
  // write to the store each time.
  const proposalDraft = useMemo(() => createScanProposalDraft({ formState, versoState }), [formState, versoState]);
  useEffect(() => {
    if (!quickScanDraftKey) return;
    // The store ignores this unless its draft has the same `routeSourceUri`, so it never creates
    // one. The effect also runs on mount, writing the starting values.
    useContributionTemplateStore.getState().updateQuickScanProposalFormDraft(quickScanDraftKey, proposalDraft);
  }, [quickScanDraftKey, proposalDraft]);

  const formProps: ScanMetadataFormProps = {
    ...formState,
    search: lists.search,
    options: lists.options,
    onSearchChange: lists.searchHandlers,
    onSelect: {
      type: (value) => dispatch({ type: 'set-photocard-type', value }),
      artists: (value) => dispatch({ type: 'set-artists', value }),
      members: (value) => dispatch({ type: 'set-members', value }),
      // The reducer clears the versions, but the back lives in separate state. Existing backs are
      // listed by album, so the one picked for the previous albums is withdrawn here.
      albums(value) {
        dispatch({ type: 'set-albums', value });
        verso.selectExisting(null, null);
      },
      versions: (value) => dispatch({ type: 'set-versions', value }),
      pobs: (value) => dispatch({ type: 'set-pobs', value }),
    },
    onAlbumSortFieldChange: (value) => dispatch({ type: 'set-album-sort-field', value }),
    keepValues: { checked: keepValues, onChange: setKeepValues },
    versoProps: {
      ...versoState,
      onSetVersoMode: verso.setMode,
      onPickVerso: verso.pick,
      editorImage: verso.editorImage,
      imageDimensions: verso.editorImage,
      onEditVerso: verso.crop,
      onUploadVerso: verso.upload,
      hasUploaded: Boolean(versoState.versoImageKey),
      selectedAlbums: formState.selectedAlbums,
      existingVersos: lists.existingVersosData,
      isLoadingExistingVersos: lists.isLoadingExistingVersos,
      hasMoreVersos: lists.existingVersosHasMore,
      fetchingMoreVersos: lists.existingVersosFetchingMore,
      versosError: lists.existingVersosError,
      onLoadMoreVersos: lists.loadMoreExistingVersos,
      onRetryVersos: lists.retryExistingVersos,
      onSelectExistingVerso: verso.selectExisting,
    },
  };

  // Returned flat, the two states supply the selections and back fields that `buildProposalBody`
  // reads.
  return {
    ...formState,
    ...versoState,
    isVersoReady: isVersoReady(versoState),
    proposalDraft,
    formProps,
  };
}
