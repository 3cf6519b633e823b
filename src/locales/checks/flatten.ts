import type { LanguageTexts, TextTree } from '@/locales/types';

function* walk(tree: TextTree, prefix: string): Generator<[key: string, text: string]> {
  for (const [name, value] of Object.entries(tree)) {
    if (typeof value === 'string') yield [prefix + name, value];
    else yield* walk(value, `${prefix}${name}.`);
  }
}

/** All texts of a language by the keys that lookups use: "errors.default", "toast:saved". */
export function flattenTexts({ common, modal, toast }: LanguageTexts): Map<string, string> {
  return new Map([...walk(common, ''), ...walk(modal, 'modal:'), ...walk(toast, 'toast:')]);
}
