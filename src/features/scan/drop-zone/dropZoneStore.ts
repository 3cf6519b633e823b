import { create, type StateCreator } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import { shareAcrossWindows } from '@/core/storage/shareAcrossWindows';
import { imagePicker } from '@/platform/image-picker';
import { randomId } from '@/platform/random';
import { windows } from '@/platform/windows';
import type { ImageEditExport } from '../editor/exportImageEdit';
import type { ScanProposalDraft } from '../form/scanProposalDraft';
import { deleteFileBestEffort, DropZoneFileStorage, getStoredFileSize } from '../photos/DropZoneFileStorage';
import { deleteLeftFiles } from './deleteLeftFiles';
import { type DropZoneItem, type DropZoneSource, getItemFiles } from './dropZoneItem';
import { discardPickedFile, keepPickedFile } from './pickedFiles';
import { createDropZonePreparationExecutor } from './preparationExecutor';
import { createEditPath, savePrepared, toPngSource } from './preparationSteps';
import { migrateDropZonePersistedState } from './storedItems';

type DropZoneState = {
  /** In the order in which they were added. */
  items: DropZoneItem[];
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
  prepareQueuedItems: () => void;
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

/** One window prepares the photos of all: two at the same photo would delete each other's files. */
let isPreparing = false;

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

    addItems(sources) {
      set({ items: [...get().items, ...createItems(sources)] });
      get().prepareQueuedItems();
    },

    retryItem(id) {
      const item = getItem(id);
      if (item?.status !== 'error' || !item.error?.retryable) return;
      change(id, QUEUED);
      get().prepareQueuedItems();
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
      set({ items: get().items.map((item) => (item.status === 'error' ? item : { ...item, ...QUEUED })) });
      get().prepareQueuedItems();
    },

    prepareQueuedItems() {
      if (!isPreparing) return;
      for (const item of get().items) if (item.status === 'queued') executor.schedule(item);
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

shareAcrossWindows(useDropZoneStore);
useDropZoneStore.persist.onFinishHydration(({ prepareQueuedItems }) => prepareQueuedItems());

/** Goes on until the window closes, and the next one takes over. */
async function prepareForAllWindows(): Promise<never> {
  const { items, reconcilePersistedItems, addItems } = useDropZoneStore.getState();
  await deleteLeftFiles(items);
  isPreparing = true;
  reconcilePersistedItems();
  const lostPhotos = await imagePicker.readLostChoice().catch(() => []);
  if (lostPhotos.length > 0) addItems(await Promise.all(lostPhotos.map(keepPickedFile)));
  return new Promise(() => {});
}

void windows.takeTurn('drop-zone', prepareForAllWindows);
