import type { SQLInputValue, SQLOutputValue, StatementColumnMetadata } from 'node:sqlite';

type ColumnType = { typeScript: string; read?: (stored: SQLOutputValue) => unknown };

const parse = (stored: SQLOutputValue): unknown => JSON.parse(String(stored));

/** The types that a `schema.sql` may give a column, and what the code gets for each. */
const columnTypes: Record<string, ColumnType> = {
  text: { typeScript: 'string' },
  date: { typeScript: 'string' },
  integer: { typeScript: 'number' },
  real: { typeScript: 'number' },
  boolean: { typeScript: 'boolean', read: Boolean },
  'list text': { typeScript: 'string[]', read: parse },
  'json text': { typeScript: 'unknown', read: parse },
};

export const getColumnType = (declared: string): ColumnType | undefined => columnTypes[declared.toLowerCase()];

/** Goes by the declared types, so a message that only looks like JSON stays a text. Computed columns have none. */
export function readRows(rows: Record<string, unknown>[], columns: readonly StatementColumnMetadata[]): unknown[] {
  for (const { name, type } of columns) {
    const read = type && getColumnType(type)?.read;
    if (!read) continue;
    for (const row of rows) if (row[name] !== null) row[name] = read(row[name] as SQLOutputValue);
  }
  return rows;
}

export function toStoredValue(value: unknown): SQLInputValue {
  if (value === undefined || value === null) return null;
  if (typeof value === 'boolean') return Number(value);
  return typeof value === 'object' ? JSON.stringify(value) : (value as SQLInputValue);
}
