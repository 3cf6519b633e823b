import { z } from 'zod';
import { create, type StateCreator } from 'zustand';
import { persist } from 'zustand/middleware';
import { getSignedInUserId } from '@/core/session/authStore';
import { createPersistOptions, setStateOrRollBack } from '@/core/storage/persistedStore';
import { shareAcrossWindows } from '@/core/storage/shareAcrossWindows';
import { randomUuid } from '@/platform/random';
import { windows } from '@/platform/windows';
import type { ImageEditExport } from '../editor/exportImageEdit';
import type { PhotocardProposalBody } from '../form/proposalBody';
import { ContributionFileStorage } from '../photos/ContributionFileStorage';
import { type ContributionBatchDraft, parseContributionBatchDraft } from './batchDraft';
import { copyContributionBatchItems, deleteContributionBatchItems, getContributionFiles } from './batchFiles';
import {
  CONTRIBUTION_STATUSES,
  type ContributionFailure,
  type ContributionItem,
  type ContributionPhoto,
  createContributionItem,
} from './contributionItem';
import { acceptsEvent, transitionContributionItem } from './itemMachine';

type StoredBatch = {
  /** In the order in which they were picked. */
  items: ContributionItem[];
  draft: ContributionBatchDraft | null;
  /** What paused the last run. */
  pauseReason: ContributionFailure | null;
  /** When the submission was prepared. From then on, photos and draft are locked. */
  sessionStartedAt: string | null;
  /** Who prepared it. What has been uploaded since is of no use to anybody else. */
  submitterId: string | null;
};

/** What takes a `batchId` does nothing once that batch is gone, so a run that outlives it can't touch the next. */
type BatchState = StoredBatch & {
  /** Replaces the batch by a new one of copies of these photos. When it fails, nothing has changed. */
  setItems: (photos: readonly ContributionPhoto[]) => Promise<void>;
  saveDraft: (batchId: string, draft: ContributionBatchDraft) => void;
  /** Makes a crop the item's photo; the crop's file stays the caller's. */
  commitImageEdit: (itemId: string, expectedUri: string, crop: ImageEditExport) => Promise<void>;
  prepareSubmission: (bodiesByItemId: Record<string, PhotocardProposalBody>) => void;
  /** Brings the photos that are still to be submitted back to the form, as a new batch with the same draft. */
  reopen: () => void;
  updateItem: (batchId: string, item: ContributionItem) => void;
  setPauseReason: (batchId: string, reason: ContributionFailure | null) => void;
  recoverInterruptedItems: () => void;
  discard: () => Promise<void>;
};

const NO_BATCH: StoredBatch = {
  items: [],
  draft: null,
  pauseReason: null,
  sessionStartedAt: null,
  submitterId: null,
};
const EDITED_FILE = { fileName: 'edited.png', mimeType: 'image/png' };

/** A batch is known by its first photo. */
export const selectBatchId = ({ items }: StoredBatch): string | undefined => items[0]?.id;

/** For whatever sends photos: no two windows do so at a time. */
export const sendInTurn = <Result>(send: () => Promise<Result>): Promise<Result> =>
  windows.takeTurn('contribution-batch', send);

const storedItemSchema = z.looseObject({ id: z.string().min(1), status: z.enum(CONTRIBUTION_STATUSES) });

function readStoredBatch(stored: unknown): StoredBatch {
  const { items, draft, ...session } = (stored ?? {}) as Partial<StoredBatch>;
  return {
    items: (Array.isArray(items) ? items : [])
      .filter((item) => storedItemSchema.safeParse(item).success)
      .map((item) => ({ ...createContributionItem(item.id, item), ...item })),
    draft: parseContributionBatchDraft(draft),
    pauseReason: session.pauseReason ?? null,
    sessionStartedAt: session.sessionStartedAt ?? null,
    submitterId: session.submitterId ?? null,
  };
}

const write = (changes: Partial<StoredBatch>) => setStateOrRollBack(useContributionBatchStore, changes);

const createState: StateCreator<BatchState> = (set, get) => {
  const isCurrent = (batchId: string) => selectBatchId(get()) === batchId;
  const getItem = (id: string) => get().items.find((item) => item.id === id);
  const withItem = (changed: ContributionItem) => get().items.map((item) => (item.id === changed.id ? changed : item));
  const deleteUnlessUsed = (uri: string) =>
    ContributionFileStorage.deleteFilesExcept([uri], getContributionFiles(get().items));

  async function replaceBatch(items: ContributionItem[]) {
    const previous = get().items;
    try {
      write({ ...NO_BATCH, items });
    } finally {
      // The files of whichever batch is not the stored one now.
      await deleteContributionBatchItems([...previous, ...items], get().items);
    }
  }

  return {
    ...NO_BATCH,

    setItems: async (photos) => replaceBatch(await copyContributionBatchItems(photos, randomUuid)),

    saveDraft(batchId, draft) {
      if (isCurrent(batchId) && !get().sessionStartedAt) set({ draft });
    },

    async commitImageEdit(itemId, expectedUri, { uri: renderedUri, width, height, source, edit }) {
      const item = getItem(itemId);
      if (item?.uri !== expectedUri || item.proposalBody || get().sessionStartedAt) {
        throw new Error('This image is no longer editable');
      }
      const uri = await ContributionFileStorage.copyToSession(renderedUri, randomUuid(), EDITED_FILE.fileName);
      try {
        if (getItem(itemId)?.uri !== expectedUri || get().sessionStartedAt) {
          throw new Error('The draft changed while saving');
        }
        const editing = { source, edit };
        write({ items: withItem({ ...item, ...EDITED_FILE, uri, width, height, editing, uploadKey: null }) });
      } catch (error) {
        await deleteUnlessUsed(uri);
        throw error;
      }
      await deleteUnlessUsed(item.uri);
    },

    prepareSubmission: (bodiesByItemId) =>
      set(({ items, sessionStartedAt }) => ({
        items: items.map((item) => {
          const proposalBody = bodiesByItemId[item.id];
          return proposalBody ? transitionContributionItem(item, { type: 'PREPARE', proposalBody }) : item;
        }),
        pauseReason: null,
        sessionStartedAt: sessionStartedAt ?? new Date().toISOString(),
        submitterId: getSignedInUserId() ?? null,
      })),

    reopen() {
      const { items: previous, draft } = get();
      const open = previous.filter(({ status }) => status !== 'submitted');
      // A run that is still under way must not touch them, so they get other ids.
      const items = open.map((item) => ({
        ...createContributionItem(randomUuid(), item),
        clientSubmissionId: item.clientSubmissionId,
      }));
      const overrides = Object.fromEntries(items.map(({ id }, index) => [id, draft?.overrides[open[index]!.id] ?? {}]));
      set({ ...NO_BATCH, items, draft: draft && { ...draft, step: 'template', overrides } });
      void deleteContributionBatchItems(previous, items);
    },

    updateItem(batchId, item) {
      if (isCurrent(batchId)) set({ items: withItem(item) });
    },

    setPauseReason(batchId, pauseReason) {
      if (isCurrent(batchId)) set({ pauseReason });
    },

    recoverInterruptedItems() {
      const { items } = get();
      if (!items.some((item) => acceptsEvent(item, 'RECOVER'))) return;
      set({ items: items.map((item) => transitionContributionItem(item, { type: 'RECOVER' })) });
    },

    discard: () => replaceBatch([]),
  };
};

/** The one batch of photos that is being contributed. It never resumes a submission by itself. */
export const useContributionBatchStore = create<BatchState>()(
  persist(
    createState,
    createPersistOptions<BatchState, StoredBatch>('@vellumtrove/contribution-batch', {
      partialize: ({ items, draft, pauseReason, sessionStartedAt, submitterId }) => ({
        items,
        draft,
        pauseReason,
        sessionStartedAt,
        submitterId,
      }),
      merge: (stored, state) => ({ ...state, ...readStoredBatch(stored) }),
      onRehydrateStorage: () => (state) => {
        // Another window may be sending them.
        void sendInTurn(async () => state?.recoverInterruptedItems());
      },
    }),
  ),
);

shareAcrossWindows(useContributionBatchStore);
