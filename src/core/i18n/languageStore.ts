import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import type { AppLanguage } from './languages';

type LanguageState = {
  /** The language last chosen or resolved on this device. */
  language: AppLanguage | null;
  /** Whether the stored language has been read. */
  isHydrated: boolean;
  setLanguage: (language: AppLanguage) => void;
  setHydrated: (isHydrated: boolean) => void;
};

export const useLanguageStore = create<LanguageState>()(
  persist(
    (set) => ({
      language: null,
      isHydrated: false,
      setLanguage: (language) => set({ language }),
      setHydrated: (isHydrated) => set({ isHydrated }),
    }),
    createPersistOptions<LanguageState, Pick<LanguageState, 'language'>>('language-storage', {
      partialize: ({ language }) => ({ language }),
      onRehydrateStorage: () => (state) => state?.setHydrated(true),
    }),
  ),
);
