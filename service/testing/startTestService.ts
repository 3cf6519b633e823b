import { mkdir, mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { findFreePort } from '../../scripts/lib/free-port.mjs';
import { startService } from '../startService';
import { TestClient } from './TestClient';

/** A service of its own for one test file, on a free port and with its own data. */
export async function startTestService() {
  const dataDir = await mkdtemp(join(tmpdir(), 'vellumtrove-service-'));
  const webDir = join(dataDir, 'web');
  await mkdir(webDir);
  const service = await startService({ port: await findFreePort(), dataDir, webDir, webOrigins: [] });
  return {
    origin: service.origin,
    /** A new visitor, who may know this machine by another name. */
    createClient: (host = '127.0.0.1') => new TestClient(service.origin.replace('127.0.0.1', host)),
    reset: () => fetch(`${service.origin}/dev/reset`, { method: 'POST' }),
    stop: async () => {
      await service.stop();
      await rm(dataDir, { recursive: true });
    },
  };
}
