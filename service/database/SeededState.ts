import { existsSync, globSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync, backup } from 'node:sqlite';
import { fingerprint } from '../fingerprint';
import { createSampleDatabase } from '../sampleData/createSampleDatabase';
import { findSchemaFiles } from './createSchema';

const sampleFiles = globSync(join(__dirname, '..', '**', '{sampleData,sampleData/*,sample/*}.ts'));
const definitions = [...findSchemaFiles(), ...sampleFiles.filter((file) => !file.endsWith('.test.ts'))];

const AT_ONCE = { rate: 1_000_000 };

/**
 * The database as a new service starts with it, kept beside the one in use. It is built once, and again when the
 * schema or the sample data changed; then the data in use starts anew too.
 */
export class SeededState {
  private readonly seed: DatabaseSync;

  private constructor(
    seedFile: string,
    private readonly file: string,
  ) {
    this.seed = new DatabaseSync(seedFile, { readOnly: true });
  }

  static async prepare(dataDir: string): Promise<SeededState> {
    const file = join(dataDir, 'service.db');
    const seedFile = join(dataDir, `seed-${fingerprint(definitions)}.db`);
    if (existsSync(seedFile) && existsSync(file)) return new SeededState(seedFile, file);

    for (const outdated of globSync(join(dataDir, '*.db*'))) rmSync(outdated);
    mkdirSync(dataDir, { recursive: true });
    const building = `${seedFile}.building`;
    const { connection } = await createSampleDatabase();
    await backup(connection, file, AT_ONCE);
    await backup(connection, building, AT_ONCE);
    connection.close();
    // Only now do both files exist, so a start that is cut short is made anew.
    renameSync(building, seedFile);
    return new SeededState(seedFile, file);
  }

  /** Copies the whole file, schema included; open connections and their statements go on working. */
  async restore(): Promise<void> {
    await backup(this.seed, this.file, AT_ONCE);
  }
}
