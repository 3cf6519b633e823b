import { createInstance } from 'i18next';
import { initReactI18next } from 'react-i18next';
import { captureMobileException } from '@/core/errors/capture';
import { loadLanguage } from '@/locales/load';
import { resources } from '@/locales/resources';
import { getPreferredLocales } from '@/platform/locales';
import { setPageLanguage } from '@/platform/page-language';
import { normalizeAppLanguage } from './languages';
import { textFormat } from './textFormat';

/** The message catalogue. It starts in English, whose texts are there at once; `setAppLanguage` switches it. */
export const i18n = createInstance();

i18n
  .use(initReactI18next)
  .use(textFormat)
  .init({
    resources: { en: { ...resources.en } },
    lng: 'en',
    fallbackLng: 'en',
    ns: ['common', 'toast', 'modal'],
    defaultNS: 'common',
    react: { useSuspense: false },
  })
  .catch((error: unknown) => captureMobileException(error, { operation: 'index.i18n' }));

i18n.on('languageChanged', setPageLanguage);

/** The language tag that the device prefers, as the device writes it. */
export function getDeviceLanguage(): string {
  const [locale] = getPreferredLocales();
  return locale?.languageTag || locale?.languageCode || 'en';
}

let requestedLanguage = i18n.language;

/**
 * Switches the app to the language of a tag and resolves when all mounted screens show it.
 * Fails, and leaves the language as it is, when its texts can't be fetched. The latest call wins.
 */
export async function setAppLanguage(tag: string): Promise<void> {
  const language = normalizeAppLanguage(tag);
  requestedLanguage = language;
  if (!i18n.hasResourceBundle(language, 'common')) {
    const texts = await loadLanguage(language);
    for (const [namespace, table] of Object.entries(texts)) i18n.addResourceBundle(language, namespace, table);
  }
  if (requestedLanguage === language) await i18n.changeLanguage(language);
}
