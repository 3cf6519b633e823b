export type PhotoLibrary = {
  /** Whether the app may add pictures. Asks the user, unless they have allowed it before. */
  requestPermission(): Promise<boolean>;
  /** Adds a copy of a file of `files` to the album, which is created with its first picture. */
  addToAlbum(uri: string, albumName: string): Promise<void>;
};
