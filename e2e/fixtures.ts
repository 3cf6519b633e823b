import { type BrowserContext, expect, test as base, type Page } from '@playwright/test';
import { holdBackgroundWork } from '../scripts/lib/background-waits.mjs';
import { pressDeliberately } from '../scripts/lib/deliberate-presses.mjs';
import { TestService } from './service';

type WorkerFixtures = { workerService: TestService };
type TestFixtures = { service: TestService; faults: string[]; keepsBuild: boolean };

function withholdKeepApp() {
  const prototype = globalThis.ServiceWorker?.prototype;
  if (!prototype) return;
  // oxlint-disable-next-line typescript/unbound-method -- the proxy passes `this` on
  prototype.postMessage = new Proxy(prototype.postMessage, {
    apply: (send, worker, parts) => parts[0] === 'keep-app' || Reflect.apply(send, worker, parts),
  });
}

/** For each browser profile that a test opens, before its first page. */
export async function prepareContext(context: BrowserContext) {
  await pressDeliberately(context);
  await holdBackgroundWork(context);
}

/** Each worker has a service of its own; each test starts from the seeded state in a new browser profile. */
export const test = base.extend<TestFixtures, WorkerFixtures>({
  workerService: [
    // oxlint-disable-next-line no-empty-pattern -- Playwright reads the fixtures' names from this pattern
    async ({}, provide) => {
      const service = await TestService.start();
      await provide(service);
      await service.stop();
    },
    { scope: 'worker' },
  ],
  service: [
    async ({ workerService }, provide) => {
      await workerService.reset();
      await provide(workerService);
    },
    { auto: true },
  ],
  baseURL: async ({ workerService }, provide) => {
    await provide(workerService.origin);
  },
  /**
   * `test.use({ keepsBuild: true })` for a test that loads the page, or a part of its code, without a connection.
   * Otherwise the service worker answers for the app's files, but is never asked to copy the build into the new profile.
   */
  keepsBuild: [false, { option: true }],
  context: async ({ context, keepsBuild }, provide) => {
    if (!keepsBuild) await context.addInitScript(withholdKeepApp);
    await prepareContext(context);
    await provide(context);
  },
  /** Errors that the page threw. No test may leave any behind, whatever it looks at. */
  faults: [
    async ({ page }, provide) => {
      const faults: string[] = [];
      page.on('pageerror', (error) => faults.push(error.stack ?? String(error)));
      await provide(faults);
      expect(faults).toEqual([]);
    },
    { auto: true },
  ],
});

export { expect };

/** Signs in without the sign-in screens: the session cookie is there before the app loads. */
export async function signIn(page: Page, username: string, password = 'photocards'): Promise<void> {
  const answer = await page.request.post('/api/auth/sign-in/username', {
    data: { username, password },
    // Without it the service refuses a browser that already carries a session.
    headers: { Origin: new URL('/', (await page.request.get('/')).url()).origin },
  });
  expect(answer.ok(), await answer.text()).toBe(true);
}
