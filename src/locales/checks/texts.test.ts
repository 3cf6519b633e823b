/*
 * Holds the languages found beside this folder against English: the same keys apart from the
 * departures in `rules`, no blank text, the same inserted values. Those other than English also
 * need a loader and must keep their settled wording. Each language is flattened first, so that
 * nested groups compare as plain keys.
 */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { resources } from '@/locales/resources';
import type { AppLanguage, LanguageTexts } from '@/locales/types';
import { flattenTexts } from './flatten';
import { rules } from './rules';

interface Settled {
  /** Texts whose wording is agreed; nobody changes them in passing. */
  texts: Record<string, string>;
  /** Agreed words, each of which some text must use. */
  phrases: string[];
}

const locales = join(__dirname, '..');
const english = flattenTexts(resources.en);
const languages = (Object.keys(rules) as AppLanguage[]).filter((code) => existsSync(join(locales, code)));

function readSettled(language: AppLanguage): Settled {
  return JSON.parse(readFileSync(join(__dirname, 'settled', `${language}.json`), 'utf8')) as Settled;
}

/** The values and the texts that a text takes in, whatever their order. */
function getInserts(text = ''): string {
  // Sorted, since word order differs between languages: "{{name}} has {{count}}" gives
  // "{{count}},{{name}}". Repeats count too.
  return (text.match(/\{\{.*?\}\}|\$t\(.*?\)/g) ?? []).sort().join();
}

/** The English text of a key; for a plural form, the text that serves every other count. */
function getEnglish(key: string): string | undefined {
  // "binder.cardsAdded_few" is compared with "binder.cardsAdded". A key that English lacks gives
  // undefined, which `getInserts` takes as a text without inserts.
  return english.get(key.replace(/_(one|few)$/, ''));
}

describe.each(languages)('%s', (language) => {
  let texts: Map<string, string>;
  beforeAll(() => {
    // Loaded here and not while the tests are being collected, so that a language that fails to
    // load fails only its own tests.
    texts = flattenTexts(jest.requireActual<{ texts: LanguageTexts }>(`../${language}`).texts);
  });

  it('has exactly its keys', () => {
    const { missing, extra } = rules[language];
    const expected = new Set([...english.keys(), ...extra]).difference(new Set(missing));
    expect({
      missing: [...expected].filter((key) => !texts.has(key)),
      unknown: [...texts.keys()].filter((key) => !expected.has(key)),
    }).toEqual({ missing: [], unknown: [] });
  });

  it('leaves no text empty', () => {
    expect([...texts].filter(([, text]) => text.trim() === '')).toEqual([]);
  });

  it('takes in the same values as English', () => {
    const different = [...texts].filter(([key, text]) => getInserts(text) !== getInserts(getEnglish(key)));
    expect(different).toEqual([]);
  });

  // English comes with `resources` and not through a loader, so the tests below aren't registered
  // for it.
  if (language === 'en') return;

  it('can be loaded by the app', () => {
    // Compared as source text, so the loader's spelling and quotes must match exactly.
    expect(readFileSync(join(locales, 'load.ts'), 'utf8')).toContain(`${language}: () => import('./${language}')`);
  });

  it('keeps the settled wording', () => {
    const settled = readSettled(language);
    const found = Object.keys(settled.texts).map((key) => [key, texts.get(key)]);
    expect(Object.fromEntries(found)).toEqual(settled.texts);

    // The line breaks keep a phrase from matching across the end of one text and the start of the
    // next.
    const all = [...texts.values()].join('\n').toLowerCase();
    expect(settled.phrases.filter((phrase) => !all.includes(phrase.toLowerCase()))).toEqual([]);
  });
});
