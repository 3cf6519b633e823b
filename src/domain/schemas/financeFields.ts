import { z } from 'zod';
import { FINANCE_ENTRY_SOURCES, FINANCE_ENTRY_TYPES, FINANCE_RECURRING_FREQUENCIES } from '@/domain/enums/finance';
import { maxLength, trimmedString } from './fields';
import { flagParameter } from './queryFields';

export const financeEntryTypeSchema = z.enum(FINANCE_ENTRY_TYPES);
export const financeEntrySourceSchema = z.enum(FINANCE_ENTRY_SOURCES);
export const financeRecurringFrequencySchema = z.enum(FINANCE_RECURRING_FREQUENCIES);

/** As it is kept: a decimal number with a full stop. */
export const storedAmount = trimmedString.check(maxLength(20));

/** As people write it: the decimals may follow a comma. */
export const typedAmount = storedAmount.regex(/^\d+([.,]\d{1,2})?$/).transform((amount) => amount.replace(',', '.'));

export const currency = trimmedString.min(3).check(maxLength(3));

export const note = trimmedString.check(maxLength(1000));

/** When the service made and last changed a record. */
export const recordTimes = { createdAt: z.date(), updatedAt: z.date() };

/** The query of lists that leave out archived records unless asked. */
export const archivableListSchema = z.object({ includeArchived: flagParameter.optional() });
