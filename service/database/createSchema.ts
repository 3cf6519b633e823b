import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { DatabaseSync } from 'node:sqlite';

const folder = join(__dirname, 'schema');

/** Creates every table of the service in an empty database. */
export function createSchema(connection: DatabaseSync): void {
  for (const file of readdirSync(folder).toSorted()) connection.exec(readFileSync(join(folder, file), 'utf8'));
}
