import { getMigrations } from 'better-auth/db/migration';
import assert from 'node:assert/strict';
import { DatabaseSync } from 'node:sqlite';
import { test } from 'node:test';
import { Outbox } from '../dev/Outbox';
import { createAuth } from '../session/createAuth';
import { createSchema } from './createSchema';

test('the session library finds its tables as it needs them', async () => {
  const connection = new DatabaseSync(':memory:');
  createSchema(connection);
  const origin = 'http://127.0.0.1:1';
  const auth = createAuth({
    connection,
    origin,
    hosts: ['127.0.0.1:1'],
    trustedOrigins: [],
    outbox: new Outbox(),
    deleteAccount: async () => {},
    secret: 'x'.repeat(32),
    avatars: { mayAdopt: () => false, adopt: async () => undefined },
  });
  const { toBeCreated, toBeAdded } = await getMigrations(auth.options);
  assert.deepEqual([toBeCreated, toBeAdded], [[], []]);
});
