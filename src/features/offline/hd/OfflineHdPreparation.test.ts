/*
 * Runs the HD preparation through a whole test device and checks its state, the files and the
 * downloads. Every test starts with HD switched on for "mina" and three large pictures to fetch:
 * the front and back of card a in a binder, and the front of card b in the collection. Most of the
 * trouble is staged at b's large picture, by an answer or by a change made while it is requested.
 */
import { binder, card, collected, createDevice, fileOf, pictures, signInAs, type TestDevice } from '../device.testing';
import { offlinePreparationCoordinator as coordinator } from '../preparation/coordinator';
import { OfflineSyncPausedError } from '../preparation/errors';
import { readHdEnabled, useOfflineHdStore } from './offlineHdStore';

const REQUEST = { userId: 'mina', isAuthenticated: true, isForeground: true, networkOnline: true } as const;
/**
 * The header asks for a wait of 60 seconds, which has to turn up as a retry time in the future.
 */
const TOO_MANY = { status: 429, headers: { 'retry-after': '60' } };

let device: TestDevice;

const switchOn = (userId: string) => useOfflineHdStore.getState().setEnabled(userId, true);
const listLargeFiles = () => device.listFiles().filter((name) => name.includes('large'));

beforeEach(async () => {
  device = await createDevice();
  device.service.binders = [binder('desk', [card('a', { imageVersoVariants: pictures('back') })])];
  device.service.entries = [collected(card('b'))];
  switchOn('mina');
});
afterEach(() => device.end());

test('follows the standard copy on Wi-Fi only, and the card opens in its large pictures', async () => {
  device.setEnvironment({ networkType: 'CELLULAR' });
  await device.run();
  expect(listLargeFiles()).toEqual([]);

  device.setEnvironment({ networkType: 'WIFI' });
  await device.run();
  expect(coordinator.getHd('mina')).toMatchObject({ phase: 'ready', completed: 3, total: 3, bytes: 3000 });
  expect(await device.reader.getPhotocard('a', 'mina')).toMatchObject({
    image: fileOf('a-large'),
    imageVerso: fileOf('back-large'),
  });

  // Only the file goes, while the database still knows it. The reader has to notice and fall back
  // to the thumbnail.
  device.disk.delete(fileOf('a-large'));
  expect(await device.reader.getPhotocard('a', 'mina')).toMatchObject({ image: fileOf('a-small') });
});

test('a later run replaces only the picture that has changed', async () => {
  await device.run();
  device.service.downloads.length = 0;
  // The thumbnail keeps its name, so one download is expected, and the old large file must be gone
  // afterwards.
  device.service.entries = [collected(card('b', { imageVariants: { ...pictures('b'), large: 'b2-large.webp' } }))];
  await device.run();
  expect(device.service.downloads).toEqual(['b2-large.webp']);
  expect(listLargeFiles()).toEqual(['a-large', 'b2-large', 'back-large']);
});

// A missing picture doesn't stop the run, which ends ready with 2 of 3, whereas a server error
// ends it as failed with the same count.
test.each([
  { status: 404, phase: 'ready' },
  { status: 500, phase: 'error' },
])('a $status ends it as $phase, and the standard copy stands', async ({ status, phase }) => {
  device.service.onDownload = (url) => ({ status: url === 'b-large.webp' ? status : 200, headers: {} });
  await device.run();
  expect(coordinator.getHd('mina')).toMatchObject({ phase, completed: 2, total: 3 });
  expect(coordinator.getStandard('mina')?.phase).toBe('ready');
});

test('losing Wi-Fi pauses it alone', async () => {
  device.service.onDownload = (url) => {
    // Wi-Fi goes while the picture is being requested. No answer is returned, which would
    // otherwise mean success, so the absent file shows that the pause took hold.
    if (url === 'b-large.webp') device.setEnvironment({ networkType: 'CELLULAR' });
  };
  await device.run();
  expect(coordinator.getHd('mina')?.phase).toBe('paused');
  expect(coordinator.getStandard('mina')?.phase).toBe('ready');
  expect(listLargeFiles()).not.toContain('b-large');
});

const neverAnswered = new Promise<void>(() => {});

/** Calls back during the first download of b's large picture, which is never answered. */
const onceDuringDownload = (callback: () => void) => {
  // Only the first request hangs. The next one for the same picture gets the usual success,
  // without which the resumed run could never end.
  let hasBegun = false;
  device.service.onDownload = (url) => {
    if (url !== 'b-large.webp' || hasBegun) return;
    hasBegun = true;
    callback();
    return neverAnswered;
  };
};

describe('while a large picture arrives', () => {
  test('a changed binder is copied, and HD then goes on from where it was', async () => {
    let changed: Promise<unknown> | undefined;
    // The second run starts inside the download of the first, so its promise is kept and awaited
    // separately before anything is checked.
    onceDuringDownload(() => {
      device.service.binders = [binder('shelf', [card('a')])];
      changed = device.runtime.requestSync({ ...REQUEST, trigger: 'binder_mutation' });
    });
    await device.run();
    await changed;
    expect(await device.reader.listBinders('mina')).toMatchObject([{ id: 'shelf' }]);
    // The new binder's card a has no back, which leaves two large pictures: a and b.
    expect(coordinator.getHd('mina')).toMatchObject({ phase: 'ready', completed: 2, total: 2 });
    // One download across both runs shows that a picture fetched before the interruption is kept.
    expect(device.service.downloads.filter((url) => url === 'a-large.webp')).toHaveLength(1);
  });

  test('switching HD off and on again begins anew', async () => {
    let resumed: Promise<void> | undefined;
    onceDuringDownload(() => {
      useOfflineHdStore.getState().setEnabled('mina', false);
      switchOn('mina');
      resumed = device.run();
    });
    await device.run();
    await resumed;
    expect(coordinator.getHd('mina')).toMatchObject({ phase: 'ready', completed: 3 });
  });
});

test('a rate limit that it meets pauses a standard run that needs a new picture, with the time', async () => {
  device.service.onDownload = (url) => (url === 'b-large.webp' ? TOO_MANY : undefined);
  await device.run();
  const { retryAt } = coordinator.getHd('mina')!;
  expect(retryAt).toBeGreaterThan(Date.now());

  // Card c brings pictures that aren't on the disk. The standard run must then respect the limit
  // that HD met and stop with the very same retry time.
  device.service.entries = [collected(card('c'))];
  await expect(device.run()).rejects.toBeInstanceOf(OfflineSyncPausedError);
  expect(coordinator.getStandard('mina')).toMatchObject({ phase: 'paused', retryAt });
});

test("deleting keeps thumbnails and another account's files, and tries a stubborn file again", async () => {
  await device.run();
  signInAs('jun');
  switchOn('jun');
  // Without binders, jun's copy holds card b alone. Its large picture is now shared by both
  // accounts and must survive when mina's are deleted.
  device.service.binders = [];
  await device.run();

  device.undeletable.add(fileOf('back-large'));
  await device.runtime.clearHdImages('mina');
  expect(readHdEnabled('mina')).toBe(false);
  // The user's HD state is reset even though one file couldn't be removed; the pending flag
  // records that a file is left over.
  expect(coordinator.getHd('mina')).toMatchObject({ phase: 'paused', bytes: 0, cleanupPending: true });

  device.undeletable.clear();
  await device.runtime.clearHdImages('mina');
  expect(coordinator.getHd('mina')).toMatchObject({ cleanupPending: false });
  expect(device.listFiles()).toEqual(['a-small', 'b-large', 'b-small', 'back-small']);
});

test('a file that waits to be deleted is spared once a run needs it again', async () => {
  await device.run();
  // The clearing leaves b's large file behind, waiting for another try, and the run after
  // switching HD on needs that same file.
  device.undeletable.add(fileOf('b-large'));
  await device.runtime.clearHdImages('mina');
  switchOn('mina');
  await device.run();

  device.undeletable.clear();
  device.service.downloads.length = 0;
  await device.run();
  // Had the waiting deletion been carried out once the file was free, this run would have had to
  // fetch b's large picture again.
  expect(device.service.downloads).toEqual([]);
  expect(coordinator.getHd('mina')).toMatchObject({ phase: 'ready', completed: 3, cleanupPending: false });
});
