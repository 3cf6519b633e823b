/*
 * Describes finance categories as they are stored and as they are typed in. Both forms share the
 * placement fields, and the update form is derived from the creation form, so a change to either
 * source reaches both.
 */
import { z } from 'zod';
import { maxLength, trimmedNonEmptyString, trimmedString } from './fields';
import { archivableListSchema, financeEntryTypeSchema, recordTimes } from './financeFields';
import { createToUpdate } from './updateForm';

/**
 * The parent may be null as well as absent.
 */
const placement = {
  parentCategoryId: z.uuid().nullish(),
  order: z.int().default(0),
  isActive: z.boolean().default(true),
};

/**
 * Not trimmed, unlike a typed name: a single space passes here but is refused on creation.
 */
const storedName = z.string().min(1).check(maxLength(128));

export const financeCategorySchema = z.object({
  id: z.uuid(),
  key: storedName,
  label: storedName,
  icon: z.string().check(maxLength(255)).nullish(),
  defaultEntryType: financeEntryTypeSchema,
  ...placement,
  ...recordTimes,
});

const typedName = trimmedNonEmptyString().check(maxLength(128));

export const createFinanceCategorySchema = z.object({
  key: typedName,
  label: typedName,
  icon: trimmedString.check(maxLength(255)).optional(),
  defaultEntryType: financeEntryTypeSchema.default('expense'),
  ...placement,
});

export const updateFinanceCategorySchema = createToUpdate(createFinanceCategorySchema);

export const listFinanceCategorySchema = archivableListSchema;
