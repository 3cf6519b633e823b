import type { Binder } from '@/domain/records/binders';
import type { Photocard } from '@/domain/records/photocards';
import type { ProfileStatistics } from '@/domain/records/profiles';

export type OfflineLibrarySyncState = {
  /** When the offline copy was last complete, in milliseconds since the epoch. */
  lastCompletedAt: number | null;
};

type OfflineRead<Data> = { data: Data | null | undefined; isLoading: boolean };

/** The app keeps no offline copy yet: every read finds nothing. */
const NOTHING_STORED = { data: null, isLoading: false };

/** One card of the offline copy, with its local pictures. */
export function useOfflinePhotocard(
  _photocardId: string | undefined,
  _userId: string | undefined,
  _enabled: boolean,
): OfflineRead<Photocard> {
  return NOTHING_STORED;
}

/** How far the preparation of the user's offline copy has come. */
export function useOfflineLibrarySyncState(
  _userId: string | undefined,
  _enabled: boolean,
): OfflineRead<OfflineLibrarySyncState> {
  return NOTHING_STORED;
}

/** The user's binders in the offline copy. */
export function useOfflineBinders(_userId: string | undefined, _enabled: boolean): OfflineRead<Binder[]> {
  return NOTHING_STORED;
}

/** One binder of the offline copy. */
export function useOfflineBinder(
  _binderId: string | undefined,
  _userId: string | undefined,
  _enabled: boolean,
): OfflineRead<Binder> {
  return NOTHING_STORED;
}

/** The user's counts, as far as the offline copy knows them. */
export function useOfflineProfileStats(_userId: string | undefined, _enabled: boolean): OfflineRead<ProfileStatistics> {
  return NOTHING_STORED;
}
