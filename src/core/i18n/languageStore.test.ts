import { observedStorage } from '@/core/storage/observedStorage';
import { useLanguageStore } from './languageStore';

test('the stored language has been read before anybody asks', () => {
  expect(useLanguageStore.getState()).toMatchObject({ language: null, isHydrated: true });
});

test.each([
  ['{"state":{"language":"pl"},"version":0}', 'pl'],
  ['{"state":{"lang', null],
])('%s is read as %j, and start-up can go on', async (stored, language) => {
  useLanguageStore.setState({ language: null, isHydrated: false });
  observedStorage.setItem('language-storage', stored);
  await useLanguageStore.persist.rehydrate();
  expect(useLanguageStore.getState()).toMatchObject({ language, isHydrated: true });
});
