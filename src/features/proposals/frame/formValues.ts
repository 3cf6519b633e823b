import { slugify } from '@/domain/slugify';
import { randomId } from '@/platform/random';
import { looksLikeCalendarDate } from '@/ui/dates/calendarDate';
import { readDateValue } from '@/ui/dates/dateValue';

const RANDOM_LENGTH = 8;
/** With the hyphen and the random end, the 50 characters that the service takes. */
const MAX_SLUG_LENGTH = 41;

/** `fallback` stands in for a name that has no Latin letter or digit. */
export function createCatalogueProposalPublicId(name: string, fallback: string): string {
  const slug = slugify(name)
    .slice(0, MAX_SLUG_LENGTH)
    .replace(/[-_]+$/, '');
  return `${slug || fallback}-${randomId(RANDOM_LENGTH)}`;
}

/** Trimmed, and without the empty ones. */
export const cleanTexts = (texts: readonly string[]): string[] => texts.map((text) => text.trim()).filter(Boolean);

/** The entries of a field that takes one per line. */
export const splitProposalLines = (text: string): string[] => cleanTexts(text.split('\n'));

/** A stored date as a date field holds it: a time by its day in UTC, and nothing for what can't be read. */
export function formatProposalDate(value: string | null | undefined): string {
  if (value && looksLikeCalendarDate(value)) return value;
  return readDateValue(value)?.toISOString().slice(0, 10) ?? '';
}
