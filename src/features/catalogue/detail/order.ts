export const byName = (a: { name: string }, b: { name: string }) => a.name.localeCompare(b.name);

/** A date as a number to sort by. One that is missing or unreadable counts as the epoch. */
export const getTime = (date: string | null | undefined) => Date.parse(date ?? '') || 0;
