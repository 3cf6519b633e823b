export type PreferredLocale = {
  /** BCP 47, such as "pt-BR". */
  languageTag: string;
  languageCode: string | null;
};
