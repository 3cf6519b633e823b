/*
 * Builds a test device: the real sync runtime, image cache and reader on a test database, around
 * an in-memory disk and a fake service. Tests fill the service, run a preparation, and then look
 * at the disk, the recorded downloads and events, or what the reader returns. Service, disk and
 * environment are shared by reference, so a change made in the middle of a run is seen by that
 * run. The coordinator and the stores outlive a device, so each test has to call end.
 */
import { useAuthStore } from '@/core/session/authStore';
import type { SessionRecord, SessionUser } from '@/core/session/types';
import type { Binder } from '@/domain/records/binders';
import type { CollectionSyncEntry } from '@/domain/records/collection';
import type { Photocard } from '@/domain/records/photocards';
import { CollectionSyncScheduler } from '@/features/sync/engine/CollectionSyncScheduler';
import { createCollectionSyncRuntime } from '@/features/sync/engine/runtime';
import { batch, entry, openTestDatabase } from '@/features/sync/store/batches.testing';
import type { DownloadAnswer } from '@/platform/files/types';
import { useOfflineHdStore } from './hd/offlineHdStore';
import { createFileDownloader } from './images/downloadFile';
import { OfflineImageCache } from './images/OfflineImageCache';
import { failOnAbort } from './preparation/concurrency';
import { offlinePreparationCoordinator as coordinator } from './preparation/coordinator';
import { createOfflineObservability } from './preparation/observability';
import { OfflineLibrarySyncRuntime } from './preparation/OfflineLibrarySyncRuntime';
import type { OfflinePreparationEnvironment } from './preparation/runRules';
import { OfflineLibraryReaderSqlite } from './reading/OfflineLibraryReaderSqlite';

/** The pictures of the name "a" lie at "a-small.webp" and "a-large.webp", and in files of those names. */
export const pictures = (name: string) => ({ thumbnail: `${name}-small.webp`, large: `${name}-large.webp` });

/**
 * Changes come last, so a test can replace the pictures that are otherwise named after the card.
 */
export const card = (id: string, changes: Partial<Photocard> = {}): Photocard =>
  entry(id, {}, { imageVariants: pictures(id), ...changes }).photocard;

export const collected = (photocard: Photocard, changes: Partial<CollectionSyncEntry> = {}) =>
  entry(photocard.id, { photocard, ...changes });

/** One page for each list of cards; null is a slot that was emptied. */
export const binder = (id: string, ...pages: (Photocard | null)[][]): Binder => ({
  id,
  userId: 'owner',
  name: id,
  coverColor: '#000000',
  gridRows: 3,
  gridCols: 3,
  createdAt: '2026-01-01T00:00:00.000Z',
  pages: pages.map((cards, position) => ({
    id: `${id}-${position}`,
    name: null,
    position,
    slots: cards.map((photocard, slotIndex) => ({
      pageId: `${id}-${position}`,
      slotIndex,
      isPlaceholder: false,
      photocardId: photocard?.id ?? null,
      photocard,
    })),
  })),
});

/**
 * Only the id is filled in; code that reads other fields of the session or the user finds them
 * undefined.
 */
export const signInAs = (id: string) => useAuthStore.getState().setSession({} as SessionRecord, { id } as SessionUser);

const FOLDER = 'file:///images';
const OK: DownloadAnswer = { status: 200, headers: {} };

export type TestDevice = Awaited<ReturnType<typeof createDevice>>;

/** The whole offline library on a real database, with files in memory and a service that the test fills. As "mina". */
export async function createDevice() {
  // Read anew at each request, so a test may assign new lists between runs or from within
  // onDownload.
  const service = {
    binders: [] as Binder[],
    entries: [] as CollectionSyncEntry[],
    /** May fail, hold or refuse a download; without an answer it succeeds. */
    onDownload: (_url: string): Promise<DownloadAnswer | void> | DownloadAnswer | void => {},
    downloads: [] as string[],
    binderRequestCount: 0,
    /** The list of binders that a screen has read. */
    shownBinders: undefined as { data: Binder[]; dataUpdatedAt: number } | undefined,
  };
  const disk = new Set<string>();
  // Paths whose removal throws, as for a file in use. They stay on the disk until a test takes
  // them out of this set and the removal is tried again.
  const undeletable = new Set<string>();
  const files = {
    // Every file weighs 1000 bytes, so three large pictures add up to the 3000 bytes that a test
    // expects.
    getSize: async (path: string) => (disk.has(path) ? 1000 : null),
    async remove(path: string) {
      if (undeletable.has(path)) throw new Error('The file is in use');
      disk.delete(path);
    },
    async download(url: string, to: string, signal: AbortSignal) {
      // Noted before the answer is known, so refused and aborted downloads count as attempts too.
      service.downloads.push(url);
      // With failOnAbort around it, an answer that never comes can't hold a run whose signal is
      // aborted. No answer at all stands for status 200, the only status that puts a file on the
      // disk.
      const answer = (await failOnAbort(Promise.resolve(service.onDownload(url)), signal)) ?? OK;
      if (answer.status === 200) disk.add(to);
      return answer;
    },
  };

  const db = await openTestDatabase();
  const waits = { backgroundIntervalMs: 0, backgroundTaskIntervalMs: 1, backgroundStartSpreadMs: 0 };
  // One counter serves both the collection's answers and the library's runs, so no two generations
  // on a device are equal.
  let generation = 0;
  const collection = createCollectionSyncRuntime({
    db,
    scheduler: new CollectionSyncScheduler(waits),
    // Answers with the whole list for the requested status and marks it as a reset under a new
    // generation. A test therefore removes an entry simply by leaving it out.
    request: async (_userId, { filters }) =>
      batch(
        service.entries.filter(({ status }) => status === filters.status),
        { reset: true, generation: String(++generation) },
      ),
  });

  let environment: OfflinePreparationEnvironment = { isForeground: true, networkOnline: true, networkType: 'WIFI' };
  const events: { name?: string; properties: object }[] = [];
  const runtime = new OfflineLibrarySyncRuntime({
    db,
    collection,
    imageCache: new OfflineImageCache({
      baseDir: FOLDER,
      files,
      downloadFile: createFileDownloader(collection.scheduler, files),
      // Makes the version readable: "a-small.webp" becomes "a-small", which is the part that
      // fileOf and listFiles expect after "url-".
      versionForUrl: async (url) => url.replace('.webp', ''),
    }),
    observability: createOfflineObservability({
      track: async (event) => void events.push({ name: event.event_name, properties: JSON.parse(event.properties!) }),
      captureException: () => {},
    }),
    // Counts the requests, so a test can tell whether a run asked for binders at all.
    fetchBinders: async () => {
      service.binderRequestCount++;
      return service.binders;
    },
    createGeneration: () => String(++generation),
    getEnvironment: () => environment,
  });
  signInAs('mina');
  const stop = runtime.start();

  return {
    service,
    db,
    collection,
    runtime,
    events,
    disk,
    undeletable,
    reader: new OfflineLibraryReaderSqlite({
      db,
      collectionStore: collection.store,
      // Asks the same set that downloads fill, so a path deleted from it is gone for the reader,
      // whatever the database still says.
      fileExists: async (path) => disk.has(path),
      getAnswer: ([, kind]) => (kind === 'mine' ? service.shownBinders : undefined),
    }),
    run: () => runtime.prepareFromPage('manual'),
    // Returns the state as the coordinator holds it after the inspection, not a result of the
    // inspection itself.
    async inspect(userId = 'mina') {
      await runtime.inspectAvailability(coordinator.inspect(userId, 'standard'));
      return coordinator.getStandard(userId);
    },
    setEnvironment(changes: Partial<OfflinePreparationEnvironment>) {
      // The new values must be in place before the runtime reconciles, since it reads them back
      // through getEnvironment.
      environment = { ...environment, ...changes };
      runtime.reconcilePreparationEnvironment();
    },
    listFiles: () => [...disk].map((path) => path.slice(`${FOLDER}/url-`.length).replace(/\.webp$/, '')).sort(),
    end() {
      stop();
      useOfflineHdStore.setState({ enabledByAccount: {} });
      // Covers the two accounts that tests sign in as. State left under another id would carry
      // over into the next test, so a new account has to be added here.
      for (const userId of ['mina', 'jun']) {
        coordinator.clear(userId, 'standard');
        coordinator.clear(userId, 'hd');
      }
    },
  };
}

export const fileOf = (name: string) => `${FOLDER}/url-${name}.webp`;
