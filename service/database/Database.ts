import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';

type Parameters = SQLInputValue[];

/** One SQLite file, shared with the session library, which runs its own statements on `connection`. */
export class Database {
  readonly connection: DatabaseSync;
  private readonly statements = new Map<string, StatementSync>();

  constructor(file: string) {
    mkdirSync(dirname(file), { recursive: true });
    this.connection = new DatabaseSync(file, { timeout: 5000 });
    this.connection.exec('pragma journal_mode = wal; pragma synchronous = off');
  }

  all<Row>(sql: string, ...parameters: Parameters): Row[] {
    return this.prepare(sql).all(...parameters) as Row[];
  }

  // The statement decides the columns, so the caller names them.
  // oxlint-disable-next-line typescript/no-unnecessary-type-parameters
  get<Row>(sql: string, ...parameters: Parameters): Row | undefined {
    return this.prepare(sql).get(...parameters) as Row | undefined;
  }

  /** Runs one changing statement. Call it within `write`. */
  run(sql: string, ...parameters: Parameters): void {
    this.prepare(sql).run(...parameters);
  }

  /**
   * Runs synchronous work as one transaction: all of it is stored, or nothing. The session library keeps
   * transactions open across awaits on the same connection, so this waits for them first.
   */
  async write<Result>(work: () => Result): Promise<Result> {
    // Looks again after each wait: somebody else may have been quicker.
    while (this.connection.isTransaction) await this.idle();
    this.connection.exec('begin immediate');
    try {
      const result = work();
      this.connection.exec('commit');
      return result;
    } catch (error) {
      this.connection.exec('rollback');
      throw error;
    }
  }

  /** Resolves when no transaction is open. */
  async idle(): Promise<void> {
    while (this.connection.isTransaction) await new Promise((resolve) => setImmediate(resolve));
  }

  private prepare(sql: string): StatementSync {
    const known = this.statements.get(sql);
    if (known) return known;
    const statement = this.connection.prepare(sql);
    this.statements.set(sql, statement);
    return statement;
  }
}
