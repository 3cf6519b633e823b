import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { createSchema } from './createSchema';
import { Database } from './Database';
import { describeTables } from './describeTables';
import { query } from './query';

function createDatabase() {
  const database = new Database(':memory:');
  createSchema(database.connection);
  return database;
}

const artist = { id: 'a', publicId: 'a', name: '[]', aliases: ['{"x"}'], soloist: true, createdAt: '2024-01-08' };
const addArtist = query.insertInto('artist').values(artist);
const artists = query.selectFrom('artist').select(['id', 'publicId', 'name', 'aliases', 'soloist', 'createdAt']);

test('tables.ts describes the schema; `npm run tables` writes it anew', () => {
  assert.equal(readFileSync(join(__dirname, 'tables.ts'), 'utf8'), describeTables(createDatabase().connection));
});

test('lists and flags come back as they went in, and a text that looks like JSON stays a text', async () => {
  const database = createDatabase();
  await database.write(() => database.run(addArtist));
  assert.deepEqual({ ...database.get(artists) }, artist);
});

test("a change waits for the session library's transaction and outlives its failure", async () => {
  const database = createDatabase();
  database.connection.exec('begin');
  assert.throws(() => database.run(addArtist), /outside of write/);
  const writing = database.write(() => database.run(addArtist));
  database.connection.exec('rollback');
  await writing;
  assert.equal(database.all(artists).length, 1);
});
