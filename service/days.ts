export const DAY = 24 * 60 * 60 * 1000;

/** The day in UTC, as "2026-12-31". The service knows no other days. */
export const dayOf = (time: Date | string): string => new Date(time).toISOString().slice(0, 10);

export const addDays = (day: string, days: number): string => dayOf(new Date(Date.parse(day) + days * DAY));
