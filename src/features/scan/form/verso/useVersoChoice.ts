/*
 * Holds the state of the card's back in a reducer and runs the slow work around it. Picking,
 * cropping and uploading end in a dispatch; a generation counter, raised by a new photo, a real
 * change of mode and unmounting, makes the results of older picks and uploads fall away. An upload
 * also retains the edit session, so its file stays until the request is over.
 */
import { useEffect, useReducer, useRef, useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { getSignedInUserId } from '@/core/session/authStore';
import { useToast } from '@/ui/toast/useToast';
import type { EditedImage, EditorImage } from '../../editor/editorImage';
import { pickScanImage } from '../../photos/pickScanImage';
import { getScanUploadPreparationErrorMessage } from '../../photos/ScanUploadPreparationError';
import { uploadScanImage } from '../../photos/uploadScanImage';
import { useLocalImageEditSession } from '../localImageEditSession';
import type { ScanProposalDraft } from '../scanProposalDraft';
import {
  initialScanMetadataVersoState,
  scanMetadataVersoReducer,
  type ScanMetadataVersoState,
  type VersoMode,
} from './versoState';

function restoreVersoState(draft: ScanProposalDraft | null | undefined): ScanMetadataVersoState {
  if (!draft) return initialScanMetadataVersoState;
  const { versoMode, versoImageKey, versoUploaderId, selectedExistingPhotocardId, selectedExistingVersoUrl } = draft;
  // A key without an uploader counts as usable. One uploaded by 'u1' is dropped for 'u2', while
  // the mode and any selected existing back are kept.
  const isUsable = !versoUploaderId || versoUploaderId === getSignedInUserId();
  return {
    ...initialScanMetadataVersoState,
    versoMode,
    ...(isUsable && { versoImageKey, versoUploaderId: versoUploaderId ?? null }),
    selectedExistingPhotocardId,
    selectedExistingVersoUrl,
  };
}

/** The back of a new card: holds the choice, and picks, crops and uploads a photo of one's own. */
export function useVersoChoice(initialDraft: ScanProposalDraft | null | undefined, uploadErrorMessage?: string) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const [state, dispatch] = useReducer(scanMetadataVersoReducer, initialDraft, restoreVersoState);
  const [editorImage, setEditorImage] = useState<EditorImage>();
  const session = useLocalImageEditSession();

  // A pick or an upload that ends under a later generation than it began in is dropped.
  const generation = useRef(0);
  useEffect(
    () => () => {
      // Runs on unmount, so that an upload that ends later changes no state and shows no toast.
      generation.current += 1;
    },
    [],
  );

  // A dropped upload no longer clears the flag itself, so it is cleared here.
  function dropPendingWork() {
    generation.current += 1;
    dispatch({ type: 'set-uploading', value: false });
  }

  // The reducer also resets the key with the new address, so a photo must be uploaded again after
  // a pick or a crop.
  function showPhoto(image: EditorImage) {
    dropPendingWork();
    setEditorImage(image);
    dispatch({ type: 'set-upload-uri', value: image.uri });
  }

  function reportVersoError(error: unknown) {
    const message = getScanUploadPreparationErrorMessage(error, t) ?? uploadErrorMessage;
    toast({ title: t('scan.versoUploadError'), message, preset: 'error', haptic: 'error' });
  }

  async function pick() {
    const started = generation.current;
    try {
      const photo = await pickScanImage();
      // When the picker gives no photo, the present choice stays as it is.
      if (!photo || started !== generation.current) return;
      showPhoto({ uri: photo.uri, width: photo.width, height: photo.height });
    } catch (error) {
      reportVersoError(error);
    }
  }

  async function upload() {
    if (!state.versoImageUri || state.isUploadingVerso) return;
    const started = generation.current;
    const isCurrent = () => started === generation.current;
    // Read before the wait, so the key is recorded for the user who began the upload even if the
    // session changes meanwhile.
    const uploaderId = getSignedInUserId() ?? null;
    const release = session.retain();
    dispatch({ type: 'set-uploading', value: true });
    try {
      const { imageKey } = await uploadScanImage(state.versoImageUri);
      if (isCurrent()) dispatch({ type: 'upload-complete', key: imageKey, uploaderId });
    } catch (error) {
      if (isCurrent()) reportVersoError(error);
    } finally {
      // Released even when the upload failed or is stale; otherwise a crop that was replaced
      // meanwhile would stay on the disk.
      release();
      // A stale upload must leave the flag alone, as a newer one may have set it.
      if (isCurrent()) dispatch({ type: 'set-uploading', value: false });
    }
  }

  return {
    state,
    editorImage,
    setMode(mode: VersoMode) {
      // Pressing the chosen mode again must not drop a running upload.
      if (mode === state.versoMode) return;
      dropPendingWork();
      dispatch({ type: 'set-mode', value: mode });
    },
    pick: () => void pick(),
    // Committed first, so that what is shown and uploaded is the session's copy, not the rendered
    // file.
    crop: async (image: EditedImage) => showPhoto(await session.commit(image)),
    upload,
    selectExisting: (id: string | null, url: string | null) => dispatch({ type: 'select-existing', id, url }),
  };
}
