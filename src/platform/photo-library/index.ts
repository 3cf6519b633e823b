import { Album, Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';
import type { PhotoLibrary } from './types';

/** Android 10. Before it, looking for the album takes the right to read, which comes with the same question. */
const FIRST_WITH_OWN_MEDIA = 29;
const WRITE_ONLY = Number(Platform.Version) >= FIRST_WITH_OWN_MEDIA;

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
