import { resources } from './resources';
import type { AppLanguage, LanguageTexts } from './types';

type Loader = () => Promise<{ texts: LanguageTexts }>;

const loaders: Record<Exclude<AppLanguage, 'en'>, Loader> = {
  de: () => import('./de'),
  es: () => import('./es'),
  fr: () => import('./fr'),
  id: () => import('./id'),
  it: () => import('./it'),
  ko: () => import('./ko'),
  pl: () => import('./pl'),
  pt: () => import('./pt'),
};

/**
 * Gives the texts of a language. The browser fetches them when first asked and can fail to, without a connection;
 * on the phone they are part of the app and arrive before the next frame.
 */
export async function loadLanguage(language: AppLanguage): Promise<LanguageTexts> {
  if (language === 'en') return resources.en;
  return (await loaders[language]()).texts;
}
