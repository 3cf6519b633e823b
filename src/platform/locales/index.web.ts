import type { PreferredLocale } from './types';

/** The user's languages, the preferred one first. */
export const getPreferredLocales = (): PreferredLocale[] =>
  navigator.languages.map((languageTag) => ({ languageTag, languageCode: languageTag.split('-')[0] || null }));
