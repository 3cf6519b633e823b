import type { LanguageTexts, TextTree } from './types';

type LanguageFiles = { countries: TextTree; modal: TextTree; toast: TextTree; [group: string]: TextTree };

/** Puts the files of one language together. All but `modal` and `toast` form the namespace `common`. */
export function assembleTexts({ countries, modal, toast, ...groups }: LanguageFiles): LanguageTexts {
  return { common: Object.assign({}, ...Object.values(groups), { countries }), modal, toast };
}
