import { useMemo } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Country } from '@/domain/countries';

export interface CountryOption {
  code: string;
  /** In the app's language. */
  name: string;
  /** Name and code in lower case, for `filterCountryOptions`. */
  searchKey: string;
}

// Sorted once, so that countries with equal names keep the order of their codes.
const COUNTRY_CODES = Object.values(Country).sort();

/** Gives the countries in the alphabetical order of the language, as its readers know it. */
export function createCountryOptions(getName: (code: string) => string, language: string): CountryOption[] {
  const { compare } = new Intl.Collator(language);
  return COUNTRY_CODES.map((code) => {
    const name = getName(code);
    return { code, name, searchKey: `${name} ${code}`.toLocaleLowerCase(language) };
  }).sort((a, b) => compare(a.name, b.name));
}

/** Keeps the countries whose name or code contains the search text. */
export function filterCountryOptions(options: readonly CountryOption[], search: string): readonly CountryOption[] {
  const query = search.trim().toLowerCase();
  return query ? options.filter(({ searchKey }) => searchKey.includes(query)) : options;
}

/** Gives the countries with their names in the app's language, in alphabetical order, or only the allowed ones. */
export function useCountryOptions(allowedCodes?: readonly string[]): readonly CountryOption[] {
  const { t, i18n } = useAppTranslation();
  const language = i18n.resolvedLanguage ?? i18n.language ?? 'en';

  const options = useMemo(() => createCountryOptions((code) => t(`countries.${code}`, code), language), [t, language]);
  return useMemo(
    () => (allowedCodes ? options.filter(({ code }) => allowedCodes.includes(code)) : options),
    [options, allowedCodes],
  );
}
