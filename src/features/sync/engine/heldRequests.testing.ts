import type { CollectionSyncBatch } from '@/domain/records/collection';
import type { CollectionSyncRequest } from './CollectionSync';

/** Lets all work go on that waits for no timer. Needs Jest's fake timers. */
export const settle = () => jest.advanceTimersByTimeAsync(0);

/** A service that answers when the test says so, the oldest request first. Like a slow one, it ignores cancellation. */
export function holdRequests() {
  const waiting: { resolve(batch: CollectionSyncBatch): void; reject(error: unknown): void }[] = [];
  const sent: string[] = [];

  const request: CollectionSyncRequest = (_userId, { action, cursor }) => {
    sent.push(cursor === undefined ? action : `${action} ${cursor}`);
    return new Promise((resolve, reject) => waiting.push({ resolve, reject }));
  };

  async function answer(...outcomes: (CollectionSyncBatch | Error)[]) {
    for (const outcome of outcomes) {
      await settle();
      const oldest = waiting.shift();
      if (!oldest) throw new Error('No request waits for an answer');
      if (outcome instanceof Error) oldest.reject(outcome);
      else oldest.resolve(outcome);
    }
    await settle();
  }

  /** `sent` lists each request as its action and cursor. */
  return { request, sent, answer };
}
