import { type ScanUploadFile, type ScanUploadSource, toScanUploadFile } from '../photos/prepareScanUploadSource';
import { type DropZoneItem, isPrepared } from './dropZoneItem';

/** A photo shows at once, also while it is still being prepared. */
export const resolveDropZoneDisplayUri = (item: DropZoneItem): string =>
  isPrepared(item) ? item.cachedUri : (item.stagedUri ?? item.source.uri);

/** Null until the item is ready. */
export function buildDropZoneUploadSource(item: DropZoneItem): ScanUploadFile | null {
  if (!isPrepared(item)) return null;
  return {
    uri: item.cachedUri,
    fileName: `${item.id}.jpg`,
    mimeType: 'image/jpeg',
    width: item.imageWidth,
    height: item.imageHeight,
    normalized: true,
  };
}

/** What a scan shows and what it sends. An `uploadSource` wins over the item. */
export function resolveScanImageSource(
  item: DropZoneItem | null | undefined,
  uploadSource?: ScanUploadSource | null,
): { uri: string | null; uploadSource: ScanUploadSource | null } {
  if (uploadSource) return { uri: toScanUploadFile(uploadSource).uri, uploadSource };
  if (!item) return { uri: null, uploadSource: null };
  return { uri: resolveDropZoneDisplayUri(item), uploadSource: buildDropZoneUploadSource(item) };
}
