import { withAbortTimeout } from '@/core/api/withAbortTimeout';
import { files } from '@/platform/files';
import { photoLibrary } from '@/platform/photo-library';

const ALBUM_NAME = 'Vellumtrove';
const DOWNLOAD_LIMIT_MS = 60_000;

/** Both parts come from outside, and neither may lead out of the folder. */
function getFileName(photocardId: string, url: string): string {
  const path = url.replace(/[?#].*$/s, '').replace(/^[a-z]+:\/\/[^/]*/i, '');
  const extension = /\.([a-z0-9]{1,5})$/i.exec(path)?.[1] ?? 'png';
  return `${photocardId.replace(/[^\w-]/g, '_')}.${extension}`;
}

/** Resolves once the picture is in the app's album of the photo library. Leaves no file of its own behind. */
export async function savePhotocardToGallery(photocardId: string, url: string): Promise<void> {
  const file = files.documentFolder + getFileName(photocardId, url);
  try {
    // A card that is shown without a connection names its copy on the device.
    if (url.startsWith('file:')) await files.copy(url, file);
    else {
      const { status } = await withAbortTimeout(DOWNLOAD_LIMIT_MS, (signal) => files.download(url, file, signal));
      if (status < 200 || status > 299) throw new Error(`The picture was refused with status ${status}`);
    }
    await photoLibrary.addToAlbum(file, ALBUM_NAME);
  } finally {
    await files.remove(file);
  }
}
