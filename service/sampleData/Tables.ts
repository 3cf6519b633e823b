/*
 * Gathers rows by table, then inserts them table by table, in the order in which each table was
 * first named to `add`.
 */
import type { DatabaseSync } from 'node:sqlite';
import { insertRows, type Row } from './insertRows';

/** Rows that wait to be inserted, by table. */
export class Tables {
  private readonly rows = new Map<string, Row[]>();

  add(table: string, row: Row): void {
    const rows = this.rows.get(table) ?? [];
    this.rows.set(table, rows);
    rows.push(row);
  }

  insertInto(database: DatabaseSync): void {
    for (const [table, rows] of this.rows) insertRows(database, table, rows);
  }
}
