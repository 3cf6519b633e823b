import type { ImageEditing } from '../editor/imageEdit';
import type { ScanProposalDraft } from '../form/scanProposalDraft';
import { isPositive } from '../photos/uploadLimits';

/** A photo as the picker reported it. */
export type DropZoneSource = {
  uri: string;
  fileName?: string | null;
  mimeType?: string | null;
  width?: number | null;
  height?: number | null;
  fileSize?: number | null;
};

export type DropZoneItemError = {
  code: 'processing-failed' | 'source-unavailable' | 'cache-invalid';
  /** Of the failure itself. Screens put the code into words. */
  message: string;
  retryable: boolean;
};

/** One photo of the drop zone. */
export type DropZoneItem = {
  id: string;
  source: DropZoneSource;
  /** The app's own copy of the source, once it is imported. */
  stagedUri: string | null;
  /** The JPEG that is ready for upload; the three numbers below describe it. */
  cachedUri: string | null;
  imageWidth: number;
  imageHeight: number;
  fileSize: number;
  /** Of the staged copy. */
  sourceFileSize?: number;
  addedAt: string;
  status: 'queued' | 'importing' | 'optimizing' | 'ready' | 'error';
  error: DropZoneItemError | null;
  /** The last crop. */
  editing?: ImageEditing;
  proposalDraft?: ScanProposalDraft;
};

export const preparationError = (failure: unknown): DropZoneItemError => ({
  code: 'processing-failed',
  message: failure instanceof Error ? failure.message : 'Failed to process image',
  retryable: true,
});

export const isPrepared = (item: DropZoneItem): item is DropZoneItem & { cachedUri: string } =>
  item.status === 'ready' && !!item.cachedUri && [item.imageWidth, item.imageHeight, item.fileSize].every(isPositive);

/** The files of the drop zone's folder that the item names. */
export const getItemFiles = ({ cachedUri, stagedUri, editing }: DropZoneItem): string[] =>
  [cachedUri, stagedUri, editing?.source.uri].filter((uri) => typeof uri === 'string');
