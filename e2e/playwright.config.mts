import { defineConfig } from '@playwright/test';
import { findBrowser } from '../scripts/lib/browser.mjs';

export default defineConfig({
  testDir: '.',
  outputDir: `../.cache/e2e${process.env.PORT ? `-${process.env.PORT}` : ''}`,
  fullyParallel: true,
  workers: process.env.PORT ? 1 : 4,
  timeout: 90_000,
  // One wait may hold the app's start and the pauses between a query's tries, on a machine that runs three more browsers.
  expect: { timeout: 20_000 },
  // Among hundreds of tests, one rare race would fail every second run. `npm test` names those that needed it.
  retries: 1,
  forbidOnly: !!process.env.CI,
  reporter: [['list'], ...(process.env.PLAYWRIGHT_JSON_OUTPUT_FILE ? ([['json']] as const) : [])],
  use: {
    viewport: { width: 360, height: 740 },
    hasTouch: true,
    locale: 'en-US',
    timezoneId: 'Europe/Berlin',
    actionTimeout: 20_000,
    screenshot: 'only-on-failure',
    // Recording slows every test down. For a closer look: npm run test:e2e -- NAME --trace on
    trace: 'off',
    launchOptions: {
      executablePath: await findBrowser(),
      args: [
        '--no-sandbox',
        '--disable-gpu',
        '--disable-quic',
        '--no-first-run',
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
      ],
    },
  },
});
