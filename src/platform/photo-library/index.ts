import { Album, Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';
import type { PhotoLibrary } from './types';

const WRITE_ONLY = true;

export const photoLibrary: PhotoLibrary = {
  async requestPermission() {
    // Without the empty list Android asks for all photos, videos and music.
    if ((await getPermissionsAsync(WRITE_ONLY, [])).granted) return true;
    return (await requestPermissionsAsync(WRITE_ONLY, [])).granted;
  },
  async addToAlbum(uri, albumName) {
    const album = await Album.get(albumName);
    if (album) await Asset.create(uri, album);
    else await Album.create(albumName, [uri]);
  },
};
