/*
 * Reads a user's collection, binders, single cards and counts from the device and puts local files
 * in place of the cards' pictures. Collection reads go through the collection store, with one view
 * for each status. Binder reads prefer a query answer that is newer than the last completed run
 * and fall back to the stored rows. Lists then pass through an overlay function that is prepared
 * once for the whole list. The class keeps nothing between calls but its options and a reader made
 * from the same database.
 */
import type { QueryKey } from '@tanstack/react-query';
import { fillPhotocard } from '@/core/api/fillPhotocard';
import type { OfflineDatabase } from '@/core/database/offlineDatabase';
import { queryKeysV3 } from '@/core/query/keys';
import type { CollectionSyncFilters } from '@/domain/collection/filters';
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import type { Binder } from '@/domain/records/binders';
import type { CollectionFilterOptions, CountsByStatus } from '@/domain/records/collection';
import type { Photocard } from '@/domain/records/photocards';
import type { ProfileStatistics } from '@/domain/records/profiles';
import type { CollectionSyncStore } from '@/features/sync/store/CollectionSyncStore';
import type { CollectionSyncView, SqlReader } from '@/features/sync/store/views';
import {
  groupCollectionCachedImages,
  overlayLocalImageUrls,
  readCollectionCachedImages,
  readCollectionDetailCachedImages,
} from '../images/cachedCollectionImages';
import { toUniquePhotocards } from '../images/imageRequests';
import { createQueuedReader } from '../storage/queuedReader';
import { readRunState, type RunState } from '../storage/runState';
import { OFFLINE_LIBRARY_SYNC_SCOPE } from '../storage/scopes';
import { buildCollectionFilters, mergeCollectionFilters } from './collectionFilterOptions';
import { sortCollection } from './collectionOrder';

/** There is a copy to show once `lastCompletedAt` is set, whatever became of later runs. */
type OfflineLibrarySyncState = Pick<RunState, 'status' | 'lastCompletedAt'> & { scope: string };

type Options = {
  db: OfflineDatabase;
  collectionStore: CollectionSyncStore;
  /**
   * Only the detail read in `getPhotocard` is given this; the lists are built without it.
   */
  fileExists?: (path: string) => Promise<boolean>;
  /** What the service has last answered to a query about binders. */
  getAnswer: (queryKey: QueryKey) => Answer | undefined;
};

type Answer = { data?: Binder[] | Binder | null; dataUpdatedAt: number };

const OFFLINE = { isOffline: true };

/** Answers from the device alone, with local files in place of the cards' pictures. Null stands for "not stored". */
export class OfflineLibraryReaderSqlite {
  private readonly reader: SqlReader;

  constructor(private readonly options: Options) {
    this.reader = createQueuedReader(options.db);
  }

  async getSyncState(userId: string): Promise<OfflineLibrarySyncState | null> {
    const scope = OFFLINE_LIBRARY_SYNC_SCOPE;
    const state = await readRunState(this.reader, { scope, userId });
    return state ? { scope, status: state.status, lastCompletedAt: state.lastCompletedAt } : null;
  }

  /** Without a status it lists all four, a card once for each status that it has. */
  async listCollection(userId: string, filters: CollectionSyncFilters): Promise<Photocard[]> {
    // A status without a stored view adds nothing, so a partly stored collection still gives a
    // list. `getCollectionFilters` is stricter and wants every view.
    const entries = (await this.readViews(userId, filters)).flatMap((view) => view?.entries ?? []);
    // The views are joined one status after another, so the joint list has to be sorted again. Two
    // views with cards added at 9, 3 and at 7 would otherwise show 7 after 3 when the newest
    // should come first.
    const photocards = sortCollection(entries, filters.sort).map(({ photocard }) => photocard);
    // The argument is awaited before `map` begins, so the images are loaded once and the resulting
    // function is applied to each card.
    return photocards.map(await this.loadOverlay(photocards));
  }

  /** Empty unless every status asked for is stored: counts from a part would be wrong. */
  async getCollectionFilters(userId: string, status?: CardStatus | null): Promise<CollectionFilterOptions> {
    const views = await this.readViews(userId, { status });
    // Merging an empty list still gives the full shape with three empty arrays. Otherwise counts
    // are added across the views: an album counted 2 in one and 1 in another comes out as 3.
    return mergeCollectionFilters(views.every((view) => view !== undefined) ? views.map(filtersForView) : []);
  }

  /**
   * Reads the statuses one by one and throws at the first without stored progress, so a sum with a
   * gap is never returned. Totals of 5, 2, 0 and 1 give 8 for `photocardsAdded`.
   */
  async getProfileStats(userId: string): Promise<ProfileStatistics> {
    const collection: CountsByStatus = { have: 0, want: 0, getting: 0, trading: 0 };
    for (const status of ALL_CARD_STATUSES) {
      const progress = await this.options.collectionStore.readProgress(userId, { status });
      if (!progress) throw new Error('Offline collection totals are unavailable');
      // A negative total counts as 0, so it can't lower the sum.
      collection[status] = Math.max(0, progress.total);
    }
    // `reduce` may go without a start value because `collection` has its four keys from the
    // beginning.
    const photocardsAdded = Object.values(collection).reduce((sum, count) => sum + count);
    return { collection, photocardsAdded, followers: 0, following: 0, tradingPartners: 0 };
  }

  /** In the order in which the service listed them. */
  listBinders(userId: string): Promise<Binder[]> {
    return this.readBinders(userId, null);
  }

  async getBinder(binderId: string, userId: string): Promise<Binder | null> {
    const [binder = null] = await this.readBinders(userId, binderId);
    return binder;
  }

  /** A card of the user's own collection or binders, with its large pictures where they are kept. */
  async getPhotocard(photocardId: string, userId: string): Promise<Photocard | null> {
    const { db, collectionStore, fileExists } = this.options;
    const entry = await collectionStore.getPhotocard(userId, photocardId);
    // The binder cards are read only when the collection has no such card.
    const photocard = entry?.photocard ?? (await this.readBinderCard(photocardId, userId));
    if (!photocard) return null;
    // This lookup takes the user's id, while the one for lists goes by card ids alone.
    const images = await readCollectionDetailCachedImages(db, photocardId, userId, fileExists);
    return overlayLocalImageUrls(fillPhotocard(photocard), images, OFFLINE);
  }

  private readViews(userId: string, filters: CollectionSyncFilters): Promise<(CollectionSyncView | undefined)[]> {
    const statuses = filters.status ? [filters.status] : ALL_CARD_STATUSES;
    const { collectionStore } = this.options;
    // `status` follows the spread so that each read gets its own status instead of the one in
    // `filters`. The results keep the order of `statuses`, and one failed read fails the whole
    // call.
    return Promise.all(statuses.map((status) => collectionStore.read(userId, { ...filters, status })));
  }

  private async readBinders(userId: string, binderId: string | null): Promise<Binder[]> {
    // The fallback depends on undefined, not on length: an empty array is a newer answer that
    // there is nothing to show, and it must not bring the stored binders back.
    const binders = (await this.findNewerBinders(userId, binderId)) ?? (await this.readCopiedBinders(userId, binderId));
    const withOfflineImages = await this.loadOverlay(toUniquePhotocards(binders, []));
    return binders.map((binder) => withOfflineBinderImages(binder, withOfflineImages));
  }

  /** What a screen has shown since the copy was made stays when the connection goes. */
  private async findNewerBinders(userId: string, binderId: string | null): Promise<Binder[] | undefined> {
    const { mine, detail } = queryKeysV3.binders;
    // A single binder can be known from its own query or from the user's list, so both are
    // considered.
    const queryKeys = binderId === null ? [mine(userId)] : [mine(userId), detail(binderId, userId)];
    // Without a completed run the bound is 0, and any answer that has ever had data is newer. A
    // query that has had none reports 0 itself and drops out.
    const copiedAt = (await this.getSyncState(userId))?.lastCompletedAt ?? 0;
    // With a copy completed at 100, a list answered at 120 and a detail at 150, the detail wins.
    // If both were answered at 90, `newest` is undefined and the caller turns to the stored rows.
    const [newest] = queryKeys
      .flatMap((queryKey) => this.options.getAnswer(queryKey) ?? [])
      .filter(({ dataUpdatedAt }) => dataUpdatedAt > copiedAt)
      .sort((a, b) => b.dataUpdatedAt - a.dataUpdatedAt);
    // Wrapping and flattening makes a list of an array, a single binder or null alike. Null
    // becomes an empty list, so a newer "no such binder" wins over the copy, and so does a newer
    // list in which the id is absent.
    return newest && [newest.data ?? []].flat().filter(({ id }) => binderId === null || id === binderId);
  }

  private async readCopiedBinders(userId: string, binderId: string | null): Promise<Binder[]> {
    // A null `$binderId` switches the id condition off, so one statement serves both reads. The
    // order promised by `listBinders` rests on `rowid`, so the rows have to be inserted in that
    // order.
    const rows = await this.reader.getAllAsync<{ payload: string }>(
      `SELECT payload_json AS payload FROM offline_binders
       WHERE user_id = $userId AND ($binderId IS NULL OR binder_id = $binderId) ORDER BY rowid`,
      { $userId: userId, $binderId: binderId },
    );
    return rows.map(({ payload }): Binder => JSON.parse(payload));
  }

  private async readBinderCard(photocardId: string, userId: string): Promise<Photocard | undefined> {
    // The card row is found by its id alone; the `EXISTS` on the user's own binder slots is what
    // ties it to this account.
    const [row] = await this.reader.getAllAsync<{ payload: string }>(
      `SELECT payload_json AS payload FROM offline_photocards
       WHERE photocard_id = $photocardId
         AND EXISTS (SELECT 1 FROM offline_binder_slots WHERE user_id = $userId AND photocard_id = $photocardId)`,
      { $userId: userId, $photocardId: photocardId },
    );
    return row && JSON.parse(row.payload);
  }

  /** Reads the thumbnails of all these cards at once. */
  private async loadOverlay(photocards: Photocard[]): Promise<(photocard: Photocard) => Photocard> {
    const ids = photocards.map(({ id }) => id);
    const images = groupCollectionCachedImages(await readCollectionCachedImages(this.options.db, ids));
    return (photocard) => overlayLocalImageUrls(photocard, images.get(photocard.id) ?? [], OFFLINE);
  }
}

function filtersForView({ filters, entries, hasMore, hasNextPage }: CollectionSyncView): CollectionFilterOptions {
  // Options that came with the view win. Otherwise they are counted from the entries, but only
  // when no more are to come, since counts from some of the pages would be too low.
  return filters ?? buildCollectionFilters(hasMore || hasNextPage ? [] : entries);
}

/**
 * Builds new objects all the way down to the changed slots, because the binder may be the very
 * object that the query cache holds. Sorting is done on the array that `map` made, so the cached
 * page order stays as it was.
 */
function withOfflineBinderImages(binder: Binder, withOfflineImages: (photocard: Photocard) => Photocard): Binder {
  const pages = binder.pages.map((page) => ({
    ...page,
    slots: page.slots.map((slot) =>
      slot.photocard ? { ...slot, photocard: withOfflineImages(slot.photocard) } : slot,
    ),
  }));
  return { ...binder, pages: pages.sort((a, b) => a.position - b.position) };
}
