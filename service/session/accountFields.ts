import { APIError } from 'better-auth/api';
import { z } from 'zod';
import { maxLength, trimmedNonEmptyString } from '@/domain/schemas/fields';

const shownName = trimmedNonEmptyString().check(maxLength(50));
const accountSchema = z.object({ username: z.string(), displayUsername: shownName, name: shownName });

/** What each request may say about an account. The session library checks the rest: address, password, username. */
const schemas: Record<string, z.ZodType> = {
  '/sign-up/email': accountSchema.partial({ displayUsername: true }),
  '/update-user': accountSchema.extend({ imageKey: z.string().min(1) }).partial(),
};

/** Refuses names that nobody could read, and drops the picture: it comes from an upload, not from an address. */
export function checkAccountFields(path: string, body: unknown): void {
  const schema = schemas[path];
  if (!schema) return;
  const { error } = schema.safeParse(body);
  if (error) {
    const [issue] = error.issues;
    const message = [issue?.path.join('.'), issue?.message].filter(Boolean).join(': ');
    throw new APIError('BAD_REQUEST', { message, code: 'INVALID_REQUEST' });
  }
  delete (body as { image?: unknown }).image;
}
