import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import { type AppRatingState, emptyAppRatingState, recordPhotocardView } from './ratingRules';

type Persisted = AppRatingState & { userId: string | null };

type AppRatingStore = Persisted & {
  /** Drops the record of anybody else, with its cooldown. */
  ensureUser(userId: string): void;
  recordPhotocardView(): void;
  /** Starts the cooldown, and the count of views anew. */
  recordAttempt(at?: number): void;
};

/** The device's one rating record, which belongs to whoever used it last. */
export const useAppRatingStore = create<AppRatingStore>()(
  persist(
    (set, get) => ({
      ...emptyAppRatingState,
      userId: null,
      ensureUser(userId) {
        if (get().userId !== userId) set({ ...emptyAppRatingState, userId });
      },
      recordPhotocardView: () => set(recordPhotocardView),
      recordAttempt: (at = Date.now()) => set({ ...emptyAppRatingState, lastAttemptAt: at }),
    }),
    createPersistOptions<AppRatingStore, Persisted>('app-rating-storage', {
      partialize: ({ userId, viewCount, eligible, lastAttemptAt }) => ({ userId, viewCount, eligible, lastAttemptAt }),
    }),
  ),
);
