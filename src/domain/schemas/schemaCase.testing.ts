import type { z } from 'zod';

export const uuid = (number = 1) => `00000000-0000-4000-8000-${String(number).padStart(12, '0')}`;

export const uuids = (count: number) => Array.from({ length: count }, (_, index) => uuid(index));

export const letters = (count: number) => 'x'.repeat(count);

/** What is tested, the schema, a value, and either its cleaned form or the list of what is wrong with it. */
export type SchemaCase = [what: string, schema: z.ZodType, value: unknown, expected: object];

/**
 * What a schema makes of a value, in the form of `expected`. A list holds one text per issue: the path of the field,
 * and the message where it is our own and not the validator's. An empty list means that the value passes.
 */
export function getOutcome(schema: z.ZodType, value: unknown, expected: object): unknown {
  const result = schema.safeParse(value);
  if (result.success && !Array.isArray(expected)) return result.data;
  return (result.error?.issues ?? []).map(describeIssue);
}

function describeIssue({ path, message }: z.core.$ZodIssue): string {
  const isValidatorsOwn = /^(Invalid|Too|Unrecognized)/.test(message);
  return isValidatorsOwn ? path.join('.') : `${path.join('.')}: ${message}`;
}
