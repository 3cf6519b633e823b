/*
 * Checks amounts, schedules and defaults of the finance schemas. An object as the expectation is
 * the parsed value, a list holds the issues, and an empty list means the value passes.
 */
import { createFinanceCategorySchema, listFinanceCategorySchema, updateFinanceCategorySchema } from './financeCategory';
import { createFinanceEntrySchema, updateFinanceEntrySchema } from './financeEntry';
import { createFinanceRecurringRuleSchema, updateFinanceRecurringRuleSchema } from './financeRecurringRule';
import { getOutcome, uuid, type SchemaCase } from './schemaCase.testing';

/**
 * Lacks currency and source on purpose, so the first case shows both defaults being filled in.
 */
const entry = { amount: '12', categoryId: uuid(), date: '2024-03-05' };
/**
 * Day 31 is the highest allowed, so the case with 32 tests the edge.
 */
const rule = { amount: '12', categoryId: uuid(), dayOfMonth: 31, startsAt: '2024-03-05', frequency: 'monthly' };
const categoryDefaults = { defaultEntryType: 'expense', order: 0, isActive: true };

// Of the refused amounts, '1.234' has three decimals, '.5' no digit before the point, '-5' a sign
// and '1 000' a space; the last has only digits but is 21 characters long where 20 are allowed. A
// rule may end on the day it starts. The update that names a month but no frequency passes, since
// neither frequency rule applies to it. Updates of entries and categories still fill in the
// defaults.
test.each<SchemaCase>([
  [
    'an amount with a comma',
    createFinanceEntrySchema,
    { ...entry, amount: ' 12,5 ' },
    { ...entry, amount: '12.5', currency: 'EUR', source: 'manual' },
  ],
  ...['1.234', '.5', '-5', '1 000', '123456789012345678901'].map<SchemaCase>((amount) => [
    `the amount "${amount}"`,
    createFinanceEntrySchema,
    { ...entry, amount },
    ['amount'],
  ]),
  ['a currency of two letters', createFinanceEntrySchema, { ...entry, currency: 'EU' }, ['currency']],
  ['an empty entry update', updateFinanceEntrySchema, {}, { currency: 'EUR', source: 'manual' }],

  ['a monthly rule', createFinanceRecurringRuleSchema, { ...rule, endsAt: rule.startsAt }, []],
  [
    'a yearly rule without a month',
    createFinanceRecurringRuleSchema,
    { ...rule, frequency: 'yearly' },
    ['monthOfYear: month_of_year_required_for_yearly'],
  ],
  [
    'a monthly rule of one month that ends too early',
    createFinanceRecurringRuleSchema,
    { ...rule, monthOfYear: 3, endsAt: '2024-03-04' },
    ['monthOfYear: month_of_year_not_allowed_for_monthly', 'endsAt: ends_at_before_starts_at'],
  ],
  ['a rule on the 32nd', createFinanceRecurringRuleSchema, { ...rule, dayOfMonth: 32 }, ['dayOfMonth']],
  ['an update without a frequency', updateFinanceRecurringRuleSchema, { monthOfYear: 3 }, []],

  [
    'a category',
    createFinanceCategorySchema,
    { key: 'post', label: 'Post' },
    { key: 'post', label: 'Post', ...categoryDefaults },
  ],
  ['a renamed category', updateFinanceCategorySchema, { label: 'Post' }, { label: 'Post', ...categoryDefaults }],
  ['archived categories', listFinanceCategorySchema, { includeArchived: 'yes' }, ['includeArchived']],
])('%s', (_what, schema, value, expected) => {
  expect(getOutcome(schema, value, expected)).toEqual(expected);
});
