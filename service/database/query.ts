import {
  DummyDriver,
  type Expression,
  Kysely,
  sql,
  type SqlBool,
  SqliteAdapter,
  SqliteIntrospector,
  SqliteQueryCompiler,
} from 'kysely';
import type { Tables } from './tables';

/** Left to itself, the library's stand-in would answer every statement with no rows. */
class NoDriver extends DummyDriver {
  override acquireConnection(): never {
    throw new Error('Statements are run by Database: all, get, groups or run');
  }
}

/** Builds the statements that `Database` runs. The type checker knows every table and column in them. */
export const query = new Kysely<Tables>({
  dialect: {
    createAdapter: () => new SqliteAdapter(),
    createDriver: () => new NoDriver(),
    createIntrospector: (database) => new SqliteIntrospector(database),
    createQueryCompiler: () => new SqliteQueryCompiler(),
  },
});

/** A text without case and accents. Statements have it as a function too: SQLite itself knows the case of ASCII only. */
export const fold = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036F]/g, '')
    .normalize()
    .toLowerCase();

/** A column's text without case and accents: what names are sorted by. */
export const folded = (column: Expression<unknown>) => sql<string>`fold(${column})`;

/** Whether a column holds this text, whatever the case and accents. "%" and "_" in it are no wildcards. */
export const contains = (column: Expression<unknown>, text: string) =>
  sql<SqlBool>`instr(${folded(column)}, ${fold(text)}) > 0`;

export const beginsWith = (column: Expression<unknown>, text: string) =>
  sql<SqlBool>`instr(${folded(column)}, ${fold(text)}) = 1`;

/** Whether one of the texts in a list column holds this text. The list's own brackets and quotes don't count. */
export const someContains = (list: Expression<unknown>, text: string) =>
  sql<SqlBool>`exists (select 1 from json_each(${list}) as entry where ${contains(sql`entry.value`, text)})`;
