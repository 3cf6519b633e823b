/*
 * Drives the real store through adding, removing, restarting and cropping, with files, images and
 * vision replaced by fakes. Each test puts pictures on the fake disk, lets the preparation run,
 * and checks both the items and the files that remain, since a leftover file is as much a failure
 * as a lost one. The store is shared by the tests, so each must leave it empty.
 */
import { disk, files } from '@/platform/files/files.testing';
import { decodeImage } from '@/platform/images/images.testing';
import { cropTo, rectangle } from '../editor/edits.testing';
import { useDropZoneStore } from './dropZoneStore';

jest.mock('@/platform/files', () => require('@/platform/files/files.testing'));
jest.mock('@/platform/images', () => require('@/platform/images/images.testing'));
jest.mock('@/platform/vision', () => require('@/platform/vision/vision.testing'));

const store = useDropZoneStore.getState;
const first = () => store().items[0]!;
const statuses = () => store().items.map(({ status }) => status);
/**
 * A timer fires only after the pending promise callbacks, and those they add, have run. That
 * covers a whole preparation as long as no step waits for a timer itself.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

function add(count = 1) {
  const uris = Array.from({ length: count }, (_, index) => `${files.cacheFolder}picked-${index}.HEIC`);
  for (const uri of uris) disk.set(uri, { size: 9000, width: 3000, height: 4000 });
  store().addItems(uris.map((uri) => ({ uri })));
  return settle();
}

/** Holds every copy back until the given function is called. */
function holdCopies() {
  const { promise, resolve } = Promise.withResolvers<void>();
  jest.spyOn(files, 'copy').mockImplementation(async (from, to) => {
    // Read before the wait, so that the copy still writes its target when the picked file is
    // deleted meanwhile. The removal tests need such a late file.
    const file = disk.get(from)!;
    await promise;
    disk.set(to, file);
  });
  return () => {
    resolve();
    return settle();
  };
}

/**
 * Loads the saved items again and queues those without an error, as a new window does when its
 * turn comes.
 */
async function restart() {
  await useDropZoneStore.persist.rehydrate();
  store().reconcilePersistedItems();
  await settle();
}

function crop() {
  const uri = `${files.cacheFolder}crop.png`;
  disk.set(uri, { size: 5000, width: 900, height: 1200 });
  const source = { uri: first().stagedUri!, width: 3000, height: 4000 };
  // From 0.1 to 0.4 is 0.3 of each side: 900 of 3000 and 1200 of 4000, the size given above.
  return { uri, width: 900, height: 1200, source, edit: cropTo(rectangle(0.1, 0.1, 0.4, 0.4)) };
}

afterEach(async () => {
  jest.restoreAllMocks();
  // Before the disk is cleared, so that no item is carried over into the next test.
  await store().removeAll();
  disk.clear();
});

test('prepares two photos at a time, in their order, and keeps two files of each', async () => {
  const release = holdCopies();
  await add(3);
  expect(statuses()).toEqual(['importing', 'importing', 'queued']);
  await release();
  expect(statuses()).toEqual(['ready', 'ready', 'ready']);
  expect(first()).toMatchObject({ imageWidth: 1500, imageHeight: 2000, fileSize: 1000, sourceFileSize: 9000 });
  expect(first().stagedUri).toBe(`${files.documentFolder}dropzone/${first().id}.source.heic`);
  // A JPEG and a staged copy for each of the three photos. The picked files in the cache are gone,
  // as they are deleted once a staged copy exists.
  expect(disk.size).toBe(6);
});

test.each([
  ['one by one', async () => store().items.forEach(({ id }) => store().removeItem(id))],
  ['all at once', () => store().removeAll()],
])('photos that are removed %s while they are prepared leave no file', async (_, remove) => {
  // Two copies are under way when the photos are removed and land only afterwards, so their own
  // runs must delete them. The third photo never starts.
  const release = holdCopies();
  await add(3);
  await remove();
  await release();
  expect(store().items).toEqual([]);
  expect([...disk.keys()]).toEqual([]);
});

test("a photo outside the app's cache is never deleted", async () => {
  const uri = 'file:///sdcard/DCIM/card.jpg';
  disk.set(uri, { size: 9000, width: 900, height: 1200 });
  store().addItems([{ uri }]);
  await settle();
  store().removeItem(first().id);
  await settle();
  expect([...disk.keys()]).toEqual([uri]);
});

test('a failed photo is retried from its staged copy', async () => {
  // Only the first decoding fails, after the import. By then the picked file is deleted, so the
  // retry can succeed from the staged copy alone.
  decodeImage.mockRejectedValueOnce(new Error('Out of memory'));
  await add();
  expect(first()).toMatchObject({ status: 'error', error: { retryable: true } });
  store().retryItem(first().id);
  await settle();
  expect(first()).toMatchObject({ status: 'ready', error: null });
});

describe('after a restart', () => {
  test('a prepared photo is ready without being copied again', async () => {
    await add();
    const before = first();
    const copy = jest.spyOn(files, 'copy');
    await restart();
    expect(first()).toEqual(before);
    expect(copy).not.toHaveBeenCalled();
  });

  test('a lost JPEG is made again, with its crop', async () => {
    await add();
    await store().commitImageEdit(first().id, first().cachedUri!, crop());
    disk.delete(first().cachedUri!);
    await restart();
    // The size of the crop, not the 1500 × 2000 of the whole photo, shows that the edit was
    // applied again.
    expect(first()).toMatchObject({ status: 'ready', imageWidth: 900, imageHeight: 1200 });
  });

  test('a JPEG that is all that is left is read, not overwritten', async () => {
    await add();
    const { cachedUri, stagedUri } = first();
    disk.delete(stagedUri!);
    // The JPEG can't be read at first and counts as lost. With the staged copy gone it becomes the
    // source itself, so the new JPEG needs another name.
    decodeImage.mockRejectedValueOnce(new Error('Out of memory'));
    await restart();
    expect(first()).toMatchObject({ stagedUri: cachedUri, cachedUri: expect.stringContaining('-recovered-') });
    expect(disk.has(cachedUri!)).toBe(true);
  });

  test('a photo without any file says so, and takes no retry', async () => {
    await add();
    disk.clear();
    await restart();
    // Does nothing, because this error isn't retryable.
    store().retryItem(first().id);
    expect(first()).toMatchObject({ status: 'error', error: { code: 'source-unavailable' } });
  });
});

describe('a crop', () => {
  test('replaces the JPEG, and is refused for a picture that has been replaced', async () => {
    await add();
    const { id, cachedUri, stagedUri } = first();
    const edited = crop();
    await store().commitImageEdit(id, cachedUri!, edited);
    // The first commit gave the picture a new address, so the old one no longer matches.
    await expect(store().commitImageEdit(id, cachedUri!, edited)).rejects.toThrow('no longer editable');
    expect(first()).toMatchObject({ imageWidth: 900, editing: { source: edited.source, edit: edited.edit } });
    expect(new Set(disk.keys())).toEqual(new Set([stagedUri, first().cachedUri, edited.uri]));
  });

  test('of a photo that is removed meanwhile fails and leaves no file', async () => {
    await add();
    const edited = crop();
    // Not awaited: the commit passes its first check and is still saving when the photo is
    // removed. Its second check then fails, and it deletes what it saved.
    const commit = store().commitImageEdit(first().id, first().cachedUri!, edited);
    store().removeItem(first().id);
    await expect(commit).rejects.toThrow('The image changed while saving');
    expect([...disk.keys()]).toEqual([edited.uri]);
  });
});
