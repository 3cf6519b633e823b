import {
  getPendingResultAsync,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker';
import type { ImagePicker } from './types';

export const imagePicker: ImagePicker = {
  requestCameraPermission: () => requestCameraPermissionsAsync(),
  requestLibraryPermission: () => requestMediaLibraryPermissionsAsync(),
  launchCamera: (options) => launchCameraAsync({ ...options, mediaTypes: ['images'] }),
  launchLibrary: (options) => launchImageLibraryAsync({ ...options, mediaTypes: ['images'] }),
  async readLostChoice() {
    const answer = await getPendingResultAsync();
    return (answer && 'assets' in answer && answer.assets) || [];
  },
};
