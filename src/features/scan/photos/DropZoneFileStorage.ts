import { files } from '@/platform/files';
import { decodeImage } from '@/platform/images';
import type { Size } from '@/platform/images/types';
import { getFileName } from './fileAddress';
import { deleteScanFileWhenUnused } from './fileRetention';
import { prepareScanUploadSource, type ScanUploadFile, type ScanUploadSource } from './prepareScanUploadSource';
import { isPositive } from './uploadLimits';

class DropZoneFileStorageError extends Error {
  override readonly name = 'DropZoneFileStorageError';
}

type NamedFile = Pick<ScanUploadFile, 'uri' | 'fileName' | 'mimeType'>;

const EXTENSIONS = new Map([
  ['image/heic', 'heic'],
  ['image/heif', 'heif'],
  ['image/png', 'png'],
  ['image/webp', 'webp'],
]);

const getFolder = () => `${files.documentFolder}dropzone/`;

/** The ending for a copy of a picked file: by its name, else by its type. */
function getImageExtension({ uri, fileName, mimeType }: NamedFile): string {
  const named = /\.([a-z\d]{2,5})$/i.exec(fileName ?? getFileName(uri))?.[1];
  return named?.toLowerCase() ?? EXTENSIONS.get(mimeType ?? '') ?? 'jpg';
}

const getItemPath = (name: string): string => `${getFolder()}${name}.jpg`;

const getStagedItemPath = (id: string, source: NamedFile): string =>
  `${getFolder()}${id}.source.${getImageExtension(source)}`;

/** Never fails: what can't be asked counts as missing. */
async function getFileInfo(uri: string): Promise<{ exists: boolean; size: number }> {
  const size = await files.getSize(uri).catch(() => null);
  return { exists: size !== null, size: isPositive(size) ? size : 0 };
}

async function readImageSize(uri: string): Promise<Size> {
  const image = await decodeImage(uri);
  const { width, height } = image;
  image.release();
  if (isPositive(width) && isPositive(height)) return { width, height };
  throw new DropZoneFileStorageError('The saved image dimensions are unavailable.');
}

/** Gives the size of the copy. A failure leaves nothing at `to`. */
async function copyChecked(from: string, to: string): Promise<number> {
  try {
    await files.copy(from, to);
    const { size } = await getFileInfo(to);
    if (size === 0) throw new DropZoneFileStorageError('The saved drop zone image is empty or unavailable.');
    return size;
  } catch (error) {
    await files.remove(to).catch(() => {});
    throw error;
  }
}

async function stageSource(source: NamedFile, id: string): Promise<{ uri: string; size: number }> {
  const uri = getStagedItemPath(id, source);
  return { uri, size: await copyChecked(source.uri, uri) };
}

/** Saves the picture as a JPEG that is ready for upload. */
async function resizeAndSave(picture: ScanUploadSource, to: string): Promise<Size & { size: number }> {
  const { source, cleanup } = await prepareScanUploadSource(picture);
  try {
    return { width: source.width, height: source.height, size: await copyChecked(source.uri, to) };
  } finally {
    await cleanup();
  }
}

/** Waits for whoever still holds the file. */
const deleteFile = (uri: string): Promise<void> => deleteScanFileWhenUnused(uri, () => files.remove(uri));

const listFiles = (): Promise<string[]> => files.list(getFolder());

async function deleteAll(): Promise<void> {
  await Promise.all((await listFiles()).map(deleteFile));
}

/** The drop zone's own copies of the collector's photos: what the picker gave may vanish. */
export const DropZoneFileStorage = {
  getItemPath,
  getStagedItemPath,
  getFileInfo,
  readImageSize,
  stageSource,
  resizeAndSave,
  deleteFile,
  listFiles,
  deleteAll,
};

/** 0 for a missing file. */
export const getStoredFileSize = async (uri: string | null | undefined): Promise<number> =>
  uri ? (await getFileInfo(uri)).size : 0;

/** Deletes a file once nobody holds it. Never waits and never fails. */
export function deleteFileBestEffort(uri: string | null | undefined): void {
  if (uri) deleteFile(uri).catch(() => {});
}
