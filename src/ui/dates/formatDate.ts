import { format } from 'date-fns/format';
import { getDateLocaleForAppLanguage } from './dateLocale';
import { type DateValue, readDateValue } from './dateValue';

/**
 * Writes a date in the app's language, with a pattern of the date library: "PP" is the medium date,
 * "p" the short time, "PPp" both. Never throws: no value gives the empty text, and a value that names
 * no date comes back as it was given.
 */
export function formatDate(value: DateValue, pattern: string): string {
  if (!value) return '';

  const date = readDateValue(value);
  if (!date) return String(value);
  try {
    return format(date, pattern, { locale: getDateLocaleForAppLanguage() });
  } catch {
    return String(value);
  }
}
