import type { AppLanguage } from '@/locales/types';

/** The languages that the app speaks. */
export const APP_LANGUAGES: readonly AppLanguage[] = ['en', 'fr', 'de', 'es', 'pl', 'it', 'id', 'ko', 'pt'];

/** The app language that a browser or phone prefers by its `Accept-Language` header, else English. */
export function acceptedLanguage(header: string | null | undefined): AppLanguage {
  const preferred = (header ?? '')
    .split(',')
    .map((entry) => {
      const [tag = '', quality] = entry.trim().split(/\s*;\s*q=/);
      return { code: tag.toLowerCase().split('-')[0], quality: quality === undefined ? 1 : Number(quality) };
    })
    .toSorted((a, b) => b.quality - a.quality);
  for (const { code, quality } of preferred) {
    const language = APP_LANGUAGES.find((known) => known === code);
    if (language && quality > 0) return language;
  }
  return 'en';
}
