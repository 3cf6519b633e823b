/*
 * Copies picked photos into the app's storage as new items, and deletes the files of items that
 * are dropped. Both rest on `getContributionFiles`, which tells what files an item holds on to.
 */
import { ContributionFileStorage } from '../photos/ContributionFileStorage';
import { type ContributionItem, type ContributionPhoto, createContributionItem } from './contributionItem';

/**
 * A cropped item has two files, the crop and its uncropped source. Without the source in this
 * list, it would be neither deleted with the item nor protected while the item is kept.
 */
export const getContributionFiles = (items: readonly ContributionItem[]): string[] =>
  items.flatMap(({ uri, editing }) => (editing ? [uri, editing.source.uri] : [uri]));

/** Deletes the items' files, unless one of `keptItems` uses them. Never fails. */
export const deleteContributionBatchItems = (
  items: readonly ContributionItem[],
  keptItems: readonly ContributionItem[] = [],
): Promise<void> =>
  ContributionFileStorage.deleteFilesExcept(getContributionFiles(items), getContributionFiles(keptItems));

/** All or nothing: when one photo can't be copied, no copy stays. */
export async function copyContributionBatchItems(
  photos: readonly ContributionPhoto[],
  createId: () => string,
): Promise<ContributionItem[]> {
  // Waits until every copy has succeeded or failed. `Promise.all` would reject at the first
  // failure, and a copy finishing after that would escape the deletion below.
  const results = await Promise.allSettled(
    photos.map(async ({ uri, fileName, mimeType, width, height }) => {
      const id = createId();
      const copy = await ContributionFileStorage.copyToSession(uri, id, fileName);
      return createContributionItem(id, { uri: copy, fileName, mimeType, width, height });
    }),
  );
  const items = results.flatMap((result) => (result.status === 'fulfilled' ? [result.value] : []));
  const failure = results.find((result) => result.status === 'rejected');
  if (!failure) return items;
  await deleteContributionBatchItems(items);
  throw failure.reason;
}
