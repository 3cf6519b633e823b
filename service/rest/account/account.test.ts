import assert from 'node:assert/strict';
import { once } from 'node:events';
import { request } from 'node:http';
import { test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import type { CollectionGoal } from '@/domain/records/goals';
import { query } from '../../database/query';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { uploadPicture } from '../../testing/uploadPicture';
import { popularCardId } from '../collection/sample/popularCard';

const service = setUpService();

async function call(client: TestClient, path: string, json?: object) {
  const answer = await client.request(`/api${path}`, { json });
  assert.ok(answer.status < 300, `${path}: ${answer.status} ${answer.text}`);
  return answer.body;
}

test('only an account with a password has a credential', async () => {
  const jun = await service.signIn('jun');
  assert.deepEqual(await call(jun, '/auth/has-credential'), { hasCredential: true });

  const toGoogle = query.updateTable('account').set({ providerId: 'google' }).where('userId', '=', userIdOf('jun'));
  await service.database.write(() => service.database.run(toGoogle));
  assert.deepEqual(await call(jun, '/auth/has-credential'), { hasCredential: false });
  assert.equal((await service.createClient().request('/api/auth/has-credential')).status, 401);
});

test('a session has the address that it came from, whatever the client claims', async () => {
  const jun = service.createClient();
  const json = { username: 'jun', password: 'photocards' };
  await jun.request('/api/auth/sign-in/username', { json, headers: { 'x-forwarded-for': '203.0.113.9' } });
  const [session] = await call(jun, '/auth/list-sessions');
  assert.equal(session.ipAddress, '127.0.0.1');
});

test('a reset empties one’s own library, also on a device that has synced before, and keeps the goals', async () => {
  const [mina, linus] = [await service.signIn('mina'), await service.signIn('linus')];
  const readLibrary = async (client: TestClient, username: string) => ({
    counts: Object.values((await call(client, `/profiles/${username}/stats`)).collection),
    binders: await call(client, '/binders'),
  });
  const readProgress = async () => (await call(mina, '/collection-goals')).map(({ owned }: CollectionGoal) => owned);
  const filters = { status: 'have' };
  const { cursor } = await call(mina, '/collection-sync', { action: 'next', filters });
  const [ofLinus, progress] = [await readLibrary(linus, 'linus'), await readProgress()];
  assert.ok(progress.some(Boolean));

  assert.equal((await mina.request('/api/users/library', { method: 'DELETE' })).status, 204);

  assert.deepEqual(await readLibrary(mina, 'mina'), { counts: [0, 0, 0, 0], binders: [] });
  assert.deepEqual(await readProgress(), Array(progress.length).fill(0));
  const { reset, entries } = await call(mina, '/collection-sync', { action: 'refresh', filters, cursor });
  assert.deepEqual({ reset, entries }, { reset: true, entries: [] });
  assert.deepEqual(await readLibrary(linus, 'linus'), ofLinus);
});

/** As "table.column". */
function findColumnsWith(value: string): string[] {
  const { connection } = service.database;
  const columns = connection
    .prepare(`select t.name as owner, c.name from sqlite_schema t, pragma_table_info(t.name) c where t.type = 'table'`)
    .all() as { owner: string; name: string }[];
  return columns
    .filter(({ owner, name }) => connection.prepare(`select 1 from "${owner}" where "${name}" = ?`).get(value))
    .map(({ owner, name }) => `${owner}.${name}`);
}

test('a request that is still arriving when its account goes is refused like any without a session', async () => {
  const mina = await service.signIn('mina');
  const body = JSON.stringify({ name: 'Too late', photocardIds: [popularCardId] });
  const headers = { 'content-type': 'application/json', 'content-length': body.length, cookie: mina.cookie };
  const late = request(`${service.origin}/api/collection-goals`, { method: 'POST', headers });
  const answered = once(late, 'response');
  late.write(body.slice(0, 9));
  // Until the service has let it in.
  await setTimeout(300);

  await call(mina, '/auth/delete-user', {});
  late.end(body.slice(9));
  const [answer] = await answered;
  assert.equal(answer.statusCode, 401);
});

test('an account goes with all that it has, and the screens of its partners still open', async () => {
  const mina = await service.signIn('mina');
  await call(mina, '/auth/update-user', { imageKey: await uploadPicture(mina, 'user') });
  await call(mina, '/gamification/daily-challenge/start', {});
  const tables = new Set(findColumnsWith(userIdOf('mina')).map((column) => column.split('.')[0]));
  for (const table of [
    'tradeRequest',
    'message',
    'feedbackTicket',
    'upload',
    'userProposal',
    'gameAttempt',
    'activity',
  ]) {
    assert.ok(tables.has(table), `mina has no ${table} among ${[...tables].join()}`);
  }

  await call(mina, '/auth/delete-user', {});

  // A request stays in the history of the other side.
  const left = findColumnsWith(userIdOf('mina')).filter((column) => !column.startsWith('trade'));
  assert.deepEqual(left, []);
  for (const username of ['lucia', 'yuna_sleeves', 'camille', 'annika', 'jun']) {
    const partner = await service.signIn(username);
    for (const { id } of await call(partner, '/chat/conversations')) {
      await call(partner, `/chat/conversations/${id}`);
      await call(partner, `/chat/conversations/${id}/messages`);
    }
    for (const { id } of (await call(partner, '/trading/requests')).items)
      await call(partner, `/trading/requests/${id}`);
    await call(partner, '/activities/feed');
    await call(partner, `/profiles/${username}/followers`);
    await call(partner, '/gamification/daily-challenge/leaderboard/monthly');
  }
});
