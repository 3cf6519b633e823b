/*
 * Checks the order, names and search of the country options against real translations.
 */
import en from '@/locales/countries/en.json';
import fr from '@/locales/countries/fr.json';
import ko from '@/locales/countries/ko.json';
import pl from '@/locales/countries/pl.json';
import { createCountryOptions, filterCountryOptions } from './countryOptions';

/**
 * Stands in for the translator: a code without a name gives back the code.
 */
const createFrom = (names: Partial<Record<string, string>>, language: string) =>
  createCountryOptions((code) => names[code] ?? code, language);

// The codes of each row must follow one another directly. In Polish, LV comes after LU because Ł
// is a letter of its own after L.
test.each([
  ['en', en, ['AF', 'AX', 'AL']],
  ['fr', fr, ['KP', 'KR', 'CR', 'CI']],
  ['pl', pl, ['LB', 'LR', 'LY', 'LI', 'LT', 'LU', 'LV', 'MK']],
  ['ko', ko, ['GH', 'GA', 'GY']],
])('countries follow the alphabet of %s', (language, names, neighbours) => {
  const codes = createFrom(names, language).map(({ code }) => code);
  const start = codes.indexOf(neighbours[0]!);
  expect(codes.slice(start, start + neighbours.length)).toEqual(neighbours);
  // No country may get lost on the way, whatever the language.
  expect(codes).toHaveLength(249);
});

test('a country without a name goes by its code', () => {
  // The later undefined overrides the French entry, so the lookup falls back to the code.
  const options = createFrom({ ...en, FR: undefined }, 'en');
  expect(options.find(({ code }) => code === 'FR')?.name).toBe('FR');
});

test('the search finds codes and any part of a name, and blanks find everything', () => {
  const options = createFrom(en, 'en');
  const search = (text: string) => filterCountryOptions(options, text).map(({ code }) => code);
  // Blanks around the text and its case don't matter. KR matches by its code, UA because "Ukraine"
  // contains "kr".
  expect(search(' KR ')).toEqual(['KR', 'UA']);
  expect(search('south kor')).toEqual(['KR']);
  expect(search('  ')).toHaveLength(249);
  expect(search('atlantis')).toEqual([]);
});
