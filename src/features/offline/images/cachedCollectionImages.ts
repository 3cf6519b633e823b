import type { OfflineDatabase } from '@/core/database/offlineDatabase';
import type { Photocard } from '@/domain/records/photocards';

// No pictures are kept on the device yet, so every card keeps the addresses that the service sent.

/** A picture of a card that lies on the device. */
export type CachedCollectionImage = {
  /** The photocard's id. */
  entityId: string | null;
  variant: string;
  /** Where it was downloaded from: it counts only while the card still names this address. */
  sourceUrl: string;
  absolutePath: string;
};

type OverlayOptions = {
  /** Without a connection, a small picture stands in for a large one that is missing. */
  isOffline?: boolean;
};

/** The card with its pictures on the device in place of the service's; the same card when there are none. */
export function overlayLocalImageUrls(
  photocard: Photocard,
  _images: readonly CachedCollectionImage[],
  _options: OverlayOptions = {},
): Photocard {
  return photocard;
}

/** The pictures of one card, the user's large ones among them. */
export async function readCollectionDetailCachedImages(
  _database: OfflineDatabase,
  _photocardId: string,
  _userId: string,
  _fileExists?: (path: string) => Promise<boolean>,
): Promise<CachedCollectionImage[]> {
  return [];
}

/** The entries in their order, each card with its pictures on the device. */
export async function withCachedCollectionImages<Entry extends { photocard: Photocard }>(
  entries: Entry[],
  _readImages?: (photocardIds: string[]) => Promise<CachedCollectionImage[]>,
  _options: OverlayOptions = {},
): Promise<Entry[]> {
  return entries;
}
