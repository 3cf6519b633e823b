/*
 * Holds the language of this device and persists it under `language-storage`; it is null until a
 * stored value is read back or `setLanguage` is called.
 */
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import type { AppLanguage } from './languages';

type LanguageState = {
  /** The language last chosen or resolved on this device. */
  language: AppLanguage | null;
  setLanguage: (language: AppLanguage) => void;
};

export const useLanguageStore = create<LanguageState>()(
  persist(
    (set) => ({
      language: null,
      setLanguage: (language) => set({ language }),
    }),
    createPersistOptions('language-storage'),
  ),
);
