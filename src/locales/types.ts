/** The languages of the app. English is the reference: it holds every text and steps in where another lacks one. */
export type AppLanguage = 'de' | 'en' | 'es' | 'fr' | 'id' | 'it' | 'ko' | 'pl' | 'pt';

/** Texts by key: groups within groups, and a text at the end of every path. */
export interface TextTree {
  readonly [name: string]: string | TextTree;
}

/** All texts of one language. Lookups use `common` unless they name another namespace. */
export interface LanguageTexts {
  readonly common: TextTree;
  readonly modal: TextTree;
  readonly toast: TextTree;
}
