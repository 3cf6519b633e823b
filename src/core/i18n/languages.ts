import type { AppLanguage } from '@/locales/types';

export type { AppLanguage };

type AppLanguageOption = {
  code: AppLanguage;
  /** The country whose flag stands beside the language. */
  flagCountryCode: string;
  /** The language's name in the language itself. */
  nativeLabel: string;
};

/** The languages of the app, in the order of the language picker. */
export const appLanguageOptions = [
  { code: 'id', flagCountryCode: 'ID', nativeLabel: 'Bahasa Indonesia' },
  { code: 'de', flagCountryCode: 'DE', nativeLabel: 'Deutsch' },
  { code: 'en', flagCountryCode: 'US', nativeLabel: 'English' },
  { code: 'es', flagCountryCode: 'ES', nativeLabel: 'Español' },
  { code: 'fr', flagCountryCode: 'FR', nativeLabel: 'Français' },
  { code: 'it', flagCountryCode: 'IT', nativeLabel: 'Italiano' },
  { code: 'ko', flagCountryCode: 'KR', nativeLabel: '한국어' },
  { code: 'pl', flagCountryCode: 'PL', nativeLabel: 'Polski' },
  { code: 'pt', flagCountryCode: 'BR', nativeLabel: 'Português' },
] as const satisfies readonly AppLanguageOption[];

const appLanguages: readonly AppLanguage[] = appLanguageOptions.map((option) => option.code);

const dateLanguageTags: Record<AppLanguage, string> = {
  de: 'de-DE',
  en: 'en-US',
  es: 'es-ES',
  fr: 'fr-FR',
  id: 'id-ID',
  it: 'it-IT',
  ko: 'ko-KR',
  pl: 'pl-PL',
  pt: 'pt-BR',
};

type LanguageTag = string | null | undefined;

/** The app language of a language tag; English for every language that the app doesn't speak. */
export function normalizeAppLanguage(tag: LanguageTag): AppLanguage {
  const code = tag?.toLowerCase().split('-', 1)[0];
  return appLanguages.find((language) => language === code) ?? 'en';
}

/** The first language that is set decides, also when the app doesn't speak it: then it is English. */
export function resolveAppLanguage(candidates: {
  sessionLanguage: LanguageTag;
  persistedLanguage: LanguageTag;
  deviceLanguage: LanguageTag;
}): AppLanguage {
  return normalizeAppLanguage(candidates.sessionLanguage || candidates.persistedLanguage || candidates.deviceLanguage);
}

/** Whether the service still holds another language for the signed-in user. */
export function shouldSyncRemoteLanguage(change: {
  isAuthenticated: boolean;
  nextLanguage: LanguageTag;
  currentUserLanguage: LanguageTag;
}): boolean {
  return (
    change.isAuthenticated &&
    normalizeAppLanguage(change.nextLanguage) !== normalizeAppLanguage(change.currentUserLanguage)
  );
}

/** The tag that dates are formatted with: the device's own regional form, as long as it speaks the app's language. */
export function resolveDateLanguageTag(appLanguage: string, deviceLanguageTag: string): string {
  if (deviceLanguageTag.toLowerCase().startsWith(`${appLanguage}-`)) return deviceLanguageTag;
  return dateLanguageTags[normalizeAppLanguage(appLanguage)];
}

export function getAppLanguageOption(code: AppLanguage): AppLanguageOption {
  return appLanguageOptions.find((option) => option.code === code) ?? appLanguageOptions[0];
}
