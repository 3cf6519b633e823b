/*
 * Checks over HTTP that preferences are merged for the signed-in user alone, and that a device
 * token has one owner at a time.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { query } from '../../database/query';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';

const service = setUpService();

test('an update of the preferences writes what it names, and only for its owner', async () => {
  const mina = await service.signIn('mina');
  const path = '/api/users/notification-preferences';
  // The foreign `userId` in the body must have no effect; the last assertion expects the user's
  // own id.
  await mina.request(path, { method: 'PUT', json: { trading: false, userId: 'someone else' } });
  const saved = await mina.request(path, { method: 'PUT', json: { frequency: 'digest' } });
  // One value comes from each update, and `socialActivity`, which neither names, must still be on.
  assert.deepEqual([saved.body.trading, saved.body.frequency, saved.body.socialActivity], [false, 'digest', true]);
  assert.equal(saved.body.userId, (await mina.getUser()).id);
});

test('a device belongs to whoever registered it last, until they sign out', async () => {
  // Reads the whole table, so a second row for the same token would show up as a second owner.
  const owners = () => service.database.all(query.selectFrom('device').select('userId')).map(({ userId }) => userId);
  const [mina, jun] = [await service.signIn('mina'), await service.signIn('jun')];
  for (const client of [mina, jun])
    await client.request('/api/users/devices', { json: { token: 'shared phone', platform: 'android' } });
  assert.deepEqual(owners(), [userIdOf('jun')]);
  await jun.request('/api/auth/sign-out', { json: {} });
  assert.deepEqual(owners(), []);
});
