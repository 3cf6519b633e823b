import { resources } from './resources';
import type { AppLanguage, LanguageTexts } from './types';

type Loader = () => Promise<{ texts: LanguageTexts }>;

const loaders: Record<Exclude<AppLanguage, 'en'>, Loader> = {
  de: () => import('./de'),
  es: () => import('./en'),
  fr: () => import('./en'),
  id: () => import('./en'),
  it: () => import('./en'),
  ko: () => import('./en'),
  pl: () => import('./en'),
  pt: () => import('./en'),
};

/**
 * Gives the texts of a language. The browser fetches them when first asked and can fail to, without a connection;
 * on the phone they are part of the app and arrive before the next frame.
 */
export async function loadLanguage(language: AppLanguage): Promise<LanguageTexts> {
  if (language === 'en') return resources.en;
  return (await loaders[language]()).texts;
}
