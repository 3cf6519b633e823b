/*
 * Counts the photos by status and adds up their bytes. Each selection builds a new object, so the
 * hook compares field by field; otherwise every change of the store, such as a saved draft, would
 * render its users again.
 */
import { useShallow } from 'zustand/react/shallow';
import type { DropZoneItem } from './dropZoneItem';
import { useDropZoneStore } from './dropZoneStore';

type DropZoneStats = {
  count: number;
  readyCount: number;
  processingCount: number;
  queuedCount: number;
  errorCount: number;
  /** In bytes: the ready photos with their originals. */
  totalSize: number;
};

function selectDropZoneStats(items: readonly DropZoneItem[]): DropZoneStats {
  const having = (...statuses: DropZoneItem['status'][]) => items.filter(({ status }) => statuses.includes(status));
  const ready = having('ready');
  return {
    count: items.length,
    readyCount: ready.length,
    processingCount: having('importing', 'optimizing').length,
    queuedCount: having('queued').length,
    errorCount: having('error').length,
    totalSize: ready.reduce((total, { fileSize, sourceFileSize = 0 }) => total + fileSize + sourceFileSize, 0),
  };
}

export const useDropZoneStats = (): DropZoneStats =>
  useDropZoneStore(useShallow(({ items }) => selectDropZoneStats(items)));

/**
 * Steps are of 1024: 1023 gives "1023 B", 1536 gives "1.5 KB" and 5242880 gives "5.0 MB".
 */
export function formatFileSize(bytes: number): string {
  if (bytes < 1024) return `${bytes} B`;
  return bytes < 1024 ** 2 ? `${(bytes / 1024).toFixed(1)} KB` : `${(bytes / 1024 ** 2).toFixed(1)} MB`;
}
