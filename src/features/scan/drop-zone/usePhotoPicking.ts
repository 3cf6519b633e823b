/*
 * Gets photos from the camera or the gallery and hands them to one of two stores: the drop zone,
 * or the contribution batch, whose page is then opened. Both ways go through `pick`, which records
 * the purpose and the state of the permission, so that `pickAgain` can repeat the last attempt. An
 * empty array stands for each outcome without photos, and the callers then leave their store
 * alone.
 */
import { useState } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { i18n } from '@/core/i18n/i18n';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useStillHere } from '@/core/navigation/useStillHere';
import { showAlert } from '@/platform/alert';
import { toMediaLibraryPermissionUiState } from '@/platform/image-picker/permission';
import { launchImageLibrarySafely, requestMediaLibraryPermissionSafely } from '@/platform/image-picker/safeCalls';
import type { PickedImage, PickerPermission } from '@/platform/image-picker/types';
import { useContributionBatchStore } from '../batch/contributionBatchStore';
import { chooseScanImageSource, GALLERY_SCAN_PICKER_OPTIONS, takeScanPhoto } from '../photos/imageSources';
import { useDropZoneStore } from './dropZoneStore';
import { discardPickedFile, keepPickedFile } from './pickedFiles';

/** None when the collector backs out, refuses the permission, or the picker fails. */
async function pickGalleryAssets(
  onPermission: (permission: PickerPermission) => void,
  onFailure: () => void,
): Promise<PickedImage[]> {
  const source = await chooseScanImageSource();
  if (source === null) return [];
  if (source === 'camera') {
    const photo = await takeScanPhoto();
    return photo ? [photo] : [];
  }

  const request = await requestMediaLibraryPermissionSafely();
  // A failed request brings no answer, so the permission state stays as it was and just the alert
  // appears.
  if (request.status === 'failed') {
    onFailure();
    return [];
  }
  // Reported before the check below, so that a refusal reaches the screen's state too.
  onPermission(request.permission);
  if (!request.permission.granted) return [];

  const choice = await launchImageLibrarySafely(GALLERY_SCAN_PICKER_OPTIONS);
  // A failure shows its alert and then leaves through the next line, which returns no photos for
  // any status but `selected`.
  if (choice.status === 'failed') onFailure();
  if (choice.status !== 'selected') return [];
  // The limit in the text is the number of photos that came back, and these are still returned.
  if (choice.isCut) showAlert({ title: i18n.t('scan.photoLimit', { limit: choice.assets.length }) });
  return choice.assets;
}

const ALLOWED = { isPermissionDenied: false, canAskPermissionAgain: true };

/** The scan tab's two reasons to pick photos, and what became of the permission that they need. */
export function usePhotoPicking() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const isStillHere = useStillHere();
  const [permission, setPermission] = useState(ALLOWED);
  const [lastPurpose, setLastPurpose] = useState<'drop-zone' | 'contribute'>('drop-zone');

  const showFailure = () =>
    showAlert({
      title: t('scan.galleryPickerErrorTitle'),
      message: t('scan.galleryPickerErrorMessage'),
    });

  async function pick(purpose: typeof lastPurpose) {
    setLastPurpose(purpose);
    const photos = await pickGalleryAssets(
      (answer) => setPermission(toMediaLibraryPermissionUiState(answer)),
      showFailure,
    );
    // The camera path doesn't report a permission, so a refusal left over from an earlier gallery
    // attempt is cleared here.
    if (photos.length > 0) setPermission(ALLOWED);
    return photos;
  }

  async function pickForDropZone() {
    const photos = await pick('drop-zone');
    // The items are added in one call once each file is kept. If keeping one of them rejects, none
    // is added.
    if (photos.length > 0) useDropZoneStore.getState().addItems(await Promise.all(photos.map(keepPickedFile)));
  }

  async function pickForBatch() {
    const photos = await pick('contribute');
    if (photos.length === 0) return;
    try {
      // Has to finish before `finally` discards the picked files and before the contribution page
      // opens.
      await useContributionBatchStore.getState().setItems(photos);
      // The collector may have gone elsewhere during the wait. The batch is then set, but the page
      // doesn't change under them.
      if (isStillHere()) navigate(routes.scanContribute());
    } catch {
      showFailure();
    } finally {
      // Runs after success and failure alike. The drop zone has no such step, since it keeps its
      // files.
      for (const photo of photos) discardPickedFile(photo);
    }
  }

  const pickAgain =
    lastPurpose === 'contribute'
      ? handleAsyncAction(pickForBatch, 'scan.background')
      : handleAsyncAction(pickForDropZone, 'scan.openGallery');

  return { ...permission, pickForDropZone, pickForBatch, pickAgain };
}
