// npm run tables: writes the types of the local service's tables anew, after a change of a schema.sql.
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { createSchema } from '../service/database/createSchema';
import { describeTables } from '../service/database/describeTables';

const connection = new DatabaseSync(':memory:');
createSchema(connection);
writeFileSync(join(__dirname, '..', 'service', 'database', 'tables.ts'), describeTables(connection));
