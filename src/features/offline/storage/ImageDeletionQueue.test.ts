/*
 * Tests through the storage class which files are deleted and which paths stay queued, when a
 * deletion fails and when rows change during a cleanup.
 */
import { openTestDatabase } from '@/features/sync/store/batches.testing';
import { OfflineSyncStorageSqlite } from './OfflineSyncStorageSqlite';
import { OFFLINE_HD_IMAGE_SCOPE } from './scopes';

async function createStorage(deleteFile: (path: string) => Promise<void>) {
  const db = await openTestDatabase();
  const storage = new OfflineSyncStorageSqlite({ db, deleteFile, createGeneration: () => 'first' });
  return { storage, listQueued: () => db.getAllAsync('SELECT absolute_path AS path FROM offline_image_deletions', {}) };
}

test('a long queue is worked off past a file that cannot be deleted', async () => {
  // With pages of 256 paths, 600 need three, and 'file-1' sorts into the first, so the cleanup has
  // to carry on behind the failure.
  const disk = new Set(Array.from({ length: 600 }, (_, index) => `file-${index}`));
  const { storage, listQueued } = await createStorage(async (path) => {
    if (path === 'file-1') throw new Error('The file is in use');
    disk.delete(path);
  });
  await storage.discardUnreferencedImages([...disk]);
  expect([...disk]).toEqual(['file-1']);
  expect(await listQueued()).toEqual([{ path: 'file-1' }]);
});

test('a spared file that loses its row while others are being deleted is not forgotten', async () => {
  // The first attempt fails and leaves 'spared' in the queue; the checkpoint row saved below then
  // names the file again.
  const deleteFile = jest.fn<Promise<void>, [string]>().mockRejectedValueOnce(new Error('The file is in use'));
  const { storage, listQueued } = await createStorage(deleteFile);
  await storage.discardUnreferencedImages(['spared']);
  const key = { scope: OFFLINE_HD_IMAGE_SCOPE, userId: 'mina', generation: 'hd' } as const;
  await storage.saveImageCheckpoint(key, [
    { cacheKey: 'photocard:a:grid-hd', sourceUrl: 'a-large.webp', relativePath: 'spared', absolutePath: 'spared' },
  ]);

  let clearing: Promise<void> | undefined;
  deleteFile.mockClear().mockImplementation(async () => {
    // Must not be awaited here: the clearing waits for the running cleanup, which waits for this
    // very deletion.
    clearing ??= storage.clearHdImages('mina');
    // Lets the clearing go ahead while the deletion of 'other' is still pending.
    await new Promise((resolve) => setTimeout(resolve));
  });
  await storage.discardUnreferencedImages(['other']);
  await clearing;

  // 'spared' still had its row when the first pass looked, so only the pass requested by the
  // clearing deletes it.
  expect(deleteFile.mock.calls).toEqual([['other'], ['spared']]);
  expect(await listQueued()).toEqual([]);
});
