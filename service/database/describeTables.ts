import type { DatabaseSync } from 'node:sqlite';
import { getColumnType } from './columnTypes';

type Table = { name: string; sql: string };
type Column = { name: string; type: string; notnull: number; pk: number; dflt_value: string | null };

/** The text of `tables.ts`: the type of every table's rows, as SQLite itself describes them. */
export function describeTables(connection: DatabaseSync): string {
  const tables = connection.prepare("select name, sql from sqlite_schema where type = 'table' order by name").all();
  const columnsOf = connection.prepare('select * from pragma_table_info(?)');
  return [
    '// Written by `npm run tables` from the schema.sql files.',
    "import type { Generated } from 'kysely';",
    '',
    'export type Tables = {',
    ...(tables as Table[]).flatMap((table) => [
      `  ${table.name}: {`,
      ...(columnsOf.all(table.name) as Column[]).map((column) => `    ${column.name}: ${typeOf(table, column)};`),
      '  };',
    ]),
    '};\n',
  ].join('\n');
}

function typeOf(table: Table, column: Column): string {
  const plain = getColumnType(column.type)?.typeScript;
  if (!plain) throw new Error(`${table.name}.${column.name} has the unknown type "${column.type}"`);
  const choices = new RegExp(`check \\(${column.name} in \\(([^)]+)\\)\\)`).exec(table.sql)?.[1];
  const value = choices?.split(/,\s*/).join(' | ') ?? plain;
  const type = column.notnull || column.pk || value === 'unknown' ? value : `${value} | null`;
  return column.dflt_value === null ? type : `Generated<${type}>`;
}
