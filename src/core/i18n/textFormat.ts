import type { i18n, I18nFormatModule } from 'i18next';
import { normalizeAppLanguage } from './languages';
import { getPluralForm } from './pluralForms';

type LookupOptions = Readonly<Record<string, string | number | null | undefined>>;
type Resolved = { res?: unknown; usedLng: string; usedNS: string };

let catalogue: i18n | undefined;

/** Puts the texts that `$t(key)` names in their places, from the same language. */
function insertReferences(text: string, { usedLng, usedNS }: Resolved): string {
  return text.replace(/\$t\((?:(\w+):)?([\w.-]+)\)/g, (reference, namespace: string | undefined, key: string) => {
    const referred: unknown = catalogue?.getResource(usedLng, namespace ?? usedNS, key);
    return typeof referred === 'string' ? referred : reference;
  });
}

function insertValues(text: string, values: LookupOptions): string {
  return text.replace(/\{\{(\w+)\}\}/g, (placeholder, name: string) =>
    Object.hasOwn(values, name) ? String(values[name] ?? '') : placeholder,
  );
}

/**
 * How a text is chosen by count and filled. It takes the place of i18next's own way, which asks the engine for plural
 * rules and looks for references among the values already filled in: here a user who is called "$t(save)" or "{{count}}"
 * stays so. For the same reason only the catalogue's texts refer to others, not the defaults, which may come from the
 * service.
 */
export const textFormat: I18nFormatModule = {
  type: 'i18nFormat',
  handleAsObject: true,
  init(instance: i18n) {
    catalogue = instance;
  },
  /** The last key is tried first. */
  addLookupKeys(keys: string[], key: string, language: string, _namespace: string, { count }: LookupOptions) {
    if (typeof count === 'number') keys.push(`${key}_${getPluralForm(normalizeAppLanguage(language), count)}`);
  },
  parse(
    text: string,
    values: LookupOptions,
    _language: string,
    _namespace: string,
    _key: string,
    { resolved }: { resolved: Resolved },
  ) {
    return insertValues(typeof resolved.res === 'string' ? insertReferences(text, resolved) : text, values);
  },
};
