import { launchImageLibrarySafely, requestMediaLibraryPermissionSafely } from '@/platform/image-picker/safeCalls';
import type { PickedImage, PickerOptions } from '@/platform/image-picker/types';
import { chooseScanImageSource, takeScanPhoto } from './imageSources';
import { type ScanUploadResult, uploadScanImage } from './uploadScanImage';

const ONE_PICTURE: PickerOptions = {
  allowsMultipleSelection: false,
  selectionLimit: 1,
  allowsEditing: false,
  quality: 1,
};

/** One picture from the camera or the library; null when the collector backs out or refuses the permission. */
export async function pickScanImage(): Promise<PickedImage | null> {
  const source = await chooseScanImageSource();
  if (source === null) return null;
  if (source === 'camera') return takeScanPhoto();

  const request = await requestMediaLibraryPermissionSafely();
  if (request.status === 'failed') throw request.error;
  if (!request.permission.granted) return null;

  const choice = await launchImageLibrarySafely(ONE_PICTURE);
  if (choice.status === 'failed') throw choice.error;
  return choice.status === 'selected' ? choice.assets[0] : null;
}

type PickAndUploadHandlers = {
  onPicked: (image: PickedImage) => void;
  onUploaded: (result: ScanUploadResult) => void;
  /** Hears of a failed pick as well as of a failed upload. */
  onError: (error: unknown) => void;
  setUploading: (isUploading: boolean) => void;
};

/** Replaces one side of a card: picks a picture and uploads it at once. */
export async function pickAndUploadScanImage(handlers: PickAndUploadHandlers): Promise<void> {
  const { onPicked, onUploaded, onError, setUploading } = handlers;
  const image = await pickScanImage().catch((error: unknown) => {
    onError(error);
    return null;
  });
  if (!image) return;

  onPicked(image);
  setUploading(true);
  try {
    onUploaded(await uploadScanImage(image));
  } catch (error) {
    onError(error);
  } finally {
    setUploading(false);
  }
}
