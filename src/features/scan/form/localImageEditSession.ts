import { useEffect, useState } from 'react';
import { files } from '@/platform/files';
import { randomUuid } from '@/platform/random';
import type { EditedImage } from '../editor/editorImage';
import { imageEditingSchema, imageFileSchema } from '../editor/imageEdit';
import { deleteFileBestEffort } from '../photos/DropZoneFileStorage';
import { retainScanFile } from '../photos/fileRetention';

export const editedImageSchema = imageFileSchema.extend(imageEditingSchema.shape);

/** Owns the crops that one screen makes, and deletes them when they are replaced and no upload reads them. */
interface LocalImageEditSession {
  /** Gives the crop with a file of the session's own. */
  commit(image: EditedImage): Promise<EditedImage>;
  /** Keeps the session's files until the given function is called. */
  retain(): () => void;
  dispose(): void;
}

/** `initialUri` is a crop that somebody else owns: it is retained with the rest, but never deleted. */
function createLocalImageEditSession(initialUri?: string): LocalImageEditSession {
  const owned = new Set<string>();
  let currentUri: string | undefined;

  function giveUp(uri: string) {
    if (owned.delete(uri)) deleteFileBestEffort(uri);
  }

  return {
    async commit(image) {
      const uri = `${files.cacheFolder}draft-card-edit-${randomUuid()}.png`;
      owned.add(uri);
      try {
        await files.copy(image.uri, uri);
        if (!owned.has(uri)) throw new Error('The screen closed while the crop was saved');
      } catch (error) {
        owned.delete(uri);
        deleteFileBestEffort(uri);
        throw error;
      }
      if (currentUri && currentUri !== image.source.uri) giveUp(currentUri);
      currentUri = uri;
      return { ...image, uri };
    },

    retain() {
      const releases = [...owned, ...(initialUri ? [initialUri] : [])].map((uri) => retainScanFile(uri));
      return () => releases.forEach((release) => release());
    },

    dispose() {
      for (const uri of owned) giveUp(uri);
      currentUri = undefined;
    },
  };
}

/** A session that ends with its screen. */
export function useLocalImageEditSession(initialUri?: string): LocalImageEditSession {
  const [session] = useState(() => createLocalImageEditSession(initialUri));
  useEffect(() => () => session.dispose(), [session]);
  return session;
}
