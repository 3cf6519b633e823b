import type { z } from 'zod';

/** What the service needs to go on later, as a text that the client only hands back. */
export const encodeCursor = (state: unknown) => Buffer.from(JSON.stringify(state)).toString('base64url');

/** Undefined for a text that holds no such state. */
export function decodeCursor<Schema extends z.ZodType>(cursor: string, schema: Schema): z.output<Schema> | undefined {
  try {
    return schema.parse(JSON.parse(Buffer.from(cursor, 'base64url').toString()));
  } catch {
    return undefined;
  }
}
