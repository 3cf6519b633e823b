import { type AliasableExpression, type OrderByDirection, sql } from 'kysely';
import type { Database } from './Database';
import { query } from './query';

/** `sortKey` is one text that no other row of the list has. */
type Sorted = { sortKey: string };

const sortKey = sql<string>`sortKey`;

/**
 * A list that is read from a row's key on, not from an offset: rows that come or go between two reads cause no gap
 * and no repeat, and the row of that key need not be there any more.
 */
export class SortedList<Row extends Sorted> {
  constructor(
    private readonly database: Database,
    private readonly rows: AliasableExpression<Row>,
    private readonly order: OrderByDirection,
  ) {}

  /** The part of the list behind this key. */
  after(key: string): SortedList<Row> {
    return this.narrow(this.order === 'asc' ? '>' : '<', key);
  }

  /** The part of the list ahead of this key. */
  before(key: string): SortedList<Row> {
    return this.narrow(this.order === 'asc' ? '<' : '>', key);
  }

  /** The part of the list that ends with this key. */
  through(key: string): SortedList<Row> {
    return this.narrow(this.order === 'asc' ? '<=' : '>=', key);
  }

  first(count: number): Row[] {
    return this.database.all(this.select().orderBy(sortKey, this.order).limit(count));
  }

  last(count: number): Row[] {
    const backwards = this.order === 'asc' ? 'desc' : 'asc';
    return this.database.all(this.select().orderBy(sortKey, backwards).limit(count)).toReversed();
  }

  isEmpty(): boolean {
    return !this.database.get(this.select().limit(1));
  }

  count(): number {
    return this.database.get(this.from().select(query.fn.countAll<number>().as('count')))?.count ?? 0;
  }

  /** The rows in no order, for a statement that asks something else of them. */
  select() {
    return this.from().selectAll().$castTo<Row>();
  }

  private from() {
    const rows: AliasableExpression<Sorted> = this.rows;
    return query.selectFrom(rows.as('list'));
  }

  private narrow(operator: '<' | '>' | '<=' | '>=', key: string): SortedList<Row> {
    return new SortedList(this.database, this.select().where(sortKey, operator, key), this.order);
  }
}
