import { compareTexts } from '@/core/i18n/compareTexts';

export const byName = (a: { name: string }, b: { name: string }) => compareTexts(a.name, b.name);

/** A date as a number to sort by. One that is missing or unreadable counts as the epoch. */
export const getTime = (date: string | null | undefined) => Date.parse(date ?? '') || 0;
