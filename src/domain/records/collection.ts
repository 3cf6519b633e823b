import type { CardStatus } from '@/domain/enums/photocards';
import type { Photocard } from './photocards';

export type StatusQuantity = { status: CardStatus; quantity: number };

export type CountsByStatus = Record<CardStatus, number>;

/** How many collectors hold a card in each status. */
export type PhotocardCommunityCounts = CountsByStatus;

export type UserPhotocardStatuses = {
  photocardId: string;
  quantities: CountsByStatus;
  /** Those with a quantity above 0. */
  statuses: CardStatus[];
};

/** By photocard id. A card without a status may be missing or null. */
export type StatusesByPhotocard = Record<string, StatusQuantity[] | null | undefined>;

/** One status of a card after a change. */
export type UserPhotocardStatusChange = StatusQuantity & { photocardId: string; active: boolean };

/** An artist, album or member that a list of cards can be narrowed to. */
export type FilterOption = {
  id: string;
  name: string;
  /** Empty without a picture. */
  image: string;
  count: number;
  /** Of an album or a member. */
  artistIds?: string[];
};

export type CollectionFilterOptions = Record<'albums' | 'artists' | 'members', FilterOption[]>;

/** A card in a collection that is read page by page. */
export type UserCollectionEntry = { photocardId: string; quantity: number; photocard: Photocard };

export type CollectionSyncEntry = StatusQuantity & {
  photocardId: string;
  photocard: Photocard;
  /** When the card was added to the collection. */
  createdAt: string;
  /** Its `collectionSyncOrderKey` under the sort that was asked for. */
  orderKey: string[];
};

/** One step of bringing a view of the collection up to date. */
export type CollectionSyncBatch = {
  entries: CollectionSyncEntry[];
  removedIds?: string[];
  /** A new generation begins: it will replace what the device holds. */
  reset?: boolean;
  generation: string;
  cursor: string;
  /** This request has further batches. */
  hasMore: boolean;
  /** The view has further pages, sent on demand. */
  hasNextPage: boolean;
  total: number;
  filters?: CollectionFilterOptions;
  /** A decimal integer that rises with every change of the account's collection. */
  revision: string;
};
