import { windows } from '@/platform/windows';
import { getContributionFiles } from '../batch/batchFiles';
import { useContributionBatchStore } from '../batch/contributionBatchStore';
import { useContributionTemplateStore } from '../form/templateStore';
import { ContributionFileStorage } from '../photos/ContributionFileStorage';
import { deleteFileBestEffort, DropZoneFileStorage } from '../photos/DropZoneFileStorage';
import { getFileName } from '../photos/fileAddress';
import { getDraftFiles } from '../quick-scan/propose/quickScanDraft';
import { type DropZoneItem, getItemFiles } from './dropZoneItem';

const getNamedFiles = (items: readonly DropZoneItem[]): string[] => [
  ...items.flatMap((item) => [
    ...getItemFiles(item),
    item.source.uri,
    DropZoneFileStorage.getItemPath(item.id),
    DropZoneFileStorage.getStagedItemPath(item.id, item.source),
  ]),
  ...getContributionFiles(useContributionBatchStore.getState().items),
  ...getDraftFiles(useContributionTemplateStore.getState().quickScanProposalDraft),
];

/**
 * Deletes the photos that nothing names any more: a screen or an upload still held them when the app ended. A page that is
 * reloaded keeps its own. For the start only, before anything new is saved. Never fails.
 */
export async function deleteLeftFiles(items: readonly DropZoneItem[]): Promise<void> {
  if (!(await windows.isFirst())) return;
  const folders = await Promise.all(
    [DropZoneFileStorage, ContributionFileStorage].map((folder) => folder.listFiles().catch(() => [])),
  );
  // By name, since the device may list a folder under another address than ours.
  const named = new Set(getNamedFiles(items).map(getFileName));
  const isNamed = (name: string) => named.has(name) || windows.startAddress.includes(name);
  for (const uri of folders.flat()) if (!isNamed(getFileName(uri))) deleteFileBestEffort(uri);
}
