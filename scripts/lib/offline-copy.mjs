/**
 * When a run last completed the collector's offline copy; 0 before the first. Online the app doesn't show that, so this
 * asks its database the way a second tab would (src/platform/database/index.web.ts).
 * @param {import('@playwright/test').Page} page
 * @param {string} userId
 * @param {number} [startedAfter] With it, also 0 until a run that began after this time has completed.
 * @returns {Promise<number>}
 */
export function readCopyTime(page, userId, startedAfter = 0) {
  const parameters = { $userId: userId, $startedAfter: startedAfter };
  return page.evaluate(async (params) => {
    const name = 'vellumtrove-offline.db';
    const sql = `SELECT last_completed_at AS time FROM offline_sync_state
                 WHERE scope = 'offline_library' AND user_id = $userId
                   AND ($startedAfter = 0 OR (status = 'idle' AND last_started_at > $startedAfter))`;
    return navigator.locks.request(`${name}:turn`, async () => {
      const { held = [] } = await navigator.locks.query();
      if (!held.some((lock) => lock.name === `${name}:owner`)) return 0;
      const channel = new BroadcastChannel(name);
      const answer = new Promise((resolve) => channel.addEventListener('message', ({ data }) => resolve(data.result)));
      // oxlint-disable-next-line unicorn/require-post-message-target-origin -- a broadcast channel has none
      channel.postMessage({ id: 'copy-time', call: { method: 'getFirstAsync', sql, params } });
      const row = await answer;
      channel.close();
      return row?.time ?? 0;
    });
  }, parameters);
}
