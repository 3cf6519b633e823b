import type { Photocard } from './photocards';

export type BinderSlotRecord = {
  pageId: string;
  /** In row order, from 0. */
  slotIndex: number;
  photocardId?: string | null;
  /** The slot is kept for a card that the collector doesn't hold yet. */
  isPlaceholder: boolean;
  photocard?: Photocard | null;
};

export type BinderPage = {
  id: string;
  name: string | null;
  position: number;
  /** A slot without a record is empty. */
  slots: BinderSlotRecord[];
};

export type Binder = {
  id: string;
  userId: string;
  name: string;
  coverColor: string;
  gridRows: number;
  gridCols: number;
  /** It also stands on a real shelf. */
  isPhysical?: boolean;
  artist?: { name: string } | null;
  position?: number;
  createdAt: string;
  /** In any order. */
  pages: BinderPage[];
};

export type BinderBulkAddResult = { addedCount: number; ignoredCount: number };

/** Where a card lies in a physical binder. The numbers count from 1, the index from 0. */
export type PhysicalLocation = {
  binderId: string;
  binderName: string;
  pageId: string;
  pageNumber: number;
  slotIndex: number;
  slotNumber: number;
};
