import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import { shareAcrossWindows } from '@/core/storage/shareAcrossWindows';
import type { Proposal } from '@/domain/enums/proposals';
import { SearchEntityType } from '@/domain/enums/search';

const MAX_ENTRIES = 10;

export interface SearchHistoryEntry {
  type: SearchEntityType;
  /** A profile may have none. */
  publicId?: string;
  entityId?: string;
  name: string;
  image?: string | null;
  /** As it was when the record was opened. */
  proposal?: Proposal;
  /** Holds the kind: an artist and a member can have the same public id. */
  key: string;
  timestamp: number;
}

type OpenedRecord = Omit<SearchHistoryEntry, 'key' | 'timestamp'>;

interface SearchHistoryState {
  /** The newest first. */
  items: SearchHistoryEntry[];
  /** Puts a record at the front, whether it was there before or not. */
  addItem: (record: OpenedRecord) => void;
}

function createEntry(record: OpenedRecord): SearchHistoryEntry {
  const identity = record.type === SearchEntityType.USER ? (record.entityId ?? record.publicId) : record.publicId;
  return { ...record, key: `${record.type}_${identity}`, timestamp: Date.now() };
}

function isSameRecord(a: SearchHistoryEntry, b: SearchHistoryEntry): boolean {
  if (a.key === b.key) return true;
  // A profile's key is made from whichever of its ids the screen knew.
  const share = (field: 'publicId' | 'entityId') => Boolean(a[field]) && a[field] === b[field];
  return a.type === SearchEntityType.USER && b.type === a.type && (share('publicId') || share('entityId'));
}

/** What was stored may be damaged. */
function readItems(stored: unknown): SearchHistoryEntry[] {
  const { items } = (stored ?? {}) as { items?: unknown };
  return Array.isArray(items) ? items.filter((item) => typeof item?.key === 'string') : [];
}

/** What was last opened from a search. It belongs to the installation: signing out leaves it as it is. */
export const useSearchHistoryStore = create<SearchHistoryState>()(
  persist(
    (set) => ({
      items: [],
      addItem: (record) => {
        const entry = createEntry(record);
        set(({ items }) => ({
          items: [entry, ...items.filter((older) => !isSameRecord(entry, older))].slice(0, MAX_ENTRIES),
        }));
      },
    }),
    createPersistOptions<SearchHistoryState>('search-history-storage', {
      merge: (stored, current) => ({ ...current, items: readItems(stored) }),
    }),
  ),
);
shareAcrossWindows(useSearchHistoryStore);
