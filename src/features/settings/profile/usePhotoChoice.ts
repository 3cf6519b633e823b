/*
 * Leads the user from the permission question to the photo library and gives back one picked image
 * or undefined. The permission is settled first, and the library opens only when it is granted.
 * Both steps report failure as a status, which is turned into an alert here, so a caller needs to
 * handle only the image and can stay silent on undefined.
 */
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { showAlert } from '@/platform/alert';
import { openAppSettings } from '@/platform/app-settings';
import { getMediaLibraryPermissionAction } from '@/platform/image-picker/permission';
import { launchImageLibrarySafely, requestMediaLibraryPermissionSafely } from '@/platform/image-picker/safeCalls';
import type { PickedImage } from '@/platform/image-picker/types';
import { useErrorAlert } from '../useErrorAlert';

/** Gives a function that lets the user pick a square photo. When none comes of it, it has said why, unless they cancelled. */
export function usePhotoChoice() {
  const { t } = useAppTranslation();
  const showError = useErrorAlert();

  const showPickerError = () =>
    showError({
      message: t('settings.account.profileImagePickerError'),
    });

  // A refusal that can be asked about again gets a plain message; the other kind adds a button
  // that opens the settings.
  const explainRefusal = (action: 'retry' | 'settings') => {
    const title = t('settings.account.profile.photoAccessDeniedTitle');
    if (action === 'retry') return showAlert({ title, message: t('settings.account.profile.photoAccessRetryMessage') });
    showAlert({
      title,
      message: t('settings.account.profile.photoAccessSettingsMessage'),
      buttons: [
        { text: t('cancel'), style: 'cancel' },
        { text: t('a11y.openSettings'), onPress: handleAsyncAction(openAppSettings, 'profile.openSettings') },
      ],
    });
  };

  // Whenever this gives false, an alert has already been shown.
  const isAllowed = async (): Promise<boolean> => {
    const answer = await requestMediaLibraryPermissionSafely();
    if (answer.status === 'failed') {
      showPickerError();
      return false;
    }
    const action = getMediaLibraryPermissionAction(answer.permission);
    if (action !== 'allowed') explainRefusal(action);
    return action === 'allowed';
  };

  // Cancelling and failing both give undefined, but only a failure shows an alert.
  const pickImageAsset = async (): Promise<PickedImage | undefined> => {
    // Editing is switched on for the square crop that `aspect` asks for.
    const choice = await launchImageLibrarySafely({ allowsEditing: true, aspect: [1, 1], quality: 0.9 });
    if (choice.status === 'failed') showPickerError();
    return choice.status === 'selected' ? choice.assets[0] : undefined;
  };

  return async () => ((await isAllowed()) ? pickImageAsset() : undefined);
}
