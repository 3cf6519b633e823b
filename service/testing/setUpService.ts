import assert from 'node:assert/strict';
import { mkdir, mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, before, beforeEach } from 'node:test';
import type { Settings } from '../settings';
import { type RunningService, startService } from '../startService';
import { findFreePort } from './free-port.mjs';
import { TestClient } from './TestClient';

/** A free port and an empty folder, which the caller removes. */
export async function createTestSettings(): Promise<Settings> {
  const dataDir = await mkdtemp(join(tmpdir(), 'vellumtrove-service-'));
  const webDir = join(dataDir, 'web');
  await mkdir(webDir);
  return { port: await findFreePort(), dataDir, webDir, webOrigins: [] };
}

/** Called at the top of a test file: gives it a service of its own, in which each test finds the sample data anew. */
export function setUpService() {
  let settings: Settings;
  let service: RunningService;
  before(async () => {
    settings = await createTestSettings();
    service = await startService(settings);
  });
  beforeEach(() => fetch(`${service.origin}/dev/reset`, { method: 'POST' }));
  after(async () => {
    await service.stop();
    await rm(settings.dataDir, { recursive: true });
  });

  const createClient = (host = '127.0.0.1') => new TestClient(service.origin.replace('127.0.0.1', host));
  return {
    get origin() {
      return service.origin;
    },
    /** For what no request can arrange or show. */
    get database() {
      return service.database;
    },
    /** A new visitor, who may know this machine by another name. */
    createClient,
    /** A new visitor, signed in as this sample collector. */
    async signIn(username: string): Promise<TestClient> {
      const client = createClient();
      assert.equal((await client.signIn(username)).status, 200, `${username} could not sign in`);
      return client;
    },
  };
}
