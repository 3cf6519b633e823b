// Online the app says little about its offline copy, so these ask its database the way a second tab would
// (src/platform/database/index.web.ts).

/** The rows; none while the app has not opened its database. */
function select(page, statement, parameters = {}) {
  return page.evaluate(
    async ([sql, params]) => {
      const name = 'vellumtrove-offline.db';
      return navigator.locks.request(`${name}:turn`, async () => {
        const { held = [] } = await navigator.locks.query();
        if (!held.some((lock) => lock.name === `${name}:owner`)) return [];
        const channel = new BroadcastChannel(name);
        const answer = new Promise((resolve) =>
          channel.addEventListener('message', ({ data }) => resolve(data.result)),
        );
        // oxlint-disable-next-line unicorn/require-post-message-target-origin -- a broadcast channel has none
        channel.postMessage({ id: 'offline-copy', call: { method: 'getAllAsync', sql, params } });
        const rows = await answer;
        channel.close();
        return rows ?? [];
      });
    },
    [statement, parameters],
  );
}

/**
 * When a run last completed the collector's offline copy; 0 before the first.
 * @param {import('@playwright/test').Page} page
 * @param {string} userId
 * @param {number} [startedAfter] With it, also 0 until a run that began after this time has completed.
 * @returns {Promise<number>}
 */
export async function readCopyTime(page, userId, startedAfter = 0) {
  const [row] = await select(
    page,
    `SELECT last_completed_at AS time FROM offline_sync_state
     WHERE scope = 'offline_library' AND user_id = $userId
       AND ($startedAfter = 0 OR (status = 'idle' AND last_started_at > $startedAfter))`,
    { $userId: userId, $startedAfter: startedAfter },
  );
  return row?.time ?? 0;
}

/**
 * The addresses of the pictures that a run has stored and noted, so that the next one needn't fetch them.
 * @param {import('@playwright/test').Page} page
 * @returns {Promise<string[]>}
 */
export async function readNotedPictures(page) {
  const rows = await select(page, 'SELECT DISTINCT source_url AS url FROM offline_sync_checkpoint_images');
  return rows.map(({ url }) => url);
}
