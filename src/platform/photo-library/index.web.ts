import { offerDownload } from '../files/offerDownload.web';
import type { PhotoLibrary } from './types';

/** The browser's downloads stand in for the library. They have no albums and need no permission. */
export const photoLibrary: PhotoLibrary = {
  requestPermission: async () => true,
  addToAlbum: offerDownload,
};
