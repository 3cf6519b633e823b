export const FINANCE_ENTRY_TYPES = ['income', 'expense'] as const;
export const FINANCE_ENTRY_SOURCES = ['manual', 'cron'] as const;
export const FINANCE_RECURRING_FREQUENCIES = ['monthly', 'yearly'] as const;
