import type { Insertable } from 'kysely';
import type { StatementSync } from 'node:sqlite';
import { toStoredValue } from '../database/columnTypes';
import type { Database } from '../database/Database';
import type { Tables } from '../database/tables';

const HOUR = 60 * 60 * 1000;

/** What a subject writes its sample data with. All of it happens within one `database.write`. */
export class Sample {
  readonly now = new Date();
  // Tens of thousands of rows: building and preparing a statement for each would take seconds of every first start.
  private readonly statements = new Map<string, StatementSync>();

  /** `database` holds what the subjects before have added, and takes calls of their functions. */
  constructor(readonly database: Database) {}

  /** Inserts at once, so what the row refers to must be there. Undefined columns take their defaults. */
  add<Table extends keyof Tables>(table: Table, row: Insertable<Tables[Table]>): void {
    const given = Object.entries(row).filter(([, value]) => value !== undefined);
    const columns = given.map(([column]) => `"${column}"`);
    const sql = `insert into "${table}" (${columns.join()}) values (${columns.map(() => '?').join()})`;
    const statement = this.statements.get(sql) ?? this.database.connection.prepare(sql);
    this.statements.set(sql, statement);
    try {
      statement.run(...given.map(([, value]) => toStoredValue(value)));
    } catch (cause) {
      throw new Error(`${table} refuses the sample ${JSON.stringify(row)}: ${String(cause)}`, { cause });
    }
  }

  hoursAgo(hours: number): string {
    return new Date(this.now.getTime() - hours * HOUR).toISOString();
  }

  daysAgo(days: number): string {
    return this.hoursAgo(days * 24);
  }
}
