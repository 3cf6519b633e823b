/*
 * Puts strings into storage and rehydrates the store from them: a broken one leaves the language
 * null.
 */
import { observedStorage } from '@/core/storage/observedStorage';
import { useLanguageStore } from './languageStore';

test.each([
  ['{"state":{"language":"pl"},"version":0}', 'pl'],
  ['{"state":{"lang', null],
])('%s is read as %j', async (stored, language) => {
  // This also writes to storage, so it must come before `setItem`.
  useLanguageStore.setState({ language: null });
  observedStorage.setItem('language-storage', stored);
  await useLanguageStore.persist.rehydrate();
  expect(useLanguageStore.getState()).toMatchObject({ language });
});
