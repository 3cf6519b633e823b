import assert from 'node:assert/strict';
import { rm } from 'node:fs/promises';
import { test } from 'node:test';
import { startService } from './startService';
import { createTestSettings } from './testing/setUpService';

test('until it is ready, the service only asks to try again', async (t) => {
  const settings = await createTestSettings();
  const starting = startService(settings);
  t.after(async () => {
    await (await starting).stop();
    await rm(settings.dataDir, { recursive: true });
  });

  const statuses = new Set<number>();
  while (!statuses.has(200) && !t.signal.aborted) {
    const answer = await fetch(`http://127.0.0.1:${settings.port}/api/app-version/mobile`).catch(() => undefined);
    if (answer) statuses.add(answer.status);
    else await starting;
  }
  assert.deepEqual([...statuses], [503, 200]);
});
