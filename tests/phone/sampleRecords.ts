import type { Selectable } from 'kysely';
import { DatabaseSync } from 'node:sqlite';
import type { Tables } from '../../service/database/tables';

type Row<Table extends keyof Tables> = Selectable<Tables[Table]>;
type Texts<Table extends keyof Tables> = {
  [Column in keyof Row<Table> as Row<Table>[Column] extends string | null ? Column : never]: Row<Table>[Column];
};

export type SampleRecords = ReturnType<typeof openSampleRecords>;

/** Looks into a running service's tables, so that a test names a record by what it knows of it, never by its id. */
export function openSampleRecords(databaseFile: string) {
  const database = new DatabaseSync(databaseFile, { readOnly: true });

  /** The first row with these values. Fails when the sample data has none. */
  function find<Table extends keyof Tables>(table: Table, values: Partial<Texts<Table>>): Texts<Table> {
    const entries = Object.entries<string | null>(values as Record<string, string | null>);
    const conditions = entries.map(([column]) => `"${column}" is ?`).join(' and ') || 'true';
    const row = database
      .prepare(`select * from "${table}" where ${conditions}`)
      .get(...entries.map(([, value]) => value));
    if (!row) throw new Error(`The sample data has no ${table} with ${JSON.stringify(values)}`);
    return row as Texts<Table>;
  }

  return { find, mina: find('user', { username: 'mina' }), close: () => database.close() };
}
