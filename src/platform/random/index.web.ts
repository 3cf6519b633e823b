import { toRandomId } from './toRandomId';

/** An unguessable identifier of letters, digits, "_" and "-". */
export const randomId = (length: number): string => toRandomId(crypto.getRandomValues(new Uint8Array(length)));

/** A number from 0 to below 1, for delays and shuffles; not for secrets. */
export const randomUnit = (): number => Math.random();

export const randomUuid = (): string => crypto.randomUUID();
