/*
 * Does the work of each preparation step: finds which files of an item are left, stages the picked
 * photo, and makes the JPEG from the staged copy or from the last crop. Each step takes an item
 * and gives one back; the machine passes it on, and the store is never touched from here. Work
 * that ends after an abort deletes its own file, as no item will name it.
 */
import type { ImageFile } from '@/platform/images/types';
import { randomId } from '@/platform/random';
import { exportImageEdit } from '../editor/exportImageEdit';
import { nativeImageProcessor } from '../editor/imageProcessor';
import { deleteFileBestEffort, DropZoneFileStorage, getStoredFileSize } from '../photos/DropZoneFileStorage';
import type { ScanUploadFile } from '../photos/prepareScanUploadSource';
import type { DropZoneItem, DropZoneItemError } from './dropZoneItem';

const SOURCE_UNAVAILABLE: DropZoneItemError = {
  code: 'source-unavailable',
  message: 'The original image is no longer available.',
  retryable: false,
};

const isUsable = async (uri: string | null | undefined) => (await getStoredFileSize(uri)) > 0;

/**
 * The order of the addresses is their rank: the first with a file that isn't empty wins.
 */
async function findUsable(uris: (string | null | undefined)[]): Promise<string | null> {
  for (const uri of uris) if (uri && (await isUsable(uri))) return uri;
  return null;
}

/** The item as ready, if its JPEG has survived. */
async function recoverPrepared(item: DropZoneItem): Promise<DropZoneItem | null> {
  const fileSize = await getStoredFileSize(item.cachedUri);
  if (!item.cachedUri || fileSize === 0) return null;
  // A file that can't be read as a picture counts as lost, and the item starts over.
  const size = await DropZoneFileStorage.readImageSize(item.cachedUri).catch(() => null);
  if (!size) return null;
  const sourceFileSize = await getStoredFileSize(item.stagedUri ?? item.editing?.source.uri);
  return {
    ...item,
    status: 'ready',
    imageWidth: size.width,
    imageHeight: size.height,
    fileSize,
    sourceFileSize,
    error: null,
  };
}

/** The item as it starts over, from the best file that is left. */
async function recoverSource(item: DropZoneItem): Promise<DropZoneItem> {
  const { id, source, editing } = item;
  // A crop's original comes first, since its edit was made for that picture. The JPEG comes last,
  // being already reduced.
  const stagedUri = await findUsable([
    editing?.source.uri,
    item.stagedUri,
    DropZoneFileStorage.getStagedItemPath(id, source),
    item.cachedUri,
  ]);
  // With a crop only its original will do: applied to the finished JPEG, the edit would cut a
  // second time. Without one the picker's file is enough, and `stagedUri` stays null, which sends
  // the item to the import.
  const canGoOn = editing ? stagedUri === editing.source.uri : stagedUri !== null || (await isUsable(source.uri));
  const reset = { ...item, stagedUri, cachedUri: null, fileSize: 0 };
  return canGoOn
    ? { ...reset, status: 'queued', error: null }
    : { ...reset, status: 'error', error: SOURCE_UNAVAILABLE };
}

/** Finds out which of the item's files exist, and so where its preparation begins. */
export const resolveDropZoneItem = async (item: DropZoneItem): Promise<DropZoneItem> =>
  (await recoverPrepared(item)) ?? recoverSource(item);

export async function importDropZoneSource(item: DropZoneItem, signal: AbortSignal): Promise<DropZoneItem> {
  const { uri, size } = await DropZoneFileStorage.stageSource(item.source, item.id);
  // The copy isn't interrupted by an abort, so it may land after the item's files were deleted.
  if (signal.aborted) deleteFileBestEffort(uri);
  return { ...item, stagedUri: uri, sourceFileSize: size };
}

/** A new name for each crop: pictures are remembered by their address. */
export const createEditPath = (id: string): string => DropZoneFileStorage.getItemPath(`${id}-edit-${randomId(8)}`);

/** Saves a picture as an item's JPEG, and gives the fields that describe it. */
export async function savePrepared(picture: ScanUploadFile, cachedUri: string) {
  const { width, height, size } = await DropZoneFileStorage.resizeAndSave(picture, cachedUri);
  return { cachedUri, imageWidth: width, imageHeight: height, fileSize: size };
}

export const toPngSource = ({ uri, width, height }: ImageFile): ScanUploadFile => ({
  uri,
  width,
  height,
  mimeType: 'image/png',
});

function getOutputPath({ id, editing, stagedUri }: DropZoneItem): string {
  // The old JPEG may still be on show, and the same address would keep showing the remembered
  // picture.
  if (editing) return createEditPath(id);
  const path = DropZoneFileStorage.getItemPath(id);
  // The file that is being read must not be overwritten.
  return stagedUri === path ? DropZoneFileStorage.getItemPath(`${id}-recovered-${randomId(8)}`) : path;
}

export async function optimizeDropZoneItem(item: DropZoneItem, signal: AbortSignal): Promise<DropZoneItem> {
  const { source, stagedUri, editing } = item;
  const crop = editing && (await exportImageEdit(editing.source, editing.edit, nativeImageProcessor));
  try {
    // Leaves before anything is saved; the exported crop is still deleted below.
    if (crop && signal.aborted) return item;
    const picture = crop ? toPngSource(crop) : { ...source, uri: stagedUri ?? source.uri };
    const prepared = await savePrepared(picture, getOutputPath(item));
    if (signal.aborted) deleteFileBestEffort(prepared.cachedUri);
    return { ...item, ...prepared, status: 'ready', error: null };
  } finally {
    // The exported crop is only a stage on the way to the JPEG, so it goes on success, failure and
    // abort alike.
    deleteFileBestEffort(crop?.uri);
  }
}
