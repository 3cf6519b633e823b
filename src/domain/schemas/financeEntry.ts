/*
 * Describes finance entries as stored, as sent for creation or update, and as queried. Amounts
 * stay strings throughout: a typed '12,5' leaves the creation schema as '12.5', which fits the
 * stored form.
 */
import { z } from 'zod';
import { dateText, maxLength, trimmedString } from './fields';
import {
  currency,
  financeEntrySourceSchema,
  financeEntryTypeSchema,
  note,
  recordTimes,
  storedAmount,
  typedAmount,
} from './financeFields';
import { paginationSchema } from './pagination';
import { flagParameter } from './queryFields';
import { createToUpdate } from './updateForm';

/** Names an entry or its origin in another system. */
const outsideName = trimmedString.check(maxLength(255));

export const financeEntrySchema = z.object({
  id: z.uuid(),
  type: financeEntryTypeSchema,
  amount: storedAmount,
  currency,
  categoryId: z.uuid(),
  date: dateText,
  source: financeEntrySourceSchema,
  note: note.nullish(),
  externalId: outsideName.nullish(),
  provider: outsideName.nullish(),
  ...recordTimes,
});

/**
 * The type may be left out here but the stored entry requires one, so it has to be settled in
 * between. A missing currency or source is filled in.
 */
export const createFinanceEntrySchema = z.object({
  type: financeEntryTypeSchema.optional(),
  amount: typedAmount,
  currency: currency.default('EUR'),
  categoryId: z.uuid(),
  date: dateText,
  source: financeEntrySourceSchema.default('manual'),
  note: note.optional(),
  externalId: outsideName.optional(),
  provider: outsideName.optional(),
});

export const updateFinanceEntrySchema = createToUpdate(createFinanceEntrySchema);

/**
 * Either end may be left open. An impossible day such as 2023-02-30 is refused.
 */
const period = {
  startDate: dateText.optional(),
  endDate: dateText.optional(),
};

export const filterFinanceEntrySchema = paginationSchema.extend({
  type: financeEntryTypeSchema.optional(),
  categoryId: z.uuid().optional(),
  source: financeEntrySourceSchema.optional(),
  ...period,
});

export const financeOverviewQuerySchema = z.object({
  ...period,
  allTime: flagParameter.optional(),
});
