/*
 * Offers the choices and dialogs through which a scan gets its photo. The source dialog only
 * resolves to a choice, and the caller then starts the camera or the library. The camera path asks
 * for permission, launches the camera once it is granted, and turns a refusal or a fault into an
 * alert plus null.
 */
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { i18n } from '@/core/i18n/i18n';
import { showAlert } from '@/platform/alert';
import type { AlertButton } from '@/platform/alert/types';
import { openAppSettings } from '@/platform/app-settings';
import { imagePicker } from '@/platform/image-picker';
import type { PickedImage, PickerOptions } from '@/platform/image-picker/types';

/** For the drop zone and for a batch. */
export const GALLERY_SCAN_PICKER_OPTIONS: PickerOptions = {
  allowsMultipleSelection: true,
  selectionLimit: 20,
  orderedSelection: true,
  allowsEditing: false,
  quality: 1,
};

/** Asks where the photo should come from; null when the collector backs out. */
export const chooseScanImageSource = (): Promise<'camera' | 'library' | null> =>
  new Promise((resolve) =>
    showAlert({
      title: i18n.t('scan.imageSourceTitle'),
      buttons: [
        { text: i18n.t('scan.takePhoto'), onPress: () => resolve('camera') },
        { text: i18n.t('scan.chooseFromGallery'), onPress: () => resolve('library') },
        { text: i18n.t('cancel'), style: 'cancel', onPress: () => resolve(null) },
      ],
    }),
  );

/**
 * While the system may ask again, cancelling is enough, because the next attempt brings up its
 * question. Once it may not, the button to the settings is added.
 */
function explainCameraPermission(canAskAgain: boolean): void {
  const cancel: AlertButton = { text: i18n.t('cancel'), style: 'cancel' };
  const settings: AlertButton = {
    text: i18n.t('a11y.openSettings'),
    onPress: handleAsyncAction(openAppSettings, 'scan.onOpenSettings'),
  };
  showAlert({
    title: i18n.t('scan.cameraPermissionTitle'),
    message: i18n.t('scan.cameraPermissionMessage'),
    buttons: canAskAgain ? [cancel] : [cancel, settings],
  });
}

/** One photo from the camera, or null. Never fails: a refusal or a fault ends in an alert. */
export async function takeScanPhoto(): Promise<PickedImage | null> {
  try {
    // Sits inside the `try` as well, so a permission request that rejects ends in the same alert
    // as a camera that won't open.
    const { granted, canAskAgain } = await imagePicker.requestCameraPermission();
    if (!granted) {
      explainCameraPermission(canAskAgain);
      return null;
    }
    const { canceled, assets } = await imagePicker.launchCamera({ allowsEditing: false, quality: 1 });
    // A cancelled shot, a missing list and an empty list all give null, so the caller can't tell
    // them from a refusal or a fault.
    return canceled ? null : (assets?.[0] ?? null);
  } catch {
    showAlert({ title: i18n.t('scan.cameraErrorTitle'), message: i18n.t('scan.cameraErrorMessage') });
    return null;
  }
}
