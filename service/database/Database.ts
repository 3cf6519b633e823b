import type { Compilable, SelectQueryBuilder } from 'kysely';
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import type { Page } from '@/domain/records/page';
import { readRows, toStoredValue } from './columnTypes';
import { fold, query } from './query';

/**
 * One SQLite file, shared with the session library, which runs its own statements on `connection`.
 * Statements run at once, so no other request gets between two of them.
 */
export class Database {
  readonly connection: DatabaseSync;
  private isWriting = false;
  private readonly commitListeners: (() => void)[] = [];

  constructor(file: string) {
    mkdirSync(dirname(file), { recursive: true });
    this.connection = new DatabaseSync(file, { timeout: 5000 });
    this.connection.exec('pragma journal_mode = wal; pragma synchronous = off');
    this.connection.function('fold', { deterministic: true }, (text) => (text === null ? null : fold(String(text))));
  }

  all<Row>(statement: Compilable<Row>): Row[] {
    const { prepared, values } = this.prepare(statement);
    return readRows(prepared.all(...values), prepared.columns()) as Row[];
  }

  get<Row>(statement: Compilable<Row>): Row | undefined {
    return this.all(statement)[0];
  }

  /** The values of a statement that selects one column. */
  column<Row extends object>(statement: Compilable<Row>): Row[keyof Row][] {
    return this.all(statement).map((row) => Object.values(row)[0] as Row[keyof Row]);
  }

  /** Reads what belongs to many records with one statement, which selects each row's record as `ownerId`. */
  groups<Row extends { ownerId: string }>(statement: Compilable<Row>): (ownerId: string) => Omit<Row, 'ownerId'>[] {
    const groups = new Map<string, Omit<Row, 'ownerId'>[]>();
    for (const { ownerId, ...row } of this.all(statement)) {
      const group = groups.get(ownerId) ?? [];
      groups.set(ownerId, group);
      group.push(row);
    }
    return (ownerId) => groups.get(ownerId) ?? [];
  }

  /** The statement's order must be total, or rows repeat and go missing between pages. */
  page<From, Table extends keyof From, Row>(
    statement: SelectQueryBuilder<From, Table, Row>,
    { page, pageSize }: { page: number; pageSize: number },
  ): Page<Row> {
    const counting = query
      .selectFrom(statement.clearOrderBy().as('found'))
      .select(query.fn.countAll<number>().as('total'));
    const total = this.get(counting)?.total ?? 0;
    const data = this.all(statement.limit(pageSize).offset(page * pageSize));
    return { data, page, pageSize, total, totalPages: Math.ceil(total / pageSize) };
  }

  /** Runs a changing statement within `write`, and tells how many rows it changed. */
  run(statement: Compilable): number {
    const { prepared, values } = this.prepare(statement);
    return Number(prepared.run(...values).changes);
  }

  /**
   * Runs synchronous work as one transaction: all of it is stored, or nothing. The session library keeps
   * transactions open across awaits on the same connection, so this waits for them first.
   */
  async write<Result>(work: () => Result): Promise<Result> {
    // Looks again after each wait: somebody else may have been quicker.
    while (this.connection.isTransaction) await this.idle();
    this.connection.exec('begin immediate');
    this.isWriting = true;
    let result: Result;
    try {
      result = work();
      this.connection.exec('commit');
    } catch (error) {
      this.connection.exec('rollback');
      throw error;
    } finally {
      this.isWriting = false;
    }
    for (const listener of this.commitListeners) listener();
    return result;
  }

  /** Calls the listener after each `write` that has succeeded. */
  onCommit(listener: () => void): void {
    this.commitListeners.push(listener);
  }

  /** Within `write`: tells what `work` gives, and takes back all that it has changed. */
  tryOut<Result>(work: () => Result): Result {
    this.connection.exec('savepoint trial');
    try {
      return work();
    } finally {
      this.connection.exec('rollback to trial; release trial');
    }
  }

  /** Resolves when no transaction is open. */
  async idle(): Promise<void> {
    while (this.connection.isTransaction) await new Promise((resolve) => setImmediate(resolve));
  }

  private prepare(statement: Compilable) {
    const { query: node, sql, parameters } = statement.compile();
    // It would join a transaction of the session library, and be lost when that is rolled back.
    if (node.kind !== 'SelectQueryNode' && !this.isWriting) throw new Error(`A change outside of write: ${sql}`);
    return { prepared: this.connection.prepare(sql), values: parameters.map(toStoredValue) };
  }
}
