import { files } from '@/platform/files';
import type { PickedImage } from '@/platform/image-picker/types';
import { randomUuid } from '@/platform/random';
import { deleteFileBestEffort, DropZoneFileStorage } from '../photos/DropZoneFileStorage';
import { isAppFileUri } from '../photos/fileAddress';
import type { DropZoneSource } from './dropZoneItem';

/**
 * A picked photo that outlasts a restart, so that it can wait for its turn. The phone's picker has put it into the
 * cache folder already; the browser's address would end with the page.
 */
export async function keepPickedFile(image: PickedImage): Promise<DropZoneSource> {
  const { uri, fileName, mimeType, width, height, fileSize } = image;
  const source = { uri, fileName, mimeType, width, height, fileSize };
  if (!uri.startsWith('blob:')) return source;
  const kept = DropZoneFileStorage.getItemPath(randomUuid());
  try {
    await files.move(uri, kept);
    return { ...source, uri: kept };
  } catch {
    // Its import will meet the same fault, and show it on the photo's card.
    return source;
  }
}

/** Deletes the picker's copy of a photo. Whatever lies outside the app's folders is the collector's own, and stays. */
export function discardPickedFile({ uri }: { uri: string }): void {
  if (isAppFileUri(uri)) deleteFileBestEffort(uri);
}
