/*
 * Describes recurring finance rules as stored and as sent by clients. The plain form holds the
 * rules for single fields; creation and update both start from it and then run the same check
 * across the schedule fields.
 */
import { z } from 'zod';
import { dateText } from './fields';
import {
  archivableListSchema,
  currency,
  financeEntryTypeSchema,
  financeRecurringFrequencySchema,
  note,
  recordTimes,
  storedAmount,
  typedAmount,
} from './financeFields';
import { createToUpdate } from './updateForm';

export const financeRecurringRuleSchema = z.object({
  id: z.uuid(),
  type: financeEntryTypeSchema,
  amount: storedAmount,
  currency,
  categoryId: z.uuid(),
  note: note.nullish(),
  frequency: financeRecurringFrequencySchema,
  dayOfMonth: z.int(),
  monthOfYear: z.int().nullish(),
  startsAt: dateText,
  endsAt: dateText.nullish(),
  nextRunAt: z.date(),
  isActive: z.boolean(),
  ...recordTimes,
});

/**
 * Kept without the schedule check, so that the update form can be derived first and the check
 * attached afterwards.
 */
const recurringRuleForm = z.object({
  type: financeEntryTypeSchema.optional(),
  amount: typedAmount,
  currency: currency.default('EUR'),
  categoryId: z.uuid(),
  note: note.optional(),
  frequency: financeRecurringFrequencySchema,
  dayOfMonth: z.int().min(1).max(31),
  monthOfYear: z.int().min(1).max(12).optional(),
  startsAt: dateText,
  endsAt: dateText.optional(),
  isActive: z.boolean().default(true),
});

/**
 * Partial because an update may leave out any of these fields.
 */
type Schedule = Partial<Pick<z.infer<typeof recurringRuleForm>, 'frequency' | 'monthOfYear' | 'startsAt' | 'endsAt'>>;

/**
 * Looks only at the fields sent, not at a stored rule. It does not stop at the first problem, so
 * one call can report both a wrong month and a wrong end.
 */
function checkSchedule({ frequency, monthOfYear, startsAt, endsAt }: Schedule, context: z.RefinementCtx): void {
  const report = (field: keyof Schedule, message: string) =>
    context.addIssue({ code: 'custom', path: [field], message });

  // This holds for updates too: switching to 'yearly' must bring the month along.
  if (frequency === 'yearly' && monthOfYear === undefined) {
    report('monthOfYear', 'month_of_year_required_for_yearly');
  }
  if (frequency === 'monthly' && monthOfYear !== undefined) {
    report('monthOfYear', 'month_of_year_not_allowed_for_monthly');
  }
  // Both are "YYYY-MM-DD", so text order is date order: '2024-03-04' comes before '2024-03-05'.
  // Equal dates pass.
  if (startsAt && endsAt && endsAt < startsAt) {
    report('endsAt', 'ends_at_before_starts_at');
  }
}

export const createFinanceRecurringRuleSchema = recurringRuleForm.superRefine(checkSchedule);

export const updateFinanceRecurringRuleSchema = createToUpdate(recurringRuleForm).superRefine(checkSchedule);

export const listFinanceRecurringRuleSchema = archivableListSchema;
