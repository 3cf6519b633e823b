import type { Locale } from 'date-fns';
import { de } from 'date-fns/locale/de';
import { deAT } from 'date-fns/locale/de-AT';
import { enAU } from 'date-fns/locale/en-AU';
import { enCA } from 'date-fns/locale/en-CA';
import { enGB } from 'date-fns/locale/en-GB';
import { enIE } from 'date-fns/locale/en-IE';
import { enIN } from 'date-fns/locale/en-IN';
import { enNZ } from 'date-fns/locale/en-NZ';
import { enUS } from 'date-fns/locale/en-US';
import { enZA } from 'date-fns/locale/en-ZA';
import { es } from 'date-fns/locale/es';
import { fr } from 'date-fns/locale/fr';
import { frCA } from 'date-fns/locale/fr-CA';
import { frCH } from 'date-fns/locale/fr-CH';
import { id } from 'date-fns/locale/id';
import { it } from 'date-fns/locale/it';
import { itCH } from 'date-fns/locale/it-CH';
import { ko } from 'date-fns/locale/ko';
import { pl } from 'date-fns/locale/pl';
import { pt } from 'date-fns/locale/pt';
import { ptBR } from 'date-fns/locale/pt-BR';
import { i18n } from '@/core/i18n/i18n';
import { normalizeAppLanguage, resolveDateLanguageTag } from '@/core/i18n/languages';
import { getPreferredLocales } from '@/platform/locales';

const ENGLISH_LOCALES = [enAU, enCA, enGB, enIE, enIN, enNZ, enUS, enZA];
const OTHER_LOCALES = [de, deAT, es, fr, frCA, frCH, id, it, itCH, ko, pl, pt, ptBR];

/** The date library's locales of the app's languages, by language and by language with region. */
const DATE_LOCALES: Readonly<Record<string, Locale>> = Object.fromEntries(
  [...ENGLISH_LOCALES, ...OTHER_LOCALES].map((locale) => [locale.code, locale]),
);

/**
 * Gives the date library's locale for an app language, by default the current one.
 * The device's region counts when the device speaks the same language: the app in English
 * on a British phone writes British dates.
 */
export function getDateLocaleForAppLanguage(language: string = i18n.resolvedLanguage ?? i18n.language): Locale {
  const deviceTag = getPreferredLocales()[0]?.languageTag || 'en-US';
  const [languageCode = '', region] = resolveDateLanguageTag(normalizeAppLanguage(language), deviceTag).split('-');
  return DATE_LOCALES[`${languageCode}-${region}`] ?? DATE_LOCALES[languageCode] ?? enUS;
}
