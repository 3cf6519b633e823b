/** Where the bounds cross, as those of an empty list's indexes do, `min` holds. */
export const clamp = (value: number, min: number, max: number): number => Math.max(min, Math.min(value, max));
