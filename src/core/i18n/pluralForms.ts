import type { AppLanguage } from './languages';

type PluralForm = 'one' | 'few' | 'other';

const oneIsSingular = (count: number): PluralForm => (count === 1 ? 'one' : 'other');
const belowTwoIsSingular = (count: number): PluralForm => (count >= 0 && count < 2 ? 'one' : 'other');
const noForms = (): PluralForm => 'other';

function polishForm(count: number): PluralForm {
  if (count === 1) return 'one';
  const isTeen = count % 100 >= 12 && count % 100 <= 14;
  return [2, 3, 4].includes(count % 10) && !isTeen ? 'few' : 'other';
}

/**
 * The Unicode plural rules of the app's languages, as far as their texts tell forms apart.
 * They are the app's own because the phone's engine has no `Intl.PluralRules`.
 */
const pluralRules: Record<AppLanguage, (count: number) => PluralForm> = {
  de: oneIsSingular,
  en: oneIsSingular,
  es: oneIsSingular,
  fr: belowTwoIsSingular,
  id: noForms,
  it: oneIsSingular,
  ko: noForms,
  pl: polishForm,
  pt: belowTwoIsSingular,
};

export function getPluralForm(language: AppLanguage, count: number): PluralForm {
  return pluralRules[language](count);
}
