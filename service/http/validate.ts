import type { Context } from 'hono';
import type { z } from 'zod';
import { ServiceError } from './ServiceError';

/** The JSON body as the schema leaves it; a refusal names the first wrong field. */
export async function readBody<Schema extends z.ZodType>(c: Context, schema: Schema): Promise<z.output<Schema>> {
  return check(schema, await readJson(c));
}

/**
 * The body's values for the keys that the client really sent. Schemas fill in defaults for absent keys,
 * which an update must not write over what is stored.
 */
export async function readChanges<Schema extends z.ZodType<object>>(
  c: Context,
  schema: Schema,
): Promise<Partial<z.output<Schema>>> {
  const body = await readJson(c);
  const checked = check(schema, body);
  const sent = Object.entries(checked).filter(([key]) => Object.hasOwn(body as object, key));
  return Object.fromEntries(sent) as Partial<z.output<Schema>>;
}

/** The parts of a multipart body as the schema leaves them. */
export async function readForm<Schema extends z.ZodType>(c: Context, schema: Schema): Promise<z.output<Schema>> {
  const parts = await c.req.parseBody().catch(() => {
    throw new ServiceError(400, 'The body is not a form', { code: 'INVALID_REQUEST' });
  });
  return check(schema, parts);
}

/** The query as the schema leaves it: a parameter given once is a text, a repeated one a list. */
export function readQuery<Schema extends z.ZodType>(c: Context, schema: Schema): z.output<Schema> {
  const query = Object.entries(c.req.queries()).map(([key, values = []]) => [
    key,
    values.length > 1 ? values : values[0],
  ]);
  return check(schema, Object.fromEntries(query));
}

/** The parameters of the route's path as the schema leaves them. */
export function readPath<Schema extends z.ZodType>(c: Context, schema: Schema): z.output<Schema> {
  return check(schema, c.req.param());
}

async function readJson(c: Context): Promise<unknown> {
  const text = await c.req.text();
  try {
    return text ? JSON.parse(text) : {};
  } catch {
    throw new ServiceError(400, 'The body is not JSON', { code: 'INVALID_REQUEST' });
  }
}

function check<Schema extends z.ZodType>(schema: Schema, value: unknown): z.output<Schema> {
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  const issue = result.error.issues[0];
  const field = issue?.path.join('.') ?? '';
  throw new ServiceError(400, field ? `${field}: ${issue?.message}` : (issue?.message ?? 'Invalid request'), {
    code: 'INVALID_REQUEST',
    ...(field && { field }),
  });
}
