import { getLocales } from 'expo-localization';
import type { PreferredLocale } from './types';

/** The user's languages, the preferred one first. */
export const getPreferredLocales = (): PreferredLocale[] =>
  getLocales().map(({ languageTag, languageCode }) => ({ languageTag, languageCode }));
