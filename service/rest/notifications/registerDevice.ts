import type { z } from 'zod';
import type { registerDeviceSchema } from '@/domain/schemas/device';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';

/** Takes the token from whoever had it before. */
export function registerDevice(
  database: Database,
  session: { id: string; userId: string },
  device: z.output<typeof registerDeviceSchema>,
): void {
  database.run(
    query
      .replaceInto('device')
      .values({ ...device, userId: session.userId, sessionId: session.id, registeredAt: new Date().toISOString() }),
  );
}
