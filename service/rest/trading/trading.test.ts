import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpService } from '../../testing/setUpService';

const service = setUpService();

const settingsOf = async (username: string) =>
  (await (await service.signIn(username)).request('/api/trading/settings')).body;

test('the settings are those of the reader; who never traded sees the hub all the same', async () => {
  const open = { hubVisible: true, manualMutualFollowRequestsEnabled: true };
  assert.deepEqual(await settingsOf('mina'), { ...open, status: 'active', countryCode: 'DE', reach: 'worldwide' });
  assert.deepEqual(await settingsOf('jun'), { ...open, status: 'not_activated' });
});
