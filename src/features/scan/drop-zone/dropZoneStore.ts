import { create, type StateCreator } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import { randomId } from '@/platform/random';
import type { ImageEditExport } from '../editor/exportImageEdit';
import type { ScanProposalDraft } from '../form/scanProposalDraft';
import { deleteFileBestEffort, DropZoneFileStorage, getStoredFileSize } from '../photos/DropZoneFileStorage';
import { type DropZoneItem, type DropZoneSource, getItemFiles } from './dropZoneItem';
import { discardPickedFile } from './pickedFiles';
import { createDropZonePreparationExecutor } from './preparationExecutor';
import { createEditPath, savePrepared, toPngSource } from './preparationSteps';
import { migrateDropZonePersistedState } from './storedItems';

type DropZoneState = {
  /** In the order in which they were added. */
  items: DropZoneItem[];
  hasHydrated: boolean;
  addItems: (sources: readonly DropZoneSource[]) => void;
  /** Only for an item whose error is retryable. */
  retryItem: (id: string) => void;
  /** Its files go as soon as nobody holds them. */
  removeItem: (id: string) => void;
  removeAll: () => Promise<void>;
  /**
   * Makes a crop the item's picture; the crop's file stays the caller's. Fails, and changes nothing, unless the item's
   * picture is `expectedCachedUri` from start to end.
   */
  commitImageEdit: (id: string, expectedCachedUri: string, crop: ImageEditExport) => Promise<void>;
  saveProposalDraft: (id: string, draft: ScanProposalDraft) => void;
  /** Checks the files of the loaded items, and goes on with what the last run left unfinished. */
  reconcilePersistedItems: () => void;
};

const QUEUED = { status: 'queued', error: null } as const;

function createItems(sources: readonly DropZoneSource[]): DropZoneItem[] {
  const now = new Date();
  return sources.map((source, index) => ({
    id: `dz-${now.getTime()}-${randomId(6)}-${index}`,
    source,
    stagedUri: null,
    cachedUri: null,
    imageWidth: 0,
    imageHeight: 0,
    fileSize: 0,
    addedAt: now.toISOString(),
    ...QUEUED,
  }));
}

const createState: StateCreator<DropZoneState> = (set, get) => {
  const getItem = (id: string) => get().items.find((item) => item.id === id);

  function change(id: string, fields: Partial<DropZoneItem>) {
    if (getItem(id)) set({ items: get().items.map((item) => (item.id === id ? { ...item, ...fields } : item)) });
  }

  const executor = createDropZonePreparationExecutor({
    getItem,
    // The preparation works on an older copy, which must not undo a crop or a draft that was saved meanwhile.
    update: (id, { stagedUri, cachedUri, imageWidth, imageHeight, fileSize, sourceFileSize, status, error }) =>
      change(id, { stagedUri, cachedUri, imageWidth, imageHeight, fileSize, sourceFileSize, status, error }),
  });

  return {
    items: [],
    hasHydrated: false,

    addItems(sources) {
      const added = createItems(sources);
      set({ items: [...get().items, ...added] });
      for (const item of added) executor.schedule(item);
    },

    retryItem(id) {
      const item = getItem(id);
      if (item?.status !== 'error' || !item.error?.retryable) return;
      change(id, QUEUED);
      executor.schedule({ ...item, ...QUEUED });
    },

    removeItem(id) {
      executor.cancel(id);
      deleteFileBestEffort(DropZoneFileStorage.getItemPath(id));
      const item = getItem(id);
      if (!item) return;
      for (const uri of new Set([...getItemFiles(item), DropZoneFileStorage.getStagedItemPath(id, item.source)])) {
        deleteFileBestEffort(uri);
      }
      discardPickedFile(item.source);
      set({ items: get().items.filter((other) => other !== item) });
    },

    async removeAll() {
      executor.cancelAll();
      for (const { source } of get().items) discardPickedFile(source);
      set({ items: [] });
      await DropZoneFileStorage.deleteAll().catch(() => {});
    },

    async commitImageEdit(id, expectedCachedUri, crop) {
      const before = getItem(id);
      if (before?.status !== 'ready' || before.cachedUri !== expectedCachedUri) {
        throw new Error('This image is no longer editable');
      }
      const sourceFileSize = before.sourceFileSize || (await getStoredFileSize(crop.source.uri));
      const prepared = await savePrepared(toPngSource(crop), createEditPath(id));
      if (getItem(id)?.cachedUri !== expectedCachedUri) {
        deleteFileBestEffort(prepared.cachedUri);
        throw new Error('The image changed while saving');
      }
      change(id, { ...prepared, sourceFileSize, editing: { source: crop.source, edit: crop.edit } });
      if (expectedCachedUri !== crop.source.uri) deleteFileBestEffort(expectedCachedUri);
    },

    saveProposalDraft: (id, proposalDraft) => change(id, { proposalDraft }),

    reconcilePersistedItems() {
      const loaded = get().items;
      set({
        items: loaded.map((item) => (item.status === 'error' ? item : { ...item, ...QUEUED })),
        hasHydrated: true,
      });
      for (const item of loaded) if (item.status !== 'error') executor.schedule(item, true);
    },
  };
};

/** The photos that wait to be scanned. They belong to the device, and stay when the collector signs out. */
export const useDropZoneStore = create<DropZoneState>()(
  persist(
    createState,
    createPersistOptions<DropZoneState, Pick<DropZoneState, 'items'>>('@vellumtrove/drop-zone', {
      version: 1,
      partialize: ({ items }) => ({ items }),
      migrate: migrateDropZonePersistedState,
      merge: (stored, state) => ({ ...state, ...migrateDropZonePersistedState(stored) }),
    }),
  ),
);

// The stored items are there by now: the key-value store answers at once.
useDropZoneStore.getState().reconcilePersistedItems();
