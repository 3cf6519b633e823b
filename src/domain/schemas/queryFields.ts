import { z } from 'zod';

/*
 * Rules for query parameters. They arrive as texts, and a repeated parameter arrives as a list.
 */

/** Reads a number from its text, then applies `rule`. A blank text reads as 0. */
export const numberParameter = <Rule extends z.ZodType<number>>(rule: Rule) =>
  z.preprocess((value) => (typeof value === 'string' ? Number(value) : value), rule);

/** Exactly "true" or "false". */
export const flagParameter = z.stringbool({ truthy: ['true'], falsy: ['false'], case: 'sensitive' });

/** Any text but "false" and the empty one switches it on. */
export const looseFlagParameter = z.unknown().transform((value) => value !== 'false' && Boolean(value));

/** One value or the same parameter repeated, at most 100 times. */
export const queryArraySchema = <Item extends z.ZodType>(item: Item) =>
  z.preprocess((value) => (Array.isArray(value) ? value : [value]), z.array(item).max(100));

export const sortOrderSchema = z.enum(['asc', 'desc']).optional();

/** Narrows a list by the proposal state of its records. */
export const proposalFilterSchema = z.enum(['approved', 'proposed']).optional();

export const includeProposedFilterSchema = flagParameter.optional();
