/*
 * Runs the offline library on a fresh test device, whose service, disk and database the tests
 * steer and read. A test sets what `device.service` holds or how `onDownload` answers, runs, then
 * compares the coordinator's state, the stored files, the events and what the reader returns. Many
 * tests run twice, because much of the behaviour lies in what a second run keeps, fetches again or
 * deletes. Stops are triggered from inside `onDownload`, so they strike while a picture is under
 * way.
 */
import { subscribeOfflineImageChanges } from '@/core/offline/imageChanges';
import { binder, card, collected, createDevice, fileOf, pictures, signInAs, type TestDevice } from '../device.testing';
import { offlinePreparationCoordinator as coordinator } from './coordinator';
import { OfflineSyncCancelledError, OfflineSyncPausedError } from './errors';

/**
 * Cards that use this share one back picture, so several image needs lead to a single file,
 * `back-small`.
 */
const withBack = { imageVersoVariants: pictures('back') };
/**
 * More cards than are downloaded at once (at most four), so a failure or stop in the middle still
 * finds pictures that nobody has begun.
 */
const tenCards = Array.from({ length: 10 }, (_, index) => collected(card(`c${index}`)));
const REQUEST = { userId: 'mina', isAuthenticated: true, isForeground: true, networkOnline: true } as const;

let device: TestDevice;

beforeEach(async () => {
  device = await createDevice();
  // Card `a` is in both the binder and the collection, so every run also has a duplicate to merge.
  // The `null` is an empty slot.
  device.service.binders = [binder('desk', [card('a', withBack), null, card('b', withBack)])];
  device.service.entries = [collected(card('a', withBack)), collected(card('c'), { status: 'want' })];
});
afterEach(() => {
  jest.useRealTimers();
  device.end();
});

const state = (userId = 'mina') => coordinator.getStandard(userId);
const eventNames = () => device.events.map(({ name }) => name);
/**
 * Resolves at the first notice that reports an invalidation and ignores those of plain changes. It
 * may be called just after `invalidate()`, because the notice comes later.
 */
const nextNotice = () =>
  new Promise<void>((resolve) => device.collection.sync.subscribe((_, isStale) => isStale && resolve()));

/**
 * Never settles, so a download that waits for it can end only by its time limit or by an abort.
 */
const neverAnswered = new Promise<void>(() => {});

const refreshWanted = () => device.collection.sync.refresh('mina', { status: 'want' });

describe('a run', () => {
  test('stores every thumbnail once, proves the copy and announces it', async () => {
    const onImageChange = jest.fn();
    const unsubscribe = subscribeOfflineImageChanges(onImageChange);
    await device.run();
    unsubscribe();

    // Five image needs, four files: the fronts of `a`, `b` and `c`, and one back that `a` and `b`
    // share.
    expect(device.service.downloads).toHaveLength(4);
    expect(device.listFiles()).toEqual(['a-small', 'b-small', 'back-small', 'c-small']);
    // Progress counts needs and not files, so the shared back counts twice and the total is 5.
    expect(state()).toMatchObject({ phase: 'ready', available: true, completed: 5, total: 5 });
    expect(onImageChange.mock.calls).toEqual([['mina']]);
    // `photocard_count` is 2 because only the binder's cards `a` and `b` count. Card `c` is in the
    // collection alone, yet its picture is among the five.
    expect(device.events).toMatchObject([
      { name: 'offline_sync_started', properties: { trigger: 'manual', scope: 'offline_library', user_id: 'mina' } },
      { name: 'offline_sync_completed', properties: { binder_count: 1, image_count: 5, photocard_count: 2 } },
    ]);
  });

  test('completes for somebody who has nothing', async () => {
    // No cards give no image requests, and a run with nothing to download must still reach the end
    // and count as ready.
    Object.assign(device.service, { binders: [], entries: [] });
    await device.run();
    expect(state()).toMatchObject({ phase: 'ready', total: 0 });
  });

  test('fetches only what is new, and deletes what nobody needs any more', async () => {
    await device.run();
    // Emptied in place, so that the list below holds the second run's downloads alone.
    device.service.downloads.length = 0;
    device.service.binders = [binder('desk', [card('d')])];
    // Card `a` stays, now only through the collection, and `c` keeps its id but gets another
    // picture. With `b` gone and `d` new, `c2` and `d` must be fetched, while `b-small` and
    // `c-small` lose their last use.
    device.service.entries = [collected(card('a', withBack)), collected(card('c', { imageVariants: pictures('c2') }))];
    await device.run();

    // Sorted because parallel downloads have no fixed order.
    expect(device.service.downloads.sort()).toEqual(['c2-small.webp', 'd-small.webp']);
    expect(device.listFiles()).toEqual(['a-small', 'back-small', 'c2-small', 'd-small']);
    expect(state()?.phase).toBe('ready');
  });

  test('goes past pictures that are gone for good', async () => {
    const statuses: Record<string, number> = { 'a-small.webp': 404, 'c-small.webp': 410 };
    device.service.onDownload = (url) => ({ status: statuses[url] ?? 200, headers: {} });
    await device.run();
    // The two lost pictures leave the total as well: 5 needs less the fronts of `a` and `c` make
    // 3, which are the front of `b` and the shared back twice.
    expect(state()).toMatchObject({ phase: 'ready', completed: 3, total: 3 });
    expect(device.listFiles()).toEqual(['b-small', 'back-small']);
  });

  test('fails for a card with a back but no thumbnail of it', async () => {
    // The card names a back but brings no variants for it. That is found before any download, and
    // it fails the whole run instead of leaving a hole in the copy.
    device.service.entries = [collected(card('x', { versoId: 'back' }))];
    await expect(device.run()).rejects.toThrow('Offline preparation is missing 1 image requirement(s)');
    expect(state()?.phase).toBe('error');
  });

  test('that fails keeps the last good copy, and the next one goes on from there', async () => {
    await device.run();
    device.service.binders = [binder('new', [card('a')])];
    device.service.entries = tenCards;
    device.service.onDownload = (url) => ({ status: url === 'c6-small.webp' ? 500 : 200, headers: {} });
    await expect(device.run()).rejects.toThrow('Image download failed: 500');
    // `lastCompletedAt` is still that of the first run, since a failure doesn't wipe it.
    expect(await device.inspect()).toMatchObject({ phase: 'error', lastCompletedAt: expect.any(Number) });
    // The new binder had already been fetched, but readers see it only after the snapshot is
    // replaced at the end of a run that succeeds.
    expect(await device.reader.listBinders('mina')).toMatchObject([{ id: 'desk' }]);
    expect(device.listFiles().filter((name) => name.startsWith('c6'))).toEqual([]);
    expect(device.events.at(-1)).toMatchObject({ properties: { error_class: 'ImageDownloadError' } });

    device.service.downloads.length = 0;
    device.service.onDownload = () => {};
    await device.run();
    // `c0` was stored before `c6` failed, and the checkpoint carries it over to this run.
    expect(device.service.downloads).not.toContain('c0-small.webp');
    expect(state()).toMatchObject({ phase: 'ready', failed: false });
  });

  test('with a picture that is never answered fails after half a minute, and the next one fetches only that', async () => {
    jest.useFakeTimers();
    device.service.entries = tenCards;
    device.service.onDownload = (url) => (url === 'c6-small.webp' ? neverAnswered : undefined);
    const failed = device.run().catch(() => {});
    // Just past the half minute after which an unanswered download is given up.
    await jest.advanceTimersByTimeAsync(31_000);
    await failed;
    // A timeout names no time to wait for, unlike a rate limit, so the next run may begin at once.
    expect(state()).toMatchObject({ phase: 'error', retryAt: null });

    device.service.downloads.length = 0;
    device.service.onDownload = () => {};
    const next = device.run();
    // The clock is still a fake one, so timers that this run sets fire only when the test moves
    // time on.
    await jest.advanceTimersByTimeAsync(1000);
    await next;
    // The other workers went on while `c6` hung, so everything else was already stored.
    expect(device.service.downloads).toEqual(['c6-small.webp']);
    expect(state()?.phase).toBe('ready');
  });

  test('that meets a rate limit ends at once, and none asks anything before its time', async () => {
    device.service.entries = tenCards;
    device.service.onDownload = () => ({ status: 429, headers: { 'retry-after': '3' } });
    await expect(device.run()).rejects.toThrow('Image download failed: 429');
    // Three seconds ahead, from the `retry-after` header. The second run has to come back with
    // this same value.
    const { retryAt } = state()!;
    expect(retryAt).toBeGreaterThan(Date.now());
    // Other workers may have begun before the refusal came, but none takes a second picture.
    const begun = [...device.service.downloads];
    expect(begun.length).toBeLessThanOrEqual(4);
    // The refused run must leave no request queued, or that one would go out before the time has
    // come.
    expect(device.collection.scheduler.pendingCount()).toBe(0);

    await expect(device.run()).rejects.toEqual(new OfflineSyncPausedError());
    expect(state()).toMatchObject({ phase: 'paused', retryAt });
    // Still 1: the second run reads the stored retry time and pauses before it asks for the
    // binders.
    expect(device.service.binderRequestCount).toBe(1);
    expect(device.service.downloads).toEqual(begun);
  });

  test.each([
    ['the app is left', () => device.setEnvironment({ isForeground: false })],
    ['the connection is lost', () => device.setEnvironment({ networkOnline: false })],
    ['somebody else signs in', () => signInAs('jun')],
  ])('stops without a failure and without stray files when %s', async (_, interrupt) => {
    device.service.entries = tenCards;
    // The interruption comes while `c4` is being fetched, when earlier pictures are stored and
    // later ones haven't been asked for.
    device.service.onDownload = (url) => (url === 'c4-small.webp' ? interrupt() : undefined);
    await expect(device.run()).rejects.toBeInstanceOf(OfflineSyncCancelledError);

    expect(state()?.phase).toBe('paused');
    // A stop is neither a success nor a failure, so no closing event follows the start.
    expect(eventNames()).toEqual(['offline_sync_started']);
    expect(device.listFiles()).toContain('a-small');
    // The picture that was under way leaves no file, while `a-small`, finished before the stop,
    // stays for the next run.
    expect(device.listFiles()).not.toContain('c4-small');
    expect(device.service.downloads).not.toContain('c9-small.webp');
  });
});

describe('requests', () => {
  test('are skipped without a known connection, and paused in the background', async () => {
    const request = { ...REQUEST, trigger: 'binder_mutation' } as const;
    // An unknown connection (`null`) resolves as skipped, whereas the background rejects as
    // paused. Callers have to handle both.
    expect(await device.runtime.requestSync({ ...request, networkOnline: null })).toMatchObject({ status: 'skipped' });
    device.setEnvironment({ isForeground: false });
    await expect(device.runtime.requestSync(request)).rejects.toBeInstanceOf(OfflineSyncPausedError);
    // There was no copy to mark as outdated, so the refused request doesn't create a state either.
    expect(state()).toBeUndefined();
  });

  test('that come in the background leave the copy unfinished, whatever a screen reads before the next run', async () => {
    await device.run();
    device.setEnvironment({ isForeground: false });
    // The rejection is expected. What matters is that the refused request takes the ready copy out
    // of `ready`.
    await device.runtime.requestSync({ ...REQUEST, trigger: 'binder_mutation' }).catch(() => {});
    await refreshWanted();
    await new Promise((resolve) => setTimeout(resolve, 500)); // listeners hear of it after 250 ms
    // The refresh sends a notice, but only a copy in `ready` is checked again. Otherwise the
    // complete files would make it look ready without the binder change.
    expect(state()).toMatchObject({ phase: 'paused', available: false });
  });

  test('during a run share one more run, to which a page adds nothing', async () => {
    const triggers = ['login', 'manual', 'binder_mutation'] as const;
    const results = triggers.map((trigger) => device.runtime.requestSync({ ...REQUEST, trigger }));
    await device.run();
    // `login` starts the first run. The two that come during it wait together and both resolve
    // with the trigger of the shared run, `binder_mutation`.
    expect((await Promise.all(results)).map(({ trigger }) => trigger)).toEqual([
      'login',
      'binder_mutation',
      'binder_mutation',
    ]);
    expect(device.service.binderRequestCount).toBe(2);
  });

  test('of a page resume a run that was stopped during a download, and show at once', async () => {
    let resumed: Promise<void> | undefined;
    device.service.onDownload = () => {
      // Only the first download interrupts. Those of the resumed run are answered normally.
      if (resumed) return;
      device.setEnvironment({ isForeground: false });
      // Coming back starts nothing by itself, so the phase is still `paused` until a request is
      // made.
      device.setEnvironment({ isForeground: true });
      expect(state()?.phase).toBe('paused');
      resumed = device.run();
      // The stopped run hasn't ended yet, so the new one is only waiting, but its state must
      // already show it.
      expect(state()?.phase).toBe('preparing');
      // The first download never answers, so the abort alone has to end it, or the waiting run
      // would never begin.
      return neverAnswered;
    };
    await expect(device.run()).rejects.toBeInstanceOf(OfflineSyncCancelledError);
    await resumed;
    expect(state()?.phase).toBe('ready');
  });
});

describe('a change of the collection', () => {
  test('makes the copy stale until the next run', async () => {
    await device.run();
    device.collection.sync.invalidate('mina');
    await nextNotice();
    expect(state()).toMatchObject({ phase: 'paused', available: false });
    // All files are still there, yet a new check must not call the copy ready.
    expect(await device.inspect()).toMatchObject({ phase: 'paused' });
    await device.run();
    expect(state()?.phase).toBe('ready');
  });

  test('stops a run that began before it, but not the run of the sign-in that caused it', async () => {
    device.collection.sync.invalidate('mina');
    const notice = nextNotice();
    // Holds the download until the notice has arrived, so the notice is certain to fall inside the
    // run.
    device.service.onDownload = () => notice;
    await device.run();
    expect(state()?.phase).toBe('ready');

    // A new card makes sure that this run has something to download, or `onDownload` would not be
    // called.
    device.service.entries = [collected(card('late'))];
    device.service.onDownload = async () => {
      device.collection.sync.invalidate('mina');
      await nextNotice();
    };
    await expect(device.run()).rejects.toBeInstanceOf(OfflineSyncCancelledError);
  });
});

describe('a copy is no longer available', () => {
  test.each<[string, () => unknown]>([
    ['a file is gone', () => device.disk.delete(fileOf('c-small'))],
    ['a slot is gone', () => device.db.runAsync('DELETE FROM offline_binder_slots WHERE slot_index = 1')],
    ['a page has moved', () => device.db.runAsync('UPDATE offline_binder_pages SET position = 4')],
    ["a binder's card is gone", () => device.db.runAsync("DELETE FROM offline_photocards WHERE photocard_id = 'b'")],
    ['a view has more pages', () => device.db.runAsync('UPDATE collection_sync_views SET active_has_next_page = 1')],
    ['a view lacks a card', () => device.db.runAsync('UPDATE collection_sync_views SET active_total = 2')],
    [
      'a card has a new picture',
      () => {
        // Same id and status, other picture: the stored `c-small` no longer belongs to what the
        // view shows.
        device.service.entries = [collected(card('c', { imageVariants: pictures('c2') }), { status: 'want' })];
        return refreshWanted();
      },
    ],
  ])('when %s', async (_, damage) => {
    await device.run();
    // An unchanged refresh leaves the copy ready. Without this check the last case, which
    // refreshes too, could pass for the wrong reason.
    await refreshWanted();
    expect(await device.inspect()).toMatchObject({ phase: 'ready' });
    await damage();
    expect(await device.inspect()).toMatchObject({ phase: 'paused', available: false });
  });
});

describe('two accounts', () => {
  // Both accounts need `b`, its back and `c`. Only Mina needs `a`, and each has a binder of their
  // own.
  beforeEach(async () => {
    await device.run();
    signInAs('jun');
    Object.assign(device.service, {
      binders: [binder('shelf', [card('b', withBack)])],
      entries: [collected(card('c'))],
    });
    await device.run();
  });

  test("never read each other's copy", async () => {
    expect(await device.reader.listBinders('jun')).toMatchObject([{ id: 'shelf' }]);
    expect(await device.reader.getBinder('desk', 'jun')).toBeNull();
    // Card `a` is in the same database through Mina's copy, but Jun's reader must not find it.
    expect(await device.reader.getPhotocard('a', 'jun')).toBeNull();
  });

  test('keep the files that the other needs when one is cleared', async () => {
    const onImageChange = jest.fn();
    const unsubscribe = subscribeOfflineImageChanges(onImageChange);
    // Mina is cleared while Jun is signed in, so clearing must not depend on the current account.
    await device.runtime.clearAccount('mina');
    unsubscribe();
    expect(onImageChange).toHaveBeenCalledWith('mina');
    expect(state()).toBeUndefined();
    expect(await device.reader.getSyncState('mina')).toBeNull();
    expect(await device.reader.listCollection('mina', {})).toEqual([]);
    // Only `a-small` goes, as the other three are still needed by Jun. They go when the last
    // account is cleared.
    expect(device.listFiles()).toEqual(['b-small', 'back-small', 'c-small']);
    expect(await device.inspect('jun')).toMatchObject({ phase: 'ready' });

    await device.runtime.clearAccount('jun');
    expect(device.listFiles()).toEqual([]);
  });
});

test('binders that cannot be stored leave the earlier ones whole', async () => {
  await device.run();
  const broken = binder('broken', [card('a'), card('b')]);
  // Two slots of one page now claim index 0, which breaks a unique key while the binders are being
  // written.
  broken.pages[0]!.slots[1]!.slotIndex = 0;
  device.service.binders = [broken];
  await expect(device.run()).rejects.toThrow(/UNIQUE/);
  expect(await device.reader.listBinders('mina')).toMatchObject([{ id: 'desk' }]);
});
