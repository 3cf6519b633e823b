import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { DatabaseSync } from 'node:sqlite';

/** Each subject brings its own. Their order is free: a table may refer to one that only follows it. */
export const findSchemaFiles = () => globSync(join(__dirname, '..', '**', '*.sql')).toSorted();

/** Creates every table of the service in an empty database. */
export function createSchema(connection: DatabaseSync): void {
  for (const file of findSchemaFiles()) connection.exec(readFileSync(file, 'utf8'));
}
