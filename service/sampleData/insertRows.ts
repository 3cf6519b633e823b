import type { DatabaseSync, SQLInputValue } from 'node:sqlite';

/** A row by column. Booleans become 0 or 1, lists JSON. */
export type Row = Record<string, SQLInputValue | boolean | undefined | readonly string[]>;

/** Inserts rows that all name the same columns. */
export function insertRows(database: DatabaseSync, table: string, rows: readonly Row[]): void {
  const [first] = rows;
  if (!first) return;
  const columns = Object.keys(first);
  const places = columns.map(() => '?').join(', ');
  const statement = database.prepare(`insert into ${table} (${columns.join(', ')}) values (${places})`);
  for (const row of rows) statement.run(...columns.map((column) => toValue(row[column])));
}

function toValue(value: Row[string]): SQLInputValue {
  if (value === undefined) return null;
  if (typeof value === 'boolean') return value ? 1 : 0;
  return Array.isArray(value) ? JSON.stringify(value) : (value as SQLInputValue);
}
